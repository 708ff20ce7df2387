// Starts the app in the browser; require() runs in order, so connectPhone() comes before the app's
// modules.
if (__DEV__) require('./web/hot');
require('./native/browser/connect').connectPhone();
const { AppRegistry } = require('react-native');
require('./index.js');

AppRegistry.runApplication(new URLSearchParams(location.search).get('app') ?? 'TovikFast', {
  rootTag: document.getElementById('root'),
});
