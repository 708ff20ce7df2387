import { readFile } from 'node:fs/promises';
import { writeFileSync } from 'node:fs';
import { join, resolve } from 'node:path';

const fileName = 'station.address';

/** Two stations on one folder would damage its data: asks the last one whether it is still there. */
export async function refuseSecondStart(folder: string) {
  const address = await readFile(join(folder, fileName), 'utf8').catch(() => '');
  if (!address) return;
  const answer = await fetch(`${address}/console/api/folder`, { signal: AbortSignal.timeout(1000) })
    .then(reply => reply.json())
    .catch(() => undefined);
  if (answer === resolve(folder))
    throw new Error(`The practice station already runs at ${address} and uses ${folder}.`);
}

export const noteAddress = (folder: string, address: string) => writeFileSync(join(folder, fileName), address);
