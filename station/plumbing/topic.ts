import type { IncomingMessage, ServerResponse } from 'node:http';
import type { Call, Request } from './call';
import type { ConsolePart } from './console/parts';
import type { Reaction } from './events';
import type { Platform } from './platform';
import type { PracticeAccount, DataSet, Seeds } from './scenarios';

/** What it returns is the reply's payload. Where a real platform would refuse, it throws a Refusal. */
export type Operation = (call: Call) => unknown;
export type OpenOperation = (request: Request) => unknown;

/** Returns the HTML, or undefined for "not found". */
export type Page = (platform: Platform, address: URL) => string | undefined;

export type Route = (platform: Platform, address: URL, request: IncomingMessage, response: ServerResponse) => unknown;

export interface FunctionEntry {
  /** 2 is the list of all functions, 3 the discover tab. */
  position: 2 | 3;
  group: string;
  functionName: string;
  /** One of the app's drawings, which `tools/make-banners.ts` turns into a picture for each theme colour. */
  icon: string;
  functionUrl?: string;
  /** A route of the app, in place of an address. */
  page?: string;
  params?: object;
  appid?: string;
}

/** All that one topic adds to the station. Operations come in lists of tables: a spread would hide a path given twice. */
export interface Topic {
  /** SQL. Times are whole Unix seconds, money whole fen, weights whole grams, days "20261226". */
  tables?: string;
  /** SQL that every start runs: `CREATE INDEX IF NOT EXISTS …`. A change keeps the station's data, where one of `tables` replaces them. */
  indexes?: string;
  operations?: Record<string, Operation>[];
  /** Answered whatever token and signature come along. */
  openOperations?: Record<string, OpenOperation>[];
  /** By the gateway's path, then by `actionName`. */
  gatewayActions?: Record<string, Record<string, Operation>[]>;
  /** By path; those of "/index.php" as "/index.php?a=name". */
  pages?: Record<string, Page>;
  /** Paths that answer every method themselves. "/folder/*" takes what no other page or route has in that folder. */
  routes?: Record<string, Route>;
  functionList?: (origin: string) => FunctionEntry[];
  /** Stations to sign in to, in every data set. */
  accounts?: PracticeAccount[];
  seeds?: Seeds;
  dataSets?: Record<string, DataSet>;
  /** Each run is one transaction. */
  timers?: { seconds: number; work: (platform: Platform) => void }[];
  reactions?: Reaction[];
  console?: ConsolePart;
}
