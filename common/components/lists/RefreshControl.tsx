// The browser's twin renders: Metro finds it only when both files end alike.
export { RefreshControl } from 'react-native';
