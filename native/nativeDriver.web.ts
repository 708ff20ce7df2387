/** A browser has none, and warns when it is asked for. */
export const hasNativeDriver = false;
