// Sets up Babel with React Native's preset and three further plugins.
module.exports = {
  presets: ['module:@react-native/babel-preset'],
  plugins: [
    ['babel-plugin-react-compiler', { target: '19' }],
    '@babel/plugin-transform-class-static-block',
    'react-native-worklets/plugin', // must stay last
  ],
};
