import { DeviceEventEmitter } from 'react-native';

/** Events of the phone's native part, and those that pages send each other. The returned function removes this handler alone. */
export function onDeviceEvent<Payload = string>(name: string, handler: (payload: Payload) => void): () => void {
  const subscription = DeviceEventEmitter.addListener(name, handler);
  return () => subscription.remove();
}

export function emitDeviceEvent(name: string, payload?: unknown) {
  DeviceEventEmitter.emit(name, payload);
}
