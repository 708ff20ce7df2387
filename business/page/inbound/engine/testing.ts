import { omit } from 'es-toolkit/object';
import { Platform } from 'react-native';
import type { PhoneOfMailNo } from '@/app/request/commonApi';
import type { RkSettingData } from '@/app/store/settingRecords';
import type { ShelvesMax } from '@/app/store/shelfRecords';
import type { AlertButton } from '@/common/base/toast';
import type { Contact } from '@/business/domain/contactBook/contactBook';
import { compile, type FieldQuery } from '@/business/domain/contactBook/query';
import { countAccepted, resumeNumbering, type AutoNumberRecord } from '@/business/domain/pickupCode/numbering';
import type { MailNoCheck, ParcelRecord, SavePacketRequest, SavePacketResult } from '@/business/domain/types/parcel';
import type { ScanResultItem } from '../scanList';
import { InboundEngine, type InboundParams } from './InboundEngine';
import type { InboundServices, Station } from './services';
import type { InboundSwitches } from './switches';

export const zhongtong = { companyId: 1, companyName: '中通快递', acPinyin: 'zhongtong' };
export const today = new Date('2026-12-17T10:00:00');
export const waybill = (number: number) => `781084895374${String(number).padStart(2, '0')}`;
export const phone = (number: number) => `138571286${String(number).padStart(2, '0')}`;
const userId = 1001;

/** What the device keeps: pass the same to the next page to start again after a kill. */
export class Device {
  readonly stored = new Map([['showHelpModal', '"open"']]);
  /** How many further writes reach the device before the app is killed. */
  writesLeft = Infinity;

  write(key: string, value: string) {
    if (this.writesLeft-- > 0) this.stored.set(key, value);
  }

  read<Value>(key: string) {
    const text = this.stored.get(key);
    return text === undefined ? null : (JSON.parse(text) as Value);
  }
}

interface World {
  params?: InboundParams;
  device?: Device;
  now?: Date;
  settings?: RkSettingData;
  stationType?: number;
  contacts?: Partial<Contact>[];
  /** By waybill: what the express company and the station's server tell. */
  phones?: Record<string, PhoneOfMailNo>;
  checks?: Record<string, MailNoCheck>;
  openBills?: number;
  /** Parcels that the station holds, by waybill. */
  stock?: Record<string, Partial<ParcelRecord>>;
  isPlainPhone?: boolean;
  save?: (request: Pick<SavePacketRequest, 'packetInfo'>) => Promise<SavePacketResult | undefined>;
  /** Asks for the highest numbers that were given out, which the page has lacked since it opened. */
  refreshShelvesMax?: (shelvesMax: ShelvesMax) => Promise<unknown>;
  /** What becomes of each request on the way to the station and back. */
  line?: <Reply>(ask: () => Promise<Reply>) => Promise<Reply>;
}

const usual: RkSettingData = {
  parcelEncodeType: '2',
  autoObtainCompany: '1',
  matchLocalMobile: '1',
  interceptConfig: '1',
  specialBillConfig: '1',
  packetnumRepeat: '2',
  deliveryType: '2',
  noShowCharacter: false,
  substituteSms: '0',
};

/** An inbound page at work in tests: everything around it is played here, and what it did can be read. */
export function openInbound(switches: InboundSwitches, world: World = {}) {
  Object.assign(Platform, { OS: 'android' });
  const device = world.device ?? new Device();
  let openedAt = Date.now();
  const settings = { ...usual, ...world.settings };
  const done = {
    spoken: [] as string[],
    told: [] as string[],
    alerts: [] as { message: string; press: (text: string) => void }[],
    opened: [] as { page: string; params?: Record<string, unknown> }[],
    saved: [] as Pick<SavePacketRequest, 'packetInfo'>[],
    camera: [] as string[],
    lookUps: [] as object[],
    uploads: [] as string[],
    labels: [] as string[],
    overlays: [] as boolean[],
  };
  /** Replies that a test holds back, by operation and waybill. */
  const held = new Map<string, Promise<unknown>>();
  const reply = async <Value>(operation: string, mailNo: string, value: Value) => {
    await held.get(`${operation} ${mailNo}`);
    return value;
  };
  const hold = (operation: string, mailNo = '') => {
    let release = () => {};
    held.set(`${operation} ${mailNo}`, new Promise<void>(resolve => (release = resolve)));
    return async () => {
      release();
      await rest();
    };
  };

  const contacts = (world.contacts ?? []).map(
    contact => ({ userId, customerType: 1, status: 0, sendType: 1, ...contact }) as Contact,
  );
  const find = async (query: object) => contacts.filter(compile(query as FieldQuery<Contact>));
  const shelvesMax = world.refreshShelvesMax ? {} : { goodShelvesSerialMap: {}, goodShelvesDateSerialMap: {} };
  const station = (): Station => ({
    userId,
    userInfo: { userId, userCradNo: '33', stationType: world.stationType ?? 1 },
    rkSettingData: settings,
    noticeSetData: {},
    photoInputGoodsSettingData: { photoInput: true },
    shelvesMax,
    expressCompanyList: [zhongtong],
    selectCompanyList: [{ expressId: 1, expressName: '中通快递' }],
  });
  const counterKey = () => `autoNumber${settings.parcelEncodeType}`;

  const services: InboundServices = {
    now: () => new Date((world.now ?? today).getTime() + Date.now() - openedAt),
    station,
    need: async () => true,
    server: {
      queryShelf: async () => [],
      refreshStation() {},
      getCompanyByMail: mailNo => reply('company', mailNo, mailNo.startsWith('78') ? zhongtong : {}),
      getCooperationCourierList: () =>
        reply('couriers', '', {
          cooperationCourierList: [{ expId: 7, expName: '范然' }],
          selectCourier: { expId: 7, expName: '范然' },
        }),
      getPhoneByMailNo: query => {
        done.lookUps.push(query);
        return reply('phone', query.mailNo, world.phones?.[query.mailNo]);
      },
      checkMailNo: mailNo => reply('check', mailNo, world.checks?.[mailNo]),
      getUnsettledParcelAccountNum: async () => ({
        e: '200',
        data: [{ expId: 7, unsettledParcelAccountNum: world.openBills ?? 0, totalPrice: 12345, expMoney: 100 }],
      }),
      queryAccountTerm: async () => ({ e: '200', accountTerm: 3 }),
      getUnsettledParcelAccount: () =>
        reply('bills', '', { e: '200', d: Array.from({ length: world.openBills ?? 0 }, () => ({}) as never) }),
      async savePacket(request) {
        done.saved.push(request);
        return world.save ? world.save(request) : { parcelId: 5, lstParcelReturn: [] };
      },
      getParcelInfoByMailNo: async mailNo => world.stock?.[mailNo] ?? {},
      refreshShelvesMax: async () => world.refreshShelvesMax?.(shelvesMax),
      getUploadToken: async () => 'token',
      async uploadPhoto(_, path, mailNo) {
        done.uploads.push(`${path} ${mailNo}`);
        return 'https://pictures/1.jpg';
      },
      updateParcelPic: async () => undefined,
    },
    storage: {
      read: async key => device.read(key),
      write: async (key, value) => device.write(key, JSON.stringify(value)),
      readScanList: async () => device.read<ScanResultItem[]>('localScanResultList') ?? [],
      writeScanList: async rows => device.write('localScanResultList', JSON.stringify(rows)),
      storeScanList: async () => {},
    },
    numbering: {
      getInitAutoNumber: async shelvesMax =>
        resumeNumbering({
          stored: device.read<AutoNumberRecord>(counterKey()) ?? {},
          rkSettingData: settings,
          shelvesMax,
          now: services.now(),
        }),
      saveAcceptedNumber(accepted) {
        const record = countAccepted({ ...accepted, rkSettingData: settings });
        device.write(counterKey(), JSON.stringify(record));
        return record;
      },
    },
    contacts: {
      find,
      getPhoneUser: async phone => (await find({ recipientMobile: phone }))[0] ?? {},
      updateCustomerInfo() {},
    },
    voice: {
      say: phrase => void done.spoken.push(phrase),
      sayAtOnce: phrase => void done.spoken.push(phrase),
      interrupt() {},
      tone() {},
      listen: () => () => {},
    },
    speech: { isAllowed: async () => true, start: async () => {}, stop: async () => {} },
    listen: () => () => {},
    listenToBackKey: () => () => {},
    tell: {
      center: text => void done.told.push(text),
      bottom: text => void done.told.push(text),
      long: text => void done.told.push(text),
    },
    alert(_, message, buttons: AlertButton[]) {
      done.alerts.push({ message, press: text => buttons.find(button => button.text === text)?.onPress?.() });
    },
    pushTo: (...[page, params]) => void done.opened.push({ page, params: params && { ...params } }),
    popTo: () => void done.opened.push({ page: 'back' }),
    camera: {
      hasFullScreen: false,
      start() {},
      stop() {},
      setTorch() {},
      clearForm: (mailNo, phone) => void done.camera.push(`clear ${mailNo} ${phone}`),
      forgetPhone: () => void done.camera.push('forget'),
    },
    overlay: isShown => void done.overlays.push(isShown),
    printLabelCmd: ({ frameCode, num }) => void done.labels.push(`${frameCode}-${num}`),
    initConnectPrint() {},
    disconnectPrinter() {},
    files: { remove: async () => {}, copyToAlbum: async () => {} },
    setSettings: fields => void Object.assign(settings, fields),
    clickRecord() {},
    isAppActive: () => true,
    terminal: {
      isReady: () => !world.isPlainPhone,
      takePhotos: isOn => void done.camera.push(`photos ${isOn}`),
    },
  };

  if (world.line)
    for (const [name, ask] of Object.entries(omit(services.server, ['refreshStation'])))
      Object.assign(services.server, {
        [name]: (...args: unknown[]) => world.line!(() => (ask as (...given: unknown[]) => Promise<unknown>)(...args)),
      });

  const engine = new InboundEngine(switches, services, world.params);
  engine.life.componentDidMount();
  engine.life.initData();
  engine.life.componentWillAppear();

  /** Holds a label before the scanner and waits until all that it started has ended. */
  const scan = async (code: string, phone = '') => {
    const event = !engine.switches.camera
      ? { barcode: code, type: 'barcode', phone }
      : { data: code, type: 'barcode', baiduResult: JSON.stringify({ reciverOne: phone }) };
    engine.intake.scanCodeCallback(JSON.stringify(event));
    await rest();
  };
  /** The camera sees no label for a second. */
  const lookAway = () => void (openedAt -= 1000);
  const rows = () => engine.state.scanResultList.map(({ barcode }) => barcode);
  return { engine, device, scan, lookAway, hold, rows, ...done };
}

/** In the tests of a file, time passes only as they say: in milliseconds. */
export function stopClock() {
  beforeEach(() => jest.useFakeTimers({ doNotFake: ['setImmediate', 'nextTick', 'queueMicrotask'] }));
  afterEach(() => jest.useRealTimers());
  return async (milliseconds: number) => {
    jest.advanceTimersByTime(milliseconds);
    await rest();
  };
}

/** Until nothing goes on by itself any more. */
export async function rest() {
  for (let round = 0; round < 5; round++) await new Promise(resolve => setImmediate(resolve));
}
