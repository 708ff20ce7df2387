/** Covers the app until its first page renders. */
export const hideLaunchScreen = () => document.getElementById('launch')?.remove();
