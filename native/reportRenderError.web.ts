/** React only logs what a boundary caught; this makes it an error of the page, as an uncaught one is. */
export function reportRenderError(error: unknown) {
  reportError(error);
}
