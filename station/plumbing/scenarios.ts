import type { Database } from './database';
import type { Platform } from './platform';
import { Random } from './random';
import { Refusal } from './refusal';

export interface PracticeAccount {
  id: number;
  userName: string;
  /** What it is good for, as the device panel and as the terminal tell it. */
  what: string;
  inEnglish: string;
  needsVerification?: number;
  /** Columns of the table `station`. */
  station: Record<string, string>;
}

/** How long and how hard a station has worked. */
export interface Size {
  contacts: number;
  days: number;
  perDay: number;
  /** How many layers each shelf has. */
  layers: number[];
}

export interface DataSet {
  title: string;
  /** The name that the seeds see, where this set is another one with changes. */
  basedOn?: string;
  /** Stations that have been at work for a while, by account; all others are new. */
  sizes?: Record<string, Size>;
  /** Runs after all seeds. */
  finish?: (platform: Platform) => void;
}

export interface Seed {
  platform: Platform;
  db: Database;
  dataSet: string;
  account: PracticeAccount;
  stationId: number;
  /** Undefined for a new station. */
  size?: Size;
  /** The topic's own, so that its draws don't change the data of others. */
  random: Random;
}

/** Each step runs for all topics, in the order of their list, before the next begins. */
export interface Seeds {
  /** What belongs to no station. */
  platform?: (platform: Platform, dataSet: string) => void;
  /** For each account. */
  station?: (seed: Seed) => void;
  /** For each account, when every topic has made its history. */
  afterwards?: (seed: Seed) => void;
}

/** Starts again from a named data set. Whoever is signed in stays so, since the accounts are the same in each. */
export function resetData(platform: Platform, name: string) {
  const { db, registry } = platform;
  const chosen = registry.dataSets.get(name);
  if (!chosen) throw new Refusal(`数据集只有 ${[...registry.dataSets.keys()].join('、')}`);
  const dataSet = chosen.basedOn ?? name;
  const sessions = db.all<object>('SELECT * FROM session');
  db.transaction(() => {
    db.clear();
    runSeeds(platform, dataSet, chosen.sizes ?? registry.dataSets.get(dataSet)?.sizes ?? {});
    chosen.finish?.(platform);
    for (const session of sessions) db.insert('session', session);
  });
  platform.faults.clear();
}

function runSeeds(platform: Platform, dataSet: string, sizes: Record<string, Size>) {
  const { db, registry } = platform;
  const topics = Object.entries(registry.topics);
  for (const [, { seeds }] of topics) seeds?.platform?.(platform, dataSet);
  for (const step of ['station', 'afterwards'] as const)
    for (const account of registry.accounts)
      for (const [name, { seeds }] of topics) {
        const random = new Random(numberOf(`${name} ${step} ${account.id}`));
        seeds?.[step]?.({
          platform,
          db,
          dataSet,
          account,
          stationId: account.id,
          size: sizes[account.userName],
          random,
        });
      }
}

const numberOf = (text: string) => [...text].reduce((sum, letter) => (sum * 31 + letter.charCodeAt(0)) | 0, 0);
