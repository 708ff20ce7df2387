const compiled = [
  '(jest-)?react-native',
  '@react-native',
  '@react-native-[a-z-]+',
  'react-redux',
  '@shopify',
  '@quidone',
];

const moduleNameMapper = { '^@/(.*)$': '<rootDir>/$1' };

module.exports = {
  projects: [
    {
      displayName: 'app',
      preset: '@react-native/jest-preset',
      testMatch: ['<rootDir>/{settings,native,common,app,business,shell}/**/*.test.ts?(x)'],
      moduleNameMapper,
      resolver: '<rootDir>/jest.resolver.js',
      setupFiles: ['<rootDir>/jest.setup.js'],
      transform: { '\\.(ttf|wasm|mp3)$': require.resolve('@react-native/jest-preset/jest/assetFileTransformer.js') },
      transformIgnorePatterns: [`node_modules/(?!(${compiled.join('|')})[^/]*/)`],
    },
    {
      displayName: 'station',
      testMatch: ['<rootDir>/station/**/*.test.ts'],
      moduleNameMapper,
      testEnvironment: 'node',
    },
  ],
  testTimeout: 30000, // the first run on a new machine transforms react-native inside the first test
};
