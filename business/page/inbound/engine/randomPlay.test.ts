import fc from 'fast-check';
import { modeOf } from '@/business/domain/pickupCode/modes';
import type { SavePacketRequest, SavePacketResult } from '@/business/domain/types/parcel';
import type { ScanResultItem } from '../scanList';
import { hasDialog } from './state';
import { frameSelect, fullScreen, privacy, terminalBatch, terminalSingle } from './switches';
import { openInbound, phone, rest, waybill } from './testing';

const pages = { frameSelect, fullScreen, privacy, terminalBatch, terminalSingle };
const lines = ['good', 'slow', 'refusing', 'losing requests', 'losing replies'] as const;

const labels = [0, 1, 2, 3, 4, 5, 6, 7];
const [known, redListed, handedOutBefore, intercepted, withoutPhone, withoutCompany] = [1, 2, 3, 4, 5, 6];
const mailNoOf = (label: number) => (label === withoutCompany ? 'XY00000006' : waybill(label));
const typed = (label: number) => phone(label + labels.length);

/** An operator at an inbound page, a station that remembers what it stored, and a bad line between them. */
class Session {
  private line: (typeof lines)[number] = 'good';
  private late: (() => void)[] = [];
  private readonly stock: Record<string, { parcelId: number; frameCode: string; num: string }> = {};
  private readonly page;
  /** Other numbers are the end of a phone or a waybill. */
  private readonly isCounted: boolean;

  constructor(
    private readonly pageName: keyof typeof pages,
    type: string,
    parcelEncodeType: string,
    hasOpenBills: boolean,
    private readonly isAutomatic: boolean,
  ) {
    this.isCounted = !modeOf(parcelEncodeType)?.tailOf;
    this.page = openInbound(pages[pageName], {
      params: { type },
      settings: { parcelEncodeType },
      stock: this.stock,
      stationType: 2,
      openBills: Number(hasOpenBills),
      contacts: [{ recipientMobile: phone(known) }, { recipientMobile: phone(redListed), status: 2 }],
      phones: Object.fromEntries(
        labels.filter(label => label !== withoutPhone).map(label => [mailNoOf(label), { mobile: phone(label) }]),
      ),
      checks: { [waybill(handedOutBefore)]: { repeatNo: true }, [waybill(intercepted)]: { tag: 3 } },
      save: async ({ packetInfo: [packet] }) => this.save(packet!),
      line: this.send,
    });
  }

  async start() {
    await rest();
    this.page.engine.saving.setAutoPacket(this.isAutomatic);
  }

  private send = async <Reply>(ask: () => Promise<Reply>) => {
    const { line } = this;
    const noAnswer = new Error('网络连接异常，请检查网络', { cause: 'no connection' });
    if (line === 'losing requests') throw noAnswer;
    if (line === 'refusing') throw new Error('系统繁忙');
    const reply = await ask();
    if (line === 'losing replies') throw noAnswer;
    if (line === 'slow') await new Promise<void>(resolve => this.late.push(resolve));
    return reply;
  };

  private save({ mailNo, frameCode, num, recipientMobile }: SavePacketRequest['packetInfo'][number]): SavePacketResult {
    const { barcode, inputPhone } = this.page.engine.state;
    this.hold('what is stored is what is shown', [mailNo, recipientMobile].join() === [barcode, inputPhone].join());
    const isRepeated = !this.store(mailNo, recipientMobile, frameCode, num);
    return { parcelId: 1, lstParcelReturn: isRepeated ? [{ mailNo, repeatType: '1' }] : [] };
  }

  /** False for a waybill that the station holds. */
  private store(mailNo: string, mobile = '', frameCode = '', num = '') {
    if (this.stock[mailNo]) return false;
    const isGiven = Object.values(this.stock).some(parcel => parcel.frameCode === frameCode && parcel.num === num);
    this.hold('no two parcels get one number', !isGiven || !this.isCounted);
    const others = labels.filter(label => mailNoOf(label) !== mailNo).map(phone);
    this.hold("no parcel gets another one's phone", !others.includes(mobile));
    this.stock[mailNo] = { parcelId: 1, frameCode, num };
    return true;
  }

  private hold(rule: string, isKept: boolean) {
    if (!isKept) this.broken.push(rule);
  }
  readonly broken: string[] = [];

  private taken: string[] = [];
  private mayRemove = false;
  /** Labels that were read at a terminal, and how often it was heard that one wasn't taken. */
  private read: string[] = [];
  private errors = 0;

  /** Where nothing is saved by itself, the next label takes the parcel's place. */
  private get isReplaced() {
    return this.pageName === 'terminalSingle' && !this.isAutomatic;
  }

  private isKept = (mailNo: string) =>
    mailNo in this.stock ||
    this.page.engine.placeOf(mailNo) !== undefined ||
    (this.pageName === 'terminalSingle' && mailNo === waybill(handedOutBefore)); // its question goes with it

  private listTaken() {
    const { barcode } = this.page.engine.state;
    return [...this.page.rows(), ...(barcode ? [barcode] : [])];
  }

  private judgeLabels() {
    const { engine } = this.page;
    if (engine.presence.isClosed) return;
    this.hold('nothing that sounded taken is lost', this.mayRemove || this.taken.every(this.isKept));
    this.taken = this.listTaken();
    if (engine.switches.camera || this.mayRemove) this.read = [];
    if (engine.turns.areOver) {
      const read = this.isReplaced ? this.read.slice(-1) : this.read;
      const turnedAway = read.filter(mailNo => !this.isKept(mailNo));
      this.hold('each label that a terminal reads is taken or heard not to be', turnedAway.length <= this.errors);
      this.read = [];
      this.errors = 0;
    }
    this.mayRemove = this.isReplaced;
  }

  private get canPress() {
    const { overlays, engine, alerts } = this.page;
    return engine.presence.isShown && !overlays.at(-1) && !hasDialog(engine.state) && !alerts.length;
  }

  private answer(isYes: boolean) {
    const { state, waybills, bills, life, batch } = this.page.engine;
    const alert = this.page.alerts.shift();
    if (alert) return alert.press(isYes ? '继续入库' : '剔除');
    if (state.repeatModalShow) return isYes ? waybills.allowRepeat() : waybills.refuseRepeat();
    if (state.commonErrorModal) return isYes ? waybills.keepParcel() : waybills.removeParcel();
    if (state.checkCanUploadModal) return isYes ? bills.letInToday() : bills.refuse();
    if (state.noSaveListModal) return isYes ? void batch.complete() : life.leave();
  }

  private press(button: string, label: number) {
    const { engine } = this.page;
    if (button === 'submit') void (engine.isSingle ? engine.saving.savePacket() : engine.batch.complete());
    if (button === 'reset') void (engine.isSingle ? engine.form.reset() : engine.batch.startAfresh());
    if (button === 'phone') engine.form.typePhone(typed(label));
    if (button === 'name') engine.form.typeName(`客户${label}`);
    if (button === 'back') engine.life.onBackPressed();
  }

  /** The page behind "完成" stores the rows and comes back. */
  private async submitRows() {
    const { opened, engine, device } = this.page;
    const submitted = opened.find(({ page }) => page === 'BatchLocalNoUploadPage');
    if (!submitted) return;
    opened.length = 0;
    for (const { barcode, inputPhone, pickerValue, number } of submitted.params
      ?.localScanResultList as ScanResultItem[])
      this.store(barcode, inputPhone, pickerValue, number);
    device.write('localScanResultList', '[]');
    engine.life.componentWillDisappear();
    engine.life.componentWillAppear();
    await rest();
  }

  private scan(label: number, withPhone = '') {
    this.read.push(mailNoOf(label));
    void this.page.scan(mailNoOf(label), withPhone);
  }

  async step(name: string, label = 0, isHasty = false) {
    const { page } = this;
    if (page.engine.presence.isClosed) return;
    const line = lines.find(each => each === name);
    if (line) this.line = line;
    else if (name === 'wait') this.late.splice(0).forEach(arrive => arrive());
    else if (name === 'scan') this.scan(label, phone(label));
    else if (name === 'scan without phone') this.scan(label);
    else if (name === 'yes' || name === 'no') this.answer(name === 'yes');
    else if (this.canPress) this.press(name, label);
    this.mayRemove ||= ['no', 'reset'].includes(name);
    if (isHasty) return;
    await rest();
    await this.submitRows();
    const spoken = page.spoken.splice(0);
    this.errors += spoken.filter(phrase => phrase === '错误').length;
    this.judgeLabels();
    const lastSaved = page.saved.at(-1)?.packetInfo[0]?.mailNo ?? '';
    if (spoken.includes('入库成功')) this.hold('nothing is called stored that is not', lastSaved in this.stock);
  }

  async end() {
    const { overlays, opened, engine } = this.page;
    const settle = async () => {
      for (let round = 0; round < 9; round++) {
        await this.step('wait');
        await this.step('no');
      }
      this.hold('no overlay stays', !overlays.at(-1));
    };
    await this.step('good');
    await settle();
    const isLeft = () => opened.some(({ page }) => page === 'back');
    for (let key = 0; key < 2 && !isLeft(); key++) {
      await this.step('back');
      await settle();
    }
    this.hold('the page can always be left', isLeft());
    engine.life.componentWillDisappear();
    engine.life.componentWillUnmount();
  }
}

const step = fc.tuple(
  fc.oneof(
    { weight: 8, arbitrary: fc.constantFrom('scan') },
    { weight: 4, arbitrary: fc.constantFrom('submit') },
    { weight: 4, arbitrary: fc.constantFrom('wait', 'yes', 'no') },
    { weight: 4, arbitrary: fc.constantFrom(...lines) },
    { weight: 3, arbitrary: fc.constantFrom('scan without phone', 'phone', 'name', 'reset', 'back') },
  ),
  fc.constantFrom(...labels),
  fc.boolean(),
);
const session = fc.tuple(
  fc.constantFrom(...(Object.keys(pages) as (keyof typeof pages)[])),
  fc.constantFrom('one', 'more'),
  fc.integer({ min: 1, max: 8 }).map(String),
  fc.boolean(),
  fc.boolean(),
  fc.array(step, { maxLength: 30, size: 'max' }),
);

test('whatever is pressed on a bad line, the rules hold', async () => {
  await fc.assert(
    fc.asyncProperty(session, async ([page, type, mode, hasOpenBills, isAutomatic, steps]) => {
      const played = new Session(page, type, mode, hasOpenBills, isAutomatic);
      await played.start();
      for (const each of steps) await played.step(...each);
      await played.end();
      expect(played.broken).toEqual([]);
    }),
    { numRuns: 300, seed: 1, ...(JSON.parse(process.env.PLAY ?? '{}') as object) },
  );
});
