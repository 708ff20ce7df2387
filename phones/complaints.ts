/*
 * Gathers faults as texts in one shared set, so that a repeated fault counts once. They come from
 * two sides: the console's errors and warnings, and a walk through the rendered tree that checks
 * styles and stray text. Whoever reads the set must also empty it.
 */
import type { screen } from '@testing-library/react-native/pure';
import { format } from 'node:util';
import { processColor, StyleSheet } from 'react-native';

/** Whatever would go wrong on a phone. Each one fails the test during which it came. */
export const complaints = new Set<string>();

export function collectErrorsAndWarnings() {
  for (const level of ['error', 'warn'] as const)
    console[level] = (...words) => {
      // React's remarks about act are left out, as the app runs here in real time.
      if (!/not wrapped in act|configured to support act/.test(String(words[0])))
        complaints.add(format(...words).slice(0, 900));
    };
}

const styleNames = jest.requireActual('react-native/Libraries/Components/View/ReactNativeStyleAttributes').default;
const browserValue = /^(fixed|sticky|block|grid|inline.*|-?[\d.]+(px|r?em|v[hw])|calc.*)$/;

/**
 * For example, "12px", NaN and a colour that processColor can't read are wrong, while "50%"
 * passes.
 */
const isWrongStyle = (name: string, value: unknown) =>
  !(name in styleNames) ||
  Number.isNaN(value) ||
  (/color$/i.test(name) && processColor(value as string) === undefined) ||
  (!/Shadow|Image|filter/.test(name) && browserValue.test(String(value)));

/** Looks for what a browser forgives and a phone doesn't. */
export function inspect(node: ReturnType<typeof screen.toJSON> | string, parent = ''): void {
  if (Array.isArray(node)) return node.forEach(child => inspect(child, parent));
  // The parent's type decides, so a bare text at the root is reported too.
  if (typeof node === 'string' && node && !/Text|TSpan/.test(parent)) complaints.add(`"${node}" outside <Text>`);
  if (!node || typeof node === 'string') return;
  const style = StyleSheet.flatten([node.props.style, node.props.contentContainerStyle]);
  for (const [name, value] of Object.entries(style))
    if (value != null && isWrongStyle(name, value)) complaints.add(`style ${name}: ${String(value)} on ${node.type}`);
  node.children?.forEach(child => inspect(child, node.type));
}
