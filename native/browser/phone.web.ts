import type { NativeModuleName } from '../moduleTypes';
import { createModuleTwins } from './moduleTwins';
import { scan, scanShelf, takeLabelPhoto } from './scannerTwins';
import { blankSecrets } from './secrets';
import { speak } from './speechTwins';
import {
  defaultSettings,
  type Note,
  type OpenReader,
  type ParcelInView,
  type PhoneSettings,
  type PhoneState,
  type SystemDialog,
} from './state';

export interface NativeCall {
  module: string;
  operation: string;
  args: unknown[];
}

/** What the running app offers the phone. */
export interface RunningApp {
  deliver(event: string, payload?: unknown): void;
  setInBackground(isInBackground: boolean): void;
  pressBack(): void;
  /** Where the app's package holds a sound. */
  soundAddress(fileName: string): string | undefined;
}

const settingsKey = 'phone-settings';
const keptCalls = 2000;
const keptEntries = 50;

/**
 * The phone that the app runs on in the browser. It lives in the page around the app and outlives the app's restarts;
 * what an app process holds on a real phone (open cameras, sounds, sockets) ends with it.
 */
export class Phone {
  /** Every native call, newest last, without its secrets. */
  readonly calls: NativeCall[] = [];
  /** The phrases spoken, newest last. */
  readonly spoken: string[] = [];
  /** The page around the app draws a status bar over it; an app that fills a window has none. */
  statusBarHeight = 0;
  state: PhoneState;
  /** Opens a page of the app, once that has started. */
  openPage?: (routeName: string, params?: object) => void;
  /** Closes all pages above the first. */
  closePages?: () => void;
  /** False while the app would drop a step back as a double tap, which no page shows. */
  takesBackStep?: () => boolean;
  private app?: RunningApp;
  /** What speech recognition has understood since it was started. */
  heard = '';
  private answerDialog?: (button: number) => void;
  private readonly listeners = new Set<() => void>();
  private readonly endings = new Set<() => void>();
  private readonly twins = createModuleTwins(this);
  private lastId = 0;

  /** `phraseOf` tells what a recorded prompt says. */
  constructor(readonly phraseOf: (soundFile: string) => string | undefined = () => undefined) {
    this.state = {
      settings: readSettings(),
      isRunning: true,
      isInBackground: false,
      readers: [],
      isTorchOn: false,
      isScanPaused: false,
      takesLabelPhotos: false,
      hasScanBroadcast: false,
      isSearchingPrinters: false,
      isListening: false,
      clipboard: '',
      sounds: [],
      prints: [],
      notes: [],
    };
  }

  subscribe = (listener: () => void) => {
    this.listeners.add(listener);
    return () => void this.listeners.delete(listener);
  };

  getState = () => this.state;

  update(change: Partial<PhoneState>) {
    this.state = { ...this.state, ...change };
    this.listeners.forEach(listener => listener());
  }

  set(change: Partial<PhoneSettings>) {
    const settings = { ...this.state.settings, ...change };
    localStorage.setItem(settingsKey, JSON.stringify(settings));
    this.update({ settings });
  }

  newId = () => ++this.lastId;

  /** Adds an entry to one of the lists that the panel shows, newest first. */
  add<Name extends 'sounds' | 'prints' | 'notes'>(name: Name, entry: PhoneState[Name][number]) {
    this.update({ [name]: [entry, ...this.state[name]].slice(0, keptEntries) } as Partial<PhoneState>);
  }

  /** A line in the page's log. */
  log(text: string, address?: string) {
    const note: Note = { id: this.newId(), time: Date.now(), text, address };
    this.add('notes', note);
  }

  /** Delivers a native event as the phone would: a record travels as its JSON text. */
  emit(event: string, payload?: unknown) {
    this.app?.deliver(event, payload && typeof payload === 'object' ? JSON.stringify(payload) : payload);
  }

  /** A camera view has opened; the returned function tells that it closed. */
  openReader(reader: OpenReader) {
    this.update({ readers: [...this.state.readers, reader], isScanPaused: false });
    return () => this.update({ readers: this.state.readers.filter(open => open !== reader) });
  }

  /** Asks over the app; answers the button's place, -1 when the app closed the dialog. */
  async ask(dialog: SystemDialog): Promise<number> {
    this.closeDialog();
    if (!this.listeners.size) return 0; // nobody renders it
    this.update({ dialog });
    return new Promise(resolve => (this.answerDialog = resolve));
  }

  closeDialog(button = -1) {
    const answer = this.answerDialog;
    this.answerDialog = undefined;
    this.update({ dialog: undefined });
    answer?.(button);
  }

  /** Whether the back key goes to what the system shows over the app. */
  takeBackKey() {
    const { dialog, isInBackground } = this.state;
    if (dialog && !dialog.isCompulsory) this.closeDialog();
    return Boolean(dialog) || isInBackground;
  }

  connect(app: RunningApp) {
    this.endProcess();
    this.app = app;
    this.update({ isRunning: true });
    if (this.state.isInBackground) app.setInBackground(true);
  }

  /** What must stop when the app's process ends. */
  untilAppEnds(stop: () => void) {
    this.endings.add(stop);
    return () => void this.endings.delete(stop);
  }

  private endProcess() {
    this.endings.forEach(stop => stop());
    this.endings.clear();
    this.app = undefined;
    this.closeDialog();
    this.update({
      readers: [],
      parcelInView: undefined,
      isTorchOn: false,
      isScanPaused: false,
      takesLabelPhotos: false,
      takesHandOutPhotos: false,
      hasScanBroadcast: false,
      reportedLabel: undefined,
      isSearchingPrinters: false,
      connectedPrinter: undefined,
      isListening: false,
    });
  }

  exit() {
    this.endProcess();
    this.update({ isRunning: false, isInBackground: false });
  }

  restart = () => {
    this.exit();
    setTimeout(() => this.start());
  };

  start() {
    this.update({ isRunning: true });
  }

  setInBackground(isInBackground: boolean) {
    this.update({ isInBackground });
    this.app?.setInBackground(isInBackground);
  }

  /** Holds a label before whatever reads codes now; false when nothing does. */
  scan = (parcel: ParcelInView) => scan(this, parcel);
  scanShelf = (code: string) => scanShelf(this, code);
  photographLabel = (parcel: ParcelInView) => takeLabelPhoto(this, parcel);
  /** Says a text to the listening app. */
  speak = (text: string, volume?: number) => speak(this, text, volume);

  pressBack = () => this.app?.pressBack();

  soundAddress = (fileName: string) => this.app?.soundAddress(fileName);

  record(module: string, operation: string, args: unknown[]) {
    // What this module digests holds the password digest in the middle of a text.
    const shown = module === 'PublicMethodUtils' ? ['***'] : (blankSecrets(args) as unknown[]);
    this.calls.push({ module, operation, args: shown });
    if (this.calls.length > keptCalls) this.calls.shift();
  }

  /** The module's operations on this phone; each call is recorded. */
  getModule(name: NativeModuleName): Record<string, unknown> | undefined {
    const twin = this.twins[name] as Record<string, unknown> | undefined;
    if (!twin) return undefined;
    return Object.fromEntries(
      Object.entries(twin).map(([operation, value]) => [
        operation,
        typeof value !== 'function'
          ? value
          : (...args: unknown[]) => {
              this.record(name, operation, args);
              return (value as (...given: unknown[]) => unknown)(...args);
            },
      ]),
    );
  }
}

function readSettings(): PhoneSettings {
  try {
    return { ...defaultSettings, ...(JSON.parse(localStorage.getItem(settingsKey) ?? '{}') as Partial<PhoneSettings>) };
  } catch {
    return defaultSettings;
  }
}
