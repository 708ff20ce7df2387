/** Covers the app until its first page is drawn. */
export const hideLaunchScreen = () => document.getElementById('launch')?.remove();
