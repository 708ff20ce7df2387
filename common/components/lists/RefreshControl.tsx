// The browser's twin draws: Metro finds it only when both files end alike.
export { RefreshControl } from 'react-native';
