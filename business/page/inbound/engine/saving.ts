import { isEqual } from 'es-toolkit';
import { checkSimpleMobilePhone } from '@/app/format/phones';
import { simpleCheckWayBillNo } from '@/app/format/validators';
import { notingNoReply } from '@/app/hooks/failures';
import { RunningWork } from '@/common/base/RunningWork';
import { isSameCode } from '@/business/domain/pickupCode/storedCode';
import type { PacketInfo, SavedPacket } from '@/business/domain/types/parcel';
import type { InboundEngine } from './InboundEngine';
import { formatPacketData, phoneOf } from './packet';

type SaveRequest = ReturnType<typeof formatPacketData>;

/** The light's colour is drawn anew for each save. */
const withoutColor = ({ packetInfo, ...request }: SaveRequest) => ({
  ...request,
  packetInfo: packetInfo.map(packet => ({ ...packet, lightDeviceColor: '' })),
});

/** What the user was told of a failed request. */
const messageOf = ({ message, cause }: Error) => (cause instanceof Error ? cause.message : message);

/** Saves the single parcel on the form; then come its label, its photo and the next parcel. */
export class Saving {
  /** A warning or a guessed phone: the parcel isn't saved without a press. */
  private isPressNeeded = false;
  /** Saves that run, or wait for their parcel's checks. */
  private readonly running = new RunningWork();

  /** The operator is yet to hear how a save went. */
  isPressed = false;

  /** The last save that went without an answer: the station may hold the parcel. Over with the next parcel that is stored. */
  private unanswered?: SaveRequest;

  constructor(private readonly engine: InboundEngine) {}

  get isSaving() {
    return this.engine.isSingle && this.engine.state.isSubmitting;
  }

  needsPress() {
    this.isPressNeeded = true;
  }

  mayGoOn() {
    this.isPressNeeded = false;
  }

  /** "连扫自动入库" */
  setAutoPacket = (autoPacket: boolean) => {
    this.engine.set({ autoPacket });
    void this.engine.services.storage.write('bargunAutoInput', String(autoPacket)).catch(() => {}); // chosen again next time
  };

  /** After a complete scan, where the operator has chosen so. */
  saveByItself() {
    if (this.isAutomatic) void this.running.track(this.saveWhenChecked(this.engine.state.barcode));
  }

  /** The parcel waits for a press: because of a warning or a guessed phone, or since a save didn't store it. */
  private get isHeld() {
    return this.isPressNeeded || this.engine.state.unsaved !== '';
  }

  get isAutomatic() {
    return Boolean(this.engine.switches.savesByItself) && this.engine.state.autoPacket;
  }

  /** A look-up got lost on which the automatic save depends: nobody looks at the screen, so that the parcel must stay. */
  giveUp(mailNo: string, failure: Error) {
    if (this.isAutomatic && !this.isSaving && this.engine.state.barcode === mailNo)
      this.hold(messageOf(failure), false);
  }

  private hold(unsaved: string, isPressed: boolean) {
    const { engine } = this;
    engine.set({ unsaved });
    if (!isPressed) engine.services.voice.say('错误');
  }

  /** A label is read at a terminal only once: it must wait for a save that runs, or that comes by itself. */
  get holdsScans() {
    return !this.engine.switches.camera && (this.isAutomatic || !this.running.isOver);
  }

  /** Settles when the save under way has ended; one that comes by itself follows the checks. */
  async ended() {
    if (this.isAutomatic) await this.engine.checksEnded();
    await this.running.ended();
  }

  /** A single parcel makes no room for the next label, except at a terminal while "连扫自动入库" is off. */
  get keepsForm() {
    const { isSingle, switches, questions, state } = this.engine;
    if (!isSingle || !simpleCheckWayBillNo(state.barcode)) return false;
    // A label that was read twice asks about a repeat behind its own save.
    return !switches.savesByItself || (state.autoPacket && !questions.isAsked('repeat', state.barcode));
  }

  /** Why the parcel on the form isn't stored, when nothing runs for it any more. */
  get obstacle() {
    const { unsaved, userStatus, inputPhone, barcode } = this.engine.state;
    if (unsaved || !inputPhone) return unsaved || `单号：${barcode},请扫描手机号`;
    return this.missing() ?? (userStatus === 'new' ? '新用户请核对' : '您有保存后未提交入库的包裹，请及时提交入库?');
  }

  private async saveWhenChecked(mailNo: string) {
    await this.engine.checksEnded();
    await this.engine.form.picked();
    if (!this.isHeld && this.engine.placeOf(mailNo) === 'form') await this.submit(false);
  }

  /** "提交入库" */
  savePacket = async () => {
    if (this.isSaving) return;
    this.isPressed = true;
    const endHurry = this.engine.phones.hurry();
    await this.running.track(this.submit(true)).finally(endHurry);
    this.isPressed = false;
  };

  /**
   * One at a time: a second press, another scan or an automatic save counts only when this one is through. A parcel that
   * wasn't stored keeps its place, and the user has been told why.
   */
  private async submit(isPressed: boolean) {
    if (this.isSaving) return;
    const { engine } = this;
    engine.set({ isSubmitting: true });
    const { barcode } = engine.state;
    const unsaved = await this.saveChecked(barcode, isPressed).catch(messageOf);
    engine.set({ isSubmitting: false });
    if (unsaved && barcode && engine.state.barcode === barcode) this.hold(unsaved, isPressed);
  }

  /** Returns why the parcel wasn't stored. */
  private async saveChecked(barcode: string, isPressed: boolean) {
    const { engine } = this;
    engine.form.finishTyping();
    const isNumbered = engine.numbers.known();
    await engine.checksComplete(isPressed ? barcode : undefined);
    if (engine.contacts.isDue) {
      void engine.start(engine.contacts.checkPhoneUser());
      await engine.checksAnswered(barcode);
    }
    if (!(await isNumbered)) return '取件码不能为空';
    if (engine.placeOf(barcode) !== 'form') return;
    const refusal = this.tellMissing();
    if (refusal) return refusal;
    if (!(await engine.bills.mayComeIn())) return engine.bills.refusal;
    if (engine.placeOf(barcode) !== 'form') return;
    return this.tellMissing() ?? this.save(isPressed);
  }

  private async save(isPressed: boolean) {
    const { engine } = this;
    const { services, switches, photo, station } = engine;
    const { state, numbers } = engine;
    const request = formatPacketData(
      { state, settings: station.rkSettingData, title: numbers.frameCode, number: numbers.shown },
      switches,
    );
    const packet = request.packetInfo[0]!;
    if (checkSimpleMobilePhone(packet.recipientMobile)) {
      services.contacts.updateCustomerInfo({
        recipientName: packet.recipientName,
        recipientMobile: packet.recipientMobile,
      });
    }
    numbers.reserve();
    const result = await notingNoReply(services.server.savePacket(request), () => {
      this.unanswered = request;
      numbers.claim(state);
    }).catch((failure: unknown) => {
      numbers.giveBack();
      throw failure;
    });
    // A bare list names the refused parcels, as it does for a batch.
    const reply: SavedPacket = Array.isArray(result) ? { lstParcelReturn: result } : (result ?? {});
    photo.markHandled();
    const refused = reply.lstParcelReturn?.[0];
    if (!refused) return this.finish(packet, reply);
    const stored = await this.findStored(request);
    if (stored) return this.finish(packet, stored);
    numbers.giveBack();
    if (String(refused.repeatType) === '1') return this.refuse('运单号重复');
    this.hold(this.refuse('包裹编号重复'), isPressed); // at once: the free number may take its time
    await numbers.replaceTaken();
  }

  /** A parcel may be refused as a repeat of itself: its first save reached the station, only the answer was lost. */
  private async findStored(request: SaveRequest) {
    if (!this.unanswered || !isEqual(withoutColor(request), withoutColor(this.unanswered))) return;
    const packet = request.packetInfo[0]!;
    const inStock = await this.engine.services.server.getParcelInfoByMailNo(packet.mailNo);
    return isSameCode(inStock, packet) ? { parcelId: Number(inStock.parcelId) } : undefined;
  }

  private tellMissing() {
    const reason = this.missing();
    if (reason) this.engine.services.tell.center(reason);
    return reason;
  }

  private missing() {
    const { state, switches } = this.engine;
    if (state.selectCompany.companyId === undefined) return '请选择快递品牌';
    if (switches.refusesBlackList && state.userStatus === '-1') return `黑名单用户[${state.inputPhone}]禁止入库`;
    const isAddressed = phoneOf(state, switches) !== '' && state.barcode !== '';
    return state.autoNumber && (isAddressed || !switches.checksEmptyFields) ? undefined : '信息填写不完整';
  }

  private refuse(reason: string) {
    const { services, switches } = this.engine;
    services.tell.center(reason);
    if (switches.speaksRefusal) services.voice.say(reason);
    return reason;
  }

  private finish(packet: PacketInfo, { parcelId }: SavedPacket) {
    const { services, switches, photo, station, state, form } = this.engine;
    this.unanswered = undefined;
    const path = photo.release(packet.mailNo, state.scannedMailNo);
    const hasPhoto =
      path && switches.hasLabelPhotos && station.photoInputGoodsSettingData.photoInput && Number.isInteger(parcelId);
    const upload = () => hasPhoto && void photo.uploadPicToServer(path, packet.mailNo, parcelId!).catch(() => {}); // the parcel is stored
    const hidesLetter = station.rkSettingData.noShowCharacter;
    const print = () =>
      void services
        .need('labels')
        .then(() =>
          services.printLabelCmd(packet, { barcode: switches.printsBarcode ? packet.mailNo : '', hidesLetter }),
        );

    if (switches.afterSave === 'labelFirst') {
      print();
      upload();
      services.voice.sayAtOnce('入库成功');
      form.resetData(true);
    } else {
      upload();
      print();
      form.resetData(true);
      services.voice.say('入库成功');
    }
  }
}
