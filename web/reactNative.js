// What "react-native" is in the browser. Like React Native's own index, and unlike that of react-native-web, it runs
// a component's code only when the component is first used.
const parts = require.context('../node_modules/react-native-web/dist/exports', true, /^\.\/\w+\/index\.js$/);

Object.defineProperty(exports, '__esModule', { value: true });
for (const file of parts.keys()) {
  const name = file.split('/')[1].replace('createElement', 'unstable_createElement');
  let part;
  Object.defineProperty(exports, name, { enumerable: true, get: () => (part ??= parts(file).default) });
}
