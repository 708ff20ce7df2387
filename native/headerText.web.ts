/** A browser's header values hold single bytes, so a Chinese text is packed as its UTF-8 bytes. */
export const headerText = (text: string) => String.fromCharCode(...new TextEncoder().encode(text));
