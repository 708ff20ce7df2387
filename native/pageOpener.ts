/** Only the browser lets flows open pages from outside. */
export function offerPageOpener(_open: (routeName: string, params?: object) => void, _closeAll: () => void) {}
