const path = require('node:path');
const { getDefaultConfig, mergeConfig } = require('@react-native/metro-config');

const webAliases = {
  'react-native': path.join(__dirname, 'web/reactNative.js'),
  'react-native-web': path.join(__dirname, 'web/reactNative.js'),
  '@react-native/assets-registry/registry': 'react-native-web/dist/modules/AssetRegistry',
};

// The index of the wheel picker also brings its date picker, and with it all of date-fns.
const lightEntries = { '@quidone/react-native-wheel-picker': '@quidone/react-native-wheel-picker/src/base' };

const defaults = getDefaultConfig(__dirname);

module.exports = mergeConfig(defaults, {
  transformer: { unstable_allowRequireContext: true }, // the browser finds the packaged sounds by their names
  resolver: {
    assetExts: [...defaults.resolver.assetExts, 'wasm', 'ogg'],
    blockList: [new RegExp(`^${__dirname}/(dist|\\.data|station|e2e)/`)],
    platforms: ['android', 'ios', 'web'],
    resolveRequest(context, given, platform) {
      const name = given.startsWith('@/') ? path.join(__dirname, given.slice(2)) : (lightEntries[given] ?? given);
      if (/^(date-fns|es-toolkit\/compat)(\/|$)/.test(name))
        throw new Error(`${name} is too heavy for the app's bundle.`);
      if (platform !== 'web') return context.resolveRequest(context, name, platform);
      // Metro prefers `.native.js` files for the browser too unless told otherwise.
      return context.resolveRequest({ ...context, preferNativePlatform: false }, webAliases[name] ?? name, platform);
    },
  },
});
