import { createElement } from 'react';
import type * as ReactNative from 'react-native';
import { isAndroid } from '@/native/platform';

/**
 * Some Android makers ship a default font whose widths are measured wrongly, which cuts off the last character. Texts
 * without a font of their own therefore name the system's. Must run before the first text renders.
 */
export function installSystemFont() {
  if (!isAndroid()) return;
  // eslint-disable-next-line @typescript-eslint/no-require-imports -- an import would be a copy of the module
  const reactNative: typeof ReactNative = require('react-native');
  const { Text } = reactNative;
  const SystemText = ({ style, ...props }: ReactNative.TextProps) =>
    createElement(Text, { ...props, style: [{ fontFamily: 'System' }, style] });
  Object.defineProperty(reactNative, 'Text', { configurable: true, enumerable: true, value: SystemText });
}
