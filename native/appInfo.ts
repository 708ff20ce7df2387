import DeviceInfo from 'react-native-device-info';

export const appVersionName = DeviceInfo.getVersion();
export const deviceModel = DeviceInfo.getModel();
