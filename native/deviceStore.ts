import { createAsyncStorage } from '@react-native-async-storage/async-storage';

/** Raw texts that stay on the device between runs. */
export const deviceStore = createAsyncStorage('station');
