const compiled = [
  '(jest-)?react-native',
  '@react-native',
  '@react-native-[a-z-]+',
  'react-redux',
  '@shopify',
  '@quidone',
];

const moduleNameMapper = { '^@/(.*)$': '<rootDir>/$1' };

const babel = require.resolve('./tools/jest/transform.js');
const scripts = '^.+\\.(js|ts|tsx)$'; // the preset's own pattern, whose transformer this replaces

const app = {
  displayName: 'app',
  preset: '@react-native/jest-preset',
  testMatch: ['<rootDir>/{settings,native,common,app,business,shell}/**/*.test.ts?(x)'],
  moduleNameMapper,
  resolver: '<rootDir>/tools/jest/resolver.js',
  setupFiles: ['<rootDir>/tools/jest/setup.js'],
  setupFilesAfterEnv: ['<rootDir>/tools/jest/eachTest.js'],
  transform: {
    [scripts]: babel,
    '\\.(ttf|wasm|mp3)$': require.resolve('@react-native/jest-preset/jest/assetFileTransformer.js'),
  },
  transformIgnorePatterns: [`node_modules/(?!(${compiled.join('|')})[^/]*/)`],
};

/** The whole app on a fake native shell. */
const phone = platform => ({
  ...app,
  displayName: platform,
  testMatch: [`<rootDir>/phones/${platform === 'android' ? '*' : '!(sweep)'}.test.ts`], // the sweep is too long to run twice
  haste: { defaultPlatform: platform, platforms: [platform, 'native'] },
  setupFiles: [...app.setupFiles, '<rootDir>/phones/fakeShell.ts'],
  setupFilesAfterEnv: [], // one app, and one screen, for all tests of a file
  transform: {
    '/(routes|pages|HomeScreen)\\.tsx?$': ['babel-jest', { plugins: [require.resolve('./phones/importAsRequire')] }],
    ...app.transform,
  },
});

module.exports = {
  projects: [
    app,
    phone('android'),
    phone('ios'),
    { ...phone('android'), displayName: 'play', testMatch: ['<rootDir>/phones/play/*.test.ts'] }, // for `npm run play` alone
    {
      displayName: 'station',
      testMatch: ['<rootDir>/station/**/*.test.ts'],
      moduleNameMapper,
      transform: { [scripts]: babel },
      testEnvironment: 'node',
    },
  ],
  testTimeout: 120_000, // on a new, busy machine the first test also transforms react-native
};
