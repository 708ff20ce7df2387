import { initialWindowMetrics } from 'react-native-safe-area-context';

/** The strips that the system keeps for itself, as they are at start. */
export const systemInsets: { top: number; bottom: number } = initialWindowMetrics?.insets ?? { top: 0, bottom: 0 };
