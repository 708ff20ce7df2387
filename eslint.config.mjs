/*
 * Lints the project with the TypeScript and React Hooks presets, a local rule for all files, and
 * further rules for TypeScript alone.
 */
import hooks from 'eslint-plugin-react-hooks';
import native from 'eslint-plugin-react-native';
import ts from 'typescript-eslint';
import floors from './tools/floors.mjs';

/**
 * Later entries override earlier ones for the files they match, so the last can allow require() in
 * CommonJS scripts, while TypeScript files may use it for assets only.
 */
export default ts.config(
  { ignores: ['dist/', '.data/', 'node_modules/'] },
  ...ts.configs.recommended,
  hooks.configs.flat['recommended-latest'],
  {
    plugins: { 'react-native': native, station: { rules: { floors } } },
    rules: { 'station/floors': 'error' },
  },
  {
    files: ['**/*.{ts,tsx}'],
    rules: {
      'react-native/no-unused-styles': 'error',
      'react-native/no-single-element-style-arrays': 'error',
      '@typescript-eslint/no-require-imports': ['error', { allow: ['\\.(png|jpg|gif|mp3|ttf|wasm)$'] }],
      '@typescript-eslint/no-unused-vars': [
        'error',
        { argsIgnorePattern: '^_', varsIgnorePattern: '^_', ignoreRestSiblings: true },
      ],
    },
  },
  { files: ['*.js', 'tools/jest/*.js', '**/*.cjs'], rules: { '@typescript-eslint/no-require-imports': 'off' } },
);
