/** Animations run off the script's thread. */
export const hasNativeDriver = true;
