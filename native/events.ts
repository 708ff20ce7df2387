import { DeviceEventEmitter } from 'react-native';
import type { EventName, EventPayloads } from './eventPayloads';

/** Events of the phone's native part, and those that pages send each other. The returned function removes this handler alone. */
export function onDeviceEvent<Name extends EventName>(name: Name, handler: (payload: EventPayloads[Name]) => void) {
  const subscription = DeviceEventEmitter.addListener(name, handler);
  return () => subscription.remove();
}

export function emitDeviceEvent<Name extends EventName>(
  name: Name,
  ...[payload]: undefined extends EventPayloads[Name] ? [EventPayloads[Name]?] : [EventPayloads[Name]]
) {
  DeviceEventEmitter.emit(name, payload);
}
