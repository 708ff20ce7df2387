// Reads from the app's source which server operations it declares, and which of them it can come to send.
import { dirname, join } from 'node:path';
import ts from 'typescript';

const root = join(__dirname, '..');
const factories = ['createApi', 'createListApi', 'createGateway'];

/** The files that the phones' bundle is made of, without libraries. */
function readApp() {
  const options = { noLib: true, types: [], jsx: ts.JsxEmit.Preserve };
  const find = (name: string, from: string) => {
    // Library names stay unresolved, which keeps their files out of the program. "@/app/x" is
    // looked up from the root, "./x" beside the importing file.
    if (!/^(\.|@\/)/.test(name)) return undefined;
    const path = name.startsWith('@/') ? join(root, name.slice(2)) : join(dirname(from), name);
    // No ending is ".web.ts", so a module with a web variant resolves to the phones' one.
    return ['.ts', '.tsx', '/index.ts'].map(ending => path + ending).find(ts.sys.fileExists);
  };
  // The true sets the parent of each node, which findAncestor, getText and followName need.
  const host = ts.createCompilerHost(options, true);
  host.resolveModuleNames = (names, from) =>
    names.map(name => find(name, from)).map(file => (file ? { resolvedFileName: file } : undefined));
  // Added as roots so that operations in request files which nothing imports are still declared.
  const requestFiles = ts.sys.readDirectory(root, ['.ts'], ['**/*.test.ts'], ['app/request', 'business/**/*Api.ts']);
  return ts.createProgram([join(root, 'shell/RootApp.tsx'), ...requestFiles], options, host);
}

/** Visits all that runs: types are passed over. */
function walk(node: ts.Node, visit: (node: ts.Node) => void) {
  // The base in "extends Base" counts as a type node too, but it is evaluated at run time.
  if (ts.isTypeNode(node) && !ts.isExpressionWithTypeArguments(node)) return;
  visit(node);
  node.forEachChild(child => walk(child, visit));
}

/** The top-level statements that can run: from the root component on, whatever is named by one that can. */
function reachableStatements(program: ts.Program) {
  const checker = program.getTypeChecker();
  const reached = new Set<ts.Node>(program.getSourceFile(join(root, 'shell/RootApp.tsx'))!.statements);
  // An imported name is an alias; without this step its declaration would be the import, not the
  // statement in the other file.
  const resolve = (symbol?: ts.Symbol) =>
    symbol && symbol.flags & ts.SymbolFlags.Alias ? checker.getAliasedSymbol(symbol) : symbol;
  const symbolAt = (node: ts.Node) => resolve(checker.getSymbolAtLocation(node));
  const isModule = (node: ts.Node) => ts.isIdentifier(node) && symbolAt(node)?.declarations?.some(ts.isSourceFile);
  const follow = (symbol?: ts.Symbol) => {
    for (const declaration of symbol?.declarations ?? []) {
      // Here a whole module was named, as by a dynamic import: all that it exports counts as
      // reached.
      if (ts.isSourceFile(declaration)) checker.getExportsOfModule(symbol!).map(resolve).forEach(follow);
      else reached.add(ts.findAncestor(declaration, ({ parent }) => ts.isSourceFile(parent))!);
    }
  };
  // For "a.b" the decision is made at a: if a is a module, b alone is followed, otherwise a. When
  // the walk comes to b itself, no branch follows it.
  const followName = (name: ts.Identifier) => {
    const { parent } = name;
    // In "{ x }" the name stands for both a property and a variable; this asks for the variable.
    if (ts.isShorthandPropertyAssignment(parent)) follow(resolve(checker.getShorthandAssignmentValueSymbol(parent)));
    else if (!ts.isPropertyAccessExpression(parent)) follow(symbolAt(name));
    // `configApi.oneOfThem` uses that one alone.
    else if (parent.expression === name) follow(symbolAt(isModule(name) ? parent.name : name));
  };

  // Bare expressions run as soon as their file is loaded, so they count without being named.
  for (const { statements } of program.getSourceFiles())
    statements.filter(ts.isExpressionStatement).forEach(statement => reached.add(statement));
  // Grows while it is walked.
  for (const statement of reached)
    walk(statement, node => {
      // Importing a name is not using it; without this, whatever an import names would be reached.
      if (ts.isImportDeclaration(statement)) return;
      if (ts.isIdentifier(node)) followName(node);
      else if (ts.isCallExpression(node) && node.expression.kind === ts.SyntaxKind.ImportKeyword)
        follow(symbolAt(node.arguments[0]!));
    });
  return reached;
}

function callsOf(node: ts.Node, names: string[]) {
  const calls: ts.CallExpression[] = [];
  walk(node, call => ts.isCallExpression(call) && names.includes(call.expression.getText()) && calls.push(call));
  return calls;
}

/**
 * Takes both branches of a condition, so c ? 'x' : 'y' gives x and y. Any other expression throws,
 * or its path would silently escape the comparison.
 */
function textsOf(node: ts.Node): string[] {
  if (ts.isStringLiteral(node)) return [node.text];
  if (ts.isConditionalExpression(node)) return [node.whenTrue, node.whenFalse].flatMap(textsOf);
  throw new Error(`Write the path out, so that it can be checked: ${node.getText()}`);
}

function pathsOf(statement: ts.Statement) {
  if (/request\/(createApi|gateway)\.ts$/.test(statement.getSourceFile().fileName)) return [];
  // Reads the first single-quoted url in the call's text; a call without one adds nothing.
  const direct = callsOf(statement, ['fetchAPI']).flatMap(call => /url: '(.+?)'/.exec(call.getText())?.[1] ?? []);
  return [...callsOf(statement, factories).flatMap(call => textsOf(call.arguments[0]!)), ...direct];
}

/** The texts that a gateway's file exports are its actions. */
const actionsOf = (statement: ts.Statement) =>
  ts.isVariableStatement(statement)
    ? statement.declarationList.declarations.flatMap(({ initializer }) =>
        initializer && ts.isStringLiteral(initializer) ? initializer.text : [],
      )
    : [];

/** Paths, and a gateway's actions as "path action". */
export function appOperations() {
  const program = readApp();
  const reached = reachableStatements(program);
  const declared: string[] = [];
  const sent = new Set<string>();
  for (const file of program.getSourceFiles()) {
    // The file's first gateway path goes in front of all its top-level texts. In a file without a
    // gateway this is undefined, and no text counts as an action.
    const gateway = callsOf(file, ['createGateway']).flatMap(call => textsOf(call.arguments[0]!))[0];
    for (const statement of file.statements) {
      const actions = gateway ? actionsOf(statement).map(action => `${gateway} ${action}`) : [];
      for (const name of [...pathsOf(statement), ...actions]) {
        // Duplicates stay in, because the test looks for them.
        declared.push(name);
        if (reached.has(statement)) sent.add(name);
      }
    }
  }
  return { declared, sent: [...sent] };
}
