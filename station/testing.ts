/*
 * Lets tests talk to a station as the app does. StationClient keeps the session of the last
 * sign-in and signs each request with it, then deciphers the payload where needed; TestStation
 * adds a real station in a temporary folder. The address is known after start(), so that must come
 * before any request, and stop() removes the folder with its data.
 */
import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { decryptByDES } from '@/app/request/cipher';
import { getPwdMD5, signRequest } from '@/app/request/signature';
import { settings } from '@/settings';
import { practicePassword } from '@/station/topics/accounts/seeds';
import { resetData } from './plumbing/scenarios';
import { startStation } from './server';

export interface Answer<Payload> {
  /**
   * "200" means success; call() turns any other value into an error with the text of m.
   */
  e: string;
  m: string;
  d?: Payload;
  [field: string]: unknown;
}

export interface Session {
  userId: number;
  userName: string;
  userPwd: string;
  token: string;
}

/** Asks a station as the app would, signed. */
export class StationClient {
  session?: Session;

  constructor(public address = '') {}

  async signIn(userName = 'station1') {
    // Cleared first, so that the sign-in goes out unsigned and without the ids of an earlier
    // station.
    this.session = undefined;
    this.session = (
      await this.ask<Session>('userApi/login.do', {
        userName,
        password: practicePassword,
        userPwd: getPwdMD5(practicePassword),
      })
    ).d;
    return this.session!;
  }

  /** The payload; a refusal fails with its text. */
  async call<Payload = Record<string, unknown>>(path: string, body: object = {}) {
    const answer = await this.ask<Payload>(path, body);
    if (answer.e !== '200') throw new Error(answer.m);
    return answer.d as Payload;
  }

  async ask<Payload = unknown>(path: string, body: object, headers: Record<string, string> = {}) {
    // The given body comes last, so a test can put in a foreign userId. The same string is signed
    // and sent, because a second stringify could differ from what was signed.
    const text = JSON.stringify({
      ...(this.session && { stationId: this.session.userId, userId: this.session.userId }),
      ...body,
    });
    const response = await fetch(`${this.address}/tvbg/api/${path}`, {
      method: 'POST',
      body: text,
      headers: { ...this.sign(text), ...headers },
    });
    const answer = (await response.json()) as Answer<Payload>;
    // A payload that arrives as a string is enciphered JSON; other payloads are passed on as they
    // are.
    return typeof answer.d === 'string' ? { ...answer, d: JSON.parse(decryptByDES(answer.d)) as Payload } : answer;
  }

  /** The address of a web page, signed for whoever is signed in. */
  signedAddress(path: string) {
    // Needs a session: without a sign-in this throws.
    const { userId, userPwd } = this.session!;
    const time = String(Math.floor(Date.now() / 1000));
    const signature = `userId=${userId}&appTimeStamp=${time}&sign=${signRequest(userPwd, time, '{}')}&appType=${settings.appType}`;
    // A path that already has a query, like "/index.php?a=name", is continued with "&".
    return `${this.address}${path}${path.includes('?') ? '&' : '?'}${signature}`;
  }

  private sign(text: string): Record<string, string> {
    if (!this.session) return {};
    const appTimeStamp = String(Math.floor(Date.now() / 1000));
    const { userId, userName, userPwd, token } = this.session;
    return {
      appTimeStamp,
      token,
      accountNumber: String(userId),
      loginAccount: userName,
      sign: signRequest(userPwd, appTimeStamp, text),
    };
  }
}

/** A station on a port and folder of its own, with its client. */
export class TestStation extends StationClient {
  /**
   * Made with the object and not in start(), so the data outlive a restart().
   */
  private readonly folder = mkdtempSync(join(tmpdir(), 'station-'));
  private running?: Awaited<ReturnType<typeof startStation>>;

  /** `webDir` holds the built app, for a browser. */
  constructor(private readonly webDir?: string) {
    super();
  }

  async start(scenario?: 'demo' | 'empty') {
    this.running = await startStation({
      port: 0,
      dataDir: this.folder,
      webDir: this.webDir ?? join(this.folder, 'web'),
    });
    this.address = this.running.address;
    // Without a scenario the data stay as found, which restart() relies on. A fresh folder gets
    // the demo data from startStation.
    if (scenario) resetData(this.running.platform, scenario);
    return this;
  }

  async restart() {
    // The old station must let go of the folder before a new one claims it. Port 0 may give
    // another port, so addresses noted earlier can be out of date; the session is kept.
    await this.running?.stop();
    return this.start();
  }

  async stop() {
    await this.running?.stop();
    // Comes after the stop, which closes the database inside this folder.
    rmSync(this.folder, { recursive: true, force: true });
  }

  get platform() {
    return this.running!.platform;
  }
}
