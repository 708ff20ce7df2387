// React Native's resolver with Reanimated's before it: each of them wants to be the only one.
const native = require('@react-native/jest-preset/jest/resolver.js');
const reanimated = require('react-native-reanimated/jest/resolver');

module.exports = (request, options) =>
  reanimated(request, {
    ...options,
    defaultResolver: (r, o) => native(r, { ...o, defaultResolver: options.defaultResolver }),
  });
