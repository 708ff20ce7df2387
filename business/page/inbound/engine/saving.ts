import { checkSimpleMobilePhone } from '@/app/format/phones';
import type { PacketInfo, SavedPacket } from '@/business/domain/types/parcel';
import type { InboundEngine } from './InboundEngine';
import { formatPacketData, phoneOf } from './packet';

/** Saves the single parcel on the form; then come its label, its photo and the next parcel. */
export class Saving {
  isSaving = false;
  /** A warning or a guessed phone: the parcel isn't saved without a press. */
  private commonErrorModal = false;
  /** Saves that run, or wait for their parcel's checks. */
  private readonly running = new Set<Promise<void>>();

  constructor(private readonly engine: InboundEngine) {}

  needsPress() {
    this.commonErrorModal = true;
  }

  mayGoOn() {
    this.commonErrorModal = false;
  }

  /** "连扫自动入库" */
  setAutoPacket = (autoPacket: boolean) => {
    this.engine.set({ autoPacket });
    void this.engine.services.storage.write('bargunAutoInput', String(autoPacket)).catch(() => {}); // chosen again next time
  };

  /** After a complete scan, where the operator has chosen so. */
  saveByItself() {
    if (this.isAutomatic) void this.track(this.saveWhenChecked(this.engine.state.barcode));
  }

  get isAutomatic() {
    return Boolean(this.engine.switches.savesByItself) && this.engine.state.autoPacket;
  }

  private track(save: Promise<void>) {
    this.running.add(save);
    return save.finally(() => this.running.delete(save));
  }

  /** Settles when the checks of the parcel on the form have ended, and so has the save that follows them. */
  async ended() {
    await this.engine.checksEnded();
    while (this.running.size) await Promise.all(this.running);
  }

  private async saveWhenChecked(mailNo: string) {
    await this.engine.checksEnded();
    if (!this.commonErrorModal && this.engine.state.barcode === mailNo) await this.savePacket();
  }

  /** One at a time: a second press, another scan or an automatic save counts only when this one is through. */
  savePacket = () => this.track(this.submit());

  private async submit() {
    if (this.isSaving) return;
    this.isSaving = true;
    this.engine.set({ isSubmitting: true });
    try {
      const { barcode } = this.engine.state;
      this.engine.form.finishTyping();
      const isNumbered = this.engine.numbers.known();
      await this.engine.checksAnswered();
      if ((await isNumbered) && this.engine.state.barcode === barcode) await this.save();
    } catch {
      // the parcel stays on the form, and the user has been told why
    } finally {
      this.isSaving = false;
      this.engine.set({ isSubmitting: false });
    }
  }

  private async save() {
    const { engine } = this;
    const { services, switches, photo, station } = engine;
    const refusal = this.missing();
    if (refusal) return services.tell.center(refusal);
    if (!(await engine.bills.getUnsettledParcelAccountNumByPutinStoragePosterId()) || this.missing()) return;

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
    const result = await services.server.savePacket(request);
    // A bare list names the refused parcels, as it does for a batch.
    const reply: SavedPacket = Array.isArray(result) ? { lstParcelReturn: result } : (result ?? {});
    photo.markHandled();
    const refused = reply.lstParcelReturn?.[0];
    if (refused) return this.refuse(String(refused.repeatType) === '1' ? '运单号重复' : '包裹编号重复');
    this.finish(packet, reply);
  }

  private missing() {
    const { state, switches } = this.engine;
    if (state.selectCompany.companyId === undefined) return '请选择快递品牌';
    if (switches.refusesBlackList && state.userStatus === '-1') return `黑名单用户[${state.inputPhone}]禁止入库`;
    const isFilled = state.autoNumber && phoneOf(state, switches) && state.barcode;
    return switches.checksEmptyFields && !isFilled ? '信息填写不完整' : undefined;
  }

  private refuse(reason: string) {
    const { services, switches } = this.engine;
    services.tell.center(reason);
    if (switches.speaksRefusal) services.voice.say(reason);
  }

  private finish(packet: PacketInfo, { parcelId }: SavedPacket) {
    const { services, switches, photo, station, state, form } = this.engine;
    const path = photo.release(packet.mailNo, state.scannedMailNo);
    const hasPhoto =
      path && switches.hasLabelPhotos && station.photoInputGoodsSettingData.photoInput && Number.isInteger(parcelId);
    const upload = () => hasPhoto && void photo.uploadPicToServer(path, packet.mailNo, parcelId!).catch(() => {}); // the parcel is stored
    const hidesLetter = station.rkSettingData.noShowCharacter;
    const print = () =>
      void services
        .need('labels')
        .then(() => services.printLabelCmd(packet, { barcode: switches.printsBarcode ? packet.mailNo : '', hidesLetter }));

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
