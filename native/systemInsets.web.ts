/** The phone's frame keeps its bars outside the app's window. */
export const systemInsets = { top: 0, bottom: 0 };
