import DeviceInfo from 'react-native-device-info';

export const appVersionName = DeviceInfo.getVersion();
export const deviceModel = DeviceInfo.getModel();

/** The name that the device gives itself. */
export const readDeviceName = () => DeviceInfo.getDeviceName();
