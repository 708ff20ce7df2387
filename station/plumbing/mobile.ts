export const isMobile = (text: string) => /^1[3-9]\d{9}$/.test(text);

/** A number whose middle the express company hides. */
export const isMasked = (text: string) => text.length === 11 && text.includes('*');
