import { requireNativeComponent, type ViewProps } from 'react-native';
import { isIos } from './platform';

/**
 * The editor for message templates with placeholders in braces. `sms` is the JSON text of its options; on Android it
 * reports each change as the device event "sms_edit_content".
 */
export const SmstemplateView = requireNativeComponent<ViewProps & { sms: string }>(
  isIos() ? 'RCTSmstemplateView' : 'SmstemplateView',
);
