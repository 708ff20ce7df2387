import { withTimeout } from 'es-toolkit/promise';

/** How long the operator waits for an answer that the work can do without, in milliseconds. */
export const patience = 3000;

/** Settles when the work has ended or failed, or when the time is up. */
export const waitBriefly = (work: () => Promise<unknown>) => withTimeout(work, patience).catch(() => {});
