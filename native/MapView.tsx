import { requireNativeComponent, type ViewProps } from 'react-native';
import { isIos } from './platform';

/** A map that reports its centre as the device event "mapCenter". `location` is the JSON text of {latitude, longitude}. */
export const QmapView = requireNativeComponent<ViewProps & { location: string }>(isIos() ? 'RCTQmapView' : 'QmapView');
