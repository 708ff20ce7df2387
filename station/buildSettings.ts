/** Import this first: the station enciphers with the same settings as the app it serves. */
const text = process.env.APP_SETTINGS;
globalThis.buildSettings = text ? (JSON.parse(text) as typeof globalThis.buildSettings) : {};

export {};
