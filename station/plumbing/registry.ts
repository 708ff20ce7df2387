/*
 * Merges the parts of all topics into one lookup for each kind, which the platform then works
 * from. Lists are joined in the order of the topics, while named parts go through `table`, which
 * throws on a repeated name instead of letting the later one win. Gateways are built first, since
 * they become operations themselves.
 */
import { Refusal } from './refusal';
import type { Operation, Topic } from './topic';

export type Registry = ReturnType<typeof register>;

/** Puts the topics together. Throws when a path or name is given twice. */
export function register(topics: Record<string, Topic>) {
  const all = Object.values(topics);
  const gather = <Part>(part: (topic: Topic) => Part[] | undefined) => all.flatMap(topic => part(topic) ?? []);
  const named = <Part>(kind: string, part: (topic: Topic) => Record<string, Part> | undefined) =>
    table(
      kind,
      all.map(topic => part(topic) ?? {}),
    );

  // Several topics may add actions to one gateway path. The Set leaves a single operation for it;
  // otherwise the path would count as given twice.
  const gateways = [...new Set(gather(topic => Object.keys(topic.gatewayActions ?? {})))].map(path => ({
    [path]: gateway(
      table(
        `action of ${path}`,
        gather(topic => topic.gatewayActions?.[path]),
      ),
    ),
  }));
  const operations = table('operation', [...gather(topic => topic.operations), ...gateways]);
  const openOperations = table(
    'operation',
    gather(topic => topic.openOperations),
  );
  const pages = named('page', topic => topic.pages);
  const routes = named('page', topic => topic.routes);
  const accounts = gather(topic => topic.accounts);
  // Each map is already free of repeats, so this catches a name that stands in both.
  requireUnique('operation', [...operations.keys(), ...openOperations.keys()]);
  requireUnique('page', [...pages.keys(), ...routes.keys()]);
  // Ids and user names are checked together, so a user name "1001" would also clash with the id
  // 1001.
  requireUnique(
    'account',
    accounts.flatMap(({ id, userName }) => [String(id), userName]),
  );

  return {
    topics,
    schema: new Map(Object.entries(topics).map(([name, { tables = '', indexes = '' }]) => [name, { tables, indexes }])),
    operations,
    openOperations,
    pages,
    routes,
    accounts,
    dataSets: named('data set', topic => topic.dataSets),
    timers: gather(topic => topic.timers),
    reactions: gather(topic => topic.reactions),
    consoleLists: named('console list', topic => topic.console?.lists),
    consoleActions: named('console action', topic => topic.console?.actions),
    // Stays a function because the entries depend on the origin of the caller's address.
    functionList: (origin: string) => gather(topic => topic.functionList?.(origin)),
  };
}

/** One address for many actions; `actionName` says what is asked. */
const gateway =
  (actions: ReadonlyMap<string, Operation>): Operation =>
  call => {
    const action = actions.get(call.text('actionName'));
    if (!action) throw new Refusal('练习驿站暂不支持此功能', '404');
    return action(call);
  };

function table<Part>(kind: string, families: Record<string, Part>[]): ReadonlyMap<string, Part> {
  const entries = families.flatMap(family => Object.entries(family));
  // Has to run on the list, since a Map would silently keep only the last of two equal names.
  requireUnique(
    kind,
    entries.map(([name]) => name),
  );
  return new Map(entries);
}

function requireUnique(kind: string, names: string[]) {
  // For a, b, a the last one is found: its index is 2, but its first place is 0.
  const repeated = names.find((name, index) => names.indexOf(name) !== index);
  if (repeated !== undefined) throw new Error(`The ${kind} "${repeated}" is given twice`);
}
