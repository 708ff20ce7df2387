/** A browser's texts have the system's font already. */
export function installSystemFont() {}
