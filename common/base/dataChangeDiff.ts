import { isValidElement, type Component } from 'react';

type Fields = Readonly<Record<string, unknown>>;

interface DiffOptions<Props, State> {
  /** The component that asks, with what it shows now. */
  target: { props: Props; state: State };
  nextProps: Props;
  nextState: State;
  /** Replaces the whole comparison. */
  diff?: (nextProps: Props, nextState: State) => boolean;
  isDiffState?: boolean;
  isDiffProps?: boolean;
  ignoreStateKeys?: string[];
  ignorePropKeys?: string[];
}

const isBlank = (value: unknown) => value == null || (typeof value === 'string' && !value.trim());
const isPlain = (value: unknown) => ['boolean', 'number', 'string'].includes(typeof value);
const isStructure = (value: unknown): value is object =>
  typeof value === 'function' || (typeof value === 'object' && value !== null);

/** What JSON would write for a value: undefined for functions, a text for dates, null for numbers that are none. */
function jsonValue(value: unknown): unknown {
  if (typeof value === 'function' || typeof value === 'symbol') return undefined;
  if (typeof value === 'number' && !Number.isFinite(value)) return null;
  if (value instanceof Date) return value.toJSON();
  return value;
}

/** Whether two values have the same JSON, without writing it: stops at the first difference. */
function sameJson(left: unknown, right: unknown): boolean {
  const [a, b] = [jsonValue(left), jsonValue(right)];
  if (Object.is(a, b)) return true;
  if (typeof a !== 'object' || typeof b !== 'object' || !a || !b) return a === b;
  if (isValidElement(a) || isValidElement(b)) return false; // elements lead into React's own trees
  if (Array.isArray(a) && Array.isArray(b)) {
    return a.length === b.length && a.every((item, index) => sameJson(item ?? null, b[index] ?? null));
  }
  if (Array.isArray(a) || Array.isArray(b)) return false;
  const [first, second] = [a as Fields, b as Fields];
  return (
    Object.keys(first).every(key => sameJson(first[key], second[key])) &&
    Object.keys(second).every(key => key in first || jsonValue(second[key]) === undefined)
  );
}

function isSame(a: unknown, b: unknown) {
  if (a === b) return true;
  if (isBlank(a) || isBlank(b)) return false;
  if (isPlain(a) || isPlain(b)) return String(a) === String(b);
  if (typeof a === 'function' || typeof b === 'function') return false;
  if (!isStructure(a) || !isStructure(b)) return String(a) === String(b);
  return Object.keys(a).length === Object.keys(b).length && sameJson(a, b);
}

function hasChanged(current: object | null | undefined, next: object | null | undefined, ignored: string[]) {
  return Object.entries(current ?? {}).some(
    ([key, value]) => !ignored.includes(key) && !isSame(value, (next as Fields)?.[key]),
  );
}

/**
 * Whether a component should render again: the body of its `shouldComponentUpdate`. Lists and records count by their content,
 * 1 and "1" as equal, a new callback as a change. Only what the component has now is looked at.
 */
export function dataChangeDiff<Props extends object, State extends object | null | undefined>({
  target,
  nextProps,
  nextState,
  diff,
  isDiffState = true,
  isDiffProps = true,
  ignoreStateKeys = [],
  ignorePropKeys = ['routes'],
}: DiffOptions<Props, State>) {
  if (diff) return diff(nextProps, nextState);
  return (
    (isDiffState && hasChanged(target.state, nextState, ignoreStateKeys)) ||
    (isDiffProps && hasChanged(target.props, nextProps, ignorePropKeys))
  );
}

/** Sets a part of a component's state and tells the debug console, which is silent once the app runs. @public */
export function willSetState<State extends object, Key extends keyof State>(
  component: Component<unknown, State>,
  partialState: Pick<State, Key>,
  callback?: () => void,
) {
  console.log('setState:', partialState);
  component.setState(partialState, callback);
}
