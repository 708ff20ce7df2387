/*
 * Registers the app's root component, and in development or with a test host the samples as well.
 */
import { AppRegistry, LogBox } from 'react-native';
import { settings } from './settings';
import { RootApp } from './shell/RootApp';

LogBox.ignoreAllLogs();
AppRegistry.registerComponent('TovikFast', () => RootApp);
if (__DEV__ || settings.hostType === 'test')
  AppRegistry.registerComponent('Samples', () => require('./shell/samples/SamplesApp').SamplesApp);
