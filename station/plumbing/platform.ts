/*
 * Builds the state that requests share, once for each Platform, from a data folder and a registry.
 */
import { Captchas } from '@/station/topics/accounts/captchas';
import { Queue } from '@/station/topics/pickQueue/queueSocket';
import { Database } from './database';
import { Faults } from './faults';
import type { Registry } from './registry';
import { Seal } from './secrets';

/** All that the station platform holds; every request works on it. */
export class Platform {
  readonly db: Database;
  readonly seal: Seal;
  readonly faults = new Faults();
  readonly captchas = new Captchas();
  readonly queue = new Queue();

  constructor(
    readonly folder: string,
    readonly registry: Registry,
  ) {
    this.seal = new Seal(folder);
    // The schema comes from the registered topics, so they must be put together before a Platform
    // is built.
    this.db = new Database(folder, registry.schema);
  }
}
