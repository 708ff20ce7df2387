import { AppRegistry, LogBox } from 'react-native';
import { RootApp } from './shell/RootApp';

LogBox.ignoreAllLogs();
AppRegistry.registerComponent('TovikFast', () => RootApp);
