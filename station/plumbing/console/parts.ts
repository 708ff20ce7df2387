import dayjs from 'dayjs';
import type { Request } from '../call';
import type { Platform } from '../platform';
import { Refusal } from '../refusal';

/** A topic's share of the console. */
export interface ConsolePart {
  /** The name of its tab, which shows once there is a card. */
  title: string;
  /** GET /console/api/<name>?stationId=…; the id is 0 for all stations. */
  lists?: Record<string, (platform: Platform, stationId: number) => unknown>;
  /** POST /console/api/<name>, in one transaction. A Refusal is answered with status 400 and its text. */
  actions?: Record<string, (request: Request) => void>;
  cards?: Card[];
}

export interface Card {
  title: string;
  note?: string;
  forms?: Form[];
  rows?: (platform: Platform) => Row[];
}

export interface Form {
  action: string;
  button: string;
  fields?: Field[];
}

export interface Field {
  name: string;
  label: string;
  /** What it holds at first; a number makes it a field for numbers. */
  value?: string | number;
  isOptional?: boolean;
  /** Makes it a list to choose from. */
  options?: (platform: Platform) => Option[];
}

export interface Option {
  value: string | number;
  title: string;
}

/** Every text is shown as it is, never as markup. */
export interface Row {
  /** The two ends of the small first line. */
  left?: string;
  right?: string;
  big?: string;
  text?: string;
  /** Makes the text a link. */
  link?: string;
  failure?: string;
  /** Printer commands, drawn as their labels. */
  labels?: string[];
  buttons?: { title: string; action: string; fields: object }[];
}

export const choiceField = (name: string, label: string, titles: Record<string, string>): Field => ({
  name,
  label,
  options: () => Object.entries(titles).map(([value, title]) => ({ value, title })),
});

export const stationField: Field = {
  name: 'userName',
  label: '驿站',
  options: ({ db }) => db.all('SELECT userName AS value, stationName AS title FROM station ORDER BY id'),
};

export const courierField: Field = {
  name: 'expId',
  label: '快递员',
  options: ({ db }) =>
    db.all(
      `SELECT expId AS value, expName || ' · ' || stationName AS title
       FROM courier JOIN station ON station.id = stationId ORDER BY stationId, expId`,
    ),
};

/** The id of the station of `stationField`; the first one where none is named. */
export function chosenStation(request: Request) {
  const userName = request.text('userName') || 'station1';
  const stationId = request.db.one<number>('SELECT id FROM station WHERE userName = ?', userName);
  if (!stationId) throw new Refusal('找不到此驿站');
  return stationId;
}

/** The courier of `courierField`. */
export function chosenCourier(request: Request) {
  const courier = request.db.get<{ expId: number; stationId: number }>(
    'SELECT expId, stationId FROM courier WHERE expId = ?',
    request.number('expId'),
  );
  if (!courier) throw new Refusal('找不到此快递员');
  return courier;
}

export const shortTime = (seconds: number) => dayjs.unix(seconds).format('M/D HH:mm');
