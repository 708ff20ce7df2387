/** On a phone, React Native's renderer has already reported what a boundary caught. */
export function reportRenderError(_error: unknown) {}
