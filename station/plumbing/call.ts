import { clamp } from 'es-toolkit';
import type { Login } from '@/station/topics/accounts/logins';
import type { Platform } from './platform';
import { Refusal } from './refusal';

/** One request as an operation sees it. The readers take a value in any form in which a phone may send it. */
export class Request {
  constructor(
    readonly platform: Platform,
    /** The station's address as the sender knows it, such as "http://127.0.0.1:8080". */
    readonly origin: string,
    readonly body: Record<string, unknown>,
  ) {}

  get db() {
    return this.platform.db;
  }

  has(name: string) {
    return this.text(name) !== '';
  }

  /** Absent and empty fields, lists and records give the empty text. */
  text(name: string) {
    return textOf(this.body[name]);
  }

  number(name: string, otherwise = 0) {
    const text = this.text(name).trim();
    return text !== '' && Number.isFinite(Number(text)) ? Number(text) : otherwise;
  }

  /** A text that must be there; `what` is its Chinese name. */
  needed(name: string, what: string) {
    const text = this.text(name).trim();
    if (!text) throw new Refusal(`${what}不能为空`);
    return text;
  }

  /** The given choice, refused when it isn't one of these. */
  choice<Choice extends string>(name: string, ...choices: Choice[]) {
    const text = this.text(name) as Choice;
    if (!choices.includes(text)) throw new Refusal(`参数${name}不正确`);
    return text;
  }

  /** Numbers from a list or from a text such as "12,15". */
  ids(name: string) {
    return this.texts(name).map(Number).filter(Number.isSafeInteger);
  }

  texts(name: string) {
    const value = this.body[name];
    const list = Array.isArray(value) ? value.map(textOf) : textOf(value).split(',');
    return list.map(text => text.trim()).filter(text => text !== '');
  }

  /** A list of records, each read like a request. */
  records(name: string) {
    const value = this.body[name];
    return (Array.isArray(value) ? value : [])
      .filter(isRecord)
      .map(record => new Request(this.platform, this.origin, record));
  }

  record(name: string) {
    const value = this.body[name];
    return new Request(this.platform, this.origin, isRecord(value) ? value : {});
  }

  /** The slice of a paged list that is asked for. */
  page(defaultSize: number, pageName = 'curPage') {
    const size = clamp(Math.floor(this.number('pageSize', defaultSize)), 1, 1000);
    return { size, start: (clamp(Math.floor(this.number(pageName, 1)), 1, 1_000_000) - 1) * size };
  }
}

/** The request of someone who is signed in. */
export class Call extends Request {
  constructor(
    { platform, origin, body }: Request,
    readonly login: Login,
    readonly token: string,
    /** Platform and version of the app: "iOS6812". */
    readonly appVersion = '',
  ) {
    super(platform, origin, body);
  }

  /** The caller's own station: operations read and change nothing else. */
  get stationId() {
    return this.login.stationId;
  }
}

/** A text from outside may hold half an emoji, which can be neither signed nor stored. */
export function textOf(value: unknown) {
  if (typeof value === 'string') return value.toWellFormed();
  return typeof value === 'number' || typeof value === 'boolean' ? String(Number(value)) : '';
}

const isRecord = (value: unknown): value is Record<string, unknown> =>
  typeof value === 'object' && value !== null && !Array.isArray(value);
