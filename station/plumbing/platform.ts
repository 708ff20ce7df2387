import { Captchas } from '@/station/topics/accounts/captchas';
import { Database } from './database';
import { Faults } from './faults';
import { Queue } from '@/station/topics/pickQueue/queueSocket';
import { fillScenario, type ScenarioName } from './scenarios';
import { Seal } from './secrets';

/** All that the station platform holds; every request works on it. */
export class Platform {
  readonly db: Database;
  readonly seal: Seal;
  readonly faults = new Faults();
  readonly captchas = new Captchas();
  readonly queue = new Queue();

  constructor(readonly folder: string) {
    this.seal = new Seal(folder);
    this.db = new Database(folder);
    // Also where the last start was cut off before its data were in.
    if (!this.db.one('SELECT 1 FROM station LIMIT 1')) this.reset('demo');
  }

  /** Starts again from a named data set. Whoever is signed in stays so, since the accounts are the same in each. */
  reset(scenario: ScenarioName) {
    const sessions = this.db.all('SELECT * FROM session') as object[];
    this.db.clear();
    this.db.transaction(() => {
      fillScenario(this, scenario);
      for (const session of sessions) this.db.insert('session', session);
    });
    this.faults.clear();
  }
}
