import { setTimeout as sleep } from 'node:timers/promises';

const patience = 30_000;

/** Waits for what no locator can see, such as the station's data; fails with `what`. */
export async function until(what: string, isTrue: () => unknown) {
  for (const start = Date.now(); !(await isTrue()); await sleep(50)) {
    if (Date.now() - start > patience) throw new Error(`Waited in vain: ${what}`);
  }
}

/** The app drops a step that follows another too soon, and shows no sign of when it takes one again. */
export const pastDoubleTap = (milliseconds = 800) => sleep(milliseconds);

/** A dialog shrinks into place as it opens: its rows slip away under a press that takes as long. */
export const dialogAtRest = () => sleep(400);

/** So long a label stays away from the camera that has just read it, to count again. */
export const outOfSight = () => sleep(1100);

/** Leaves time for what must not happen, before a flow asserts that it hasn't. */
export const quietTime = (milliseconds = 500) => sleep(milliseconds);
