import { checkSimpleLastPhone, checkSimpleMobilePhone } from '@/app/format/phones';
import { simpleCheckWayBillNo } from '@/app/format/validators';
import { RunningWork } from '@/common/base/RunningWork';
import { contactOnForm } from '@/business/components/inboundForm/noticeWays';
import type { Contact } from '@/business/domain/contactBook/contactBook';
import { isUsablePhone } from './batch';
import type { InboundEngine } from './InboundEngine';
import { noCompany, noContacts, noParcel } from './state';
import { isTyped } from './typed';

/** In milliseconds. */
const pauseInTyping = 1000;

/** The parcel on the form: what the operator types, and how it leaves. */
export class Form {
  /** What was typed into a field that hasn't been left since. */
  private typedWaybill?: string;
  private typedPhone?: string;
  /** Of the waybill before its correction; 0 when it is typed anew. */
  private lengthBefore = 0;
  /** Only the operator knows where a number ends. */
  readonly typing = new RunningWork();
  /** Nothing more is typed. */
  endTyping = () => {};

  constructor(private readonly engine: InboundEngine) {}

  /** An emptied field lets scans and the next prompt through. */
  private resume() {
    this.engine.stopScan = false;
    this.engine.services.voice.interrupt();
  }

  /** What is chosen in an open picker is meant for the parcel that is on the form. */
  private get isPickedFor() {
    const { barcode, pickerNumberModal, pickerCompanyModal, pickerCourierModal } = this.engine.state;
    return barcode !== '' && (pickerNumberModal || pickerCompanyModal || pickerCourierModal);
  }

  /** Settles when no picker is open for the parcel. */
  async picked() {
    if (!this.isPickedFor) return;
    await new Promise<void>(resolve => {
      const unsubscribe = this.engine.subscribe(() => {
        if (this.isPickedFor) return;
        unsubscribe();
        resolve();
      });
    });
  }

  /**
   * The next label may follow: nothing is being chosen for the parcel, and none that came into view by chance cuts a number
   * in two. At a terminal each is read on purpose.
   */
  get isAtRest() {
    return !this.isPickedFor && (this.typing.isOver || !this.engine.switches.camera);
  }

  async atRest() {
    while (!this.isAtRest) {
      await this.picked();
      if (this.engine.switches.camera) await this.typing.ended();
    }
  }

  awaitMore() {
    this.endTyping();
    const pause = new Promise<void>(resolve => {
      this.endTyping = resolve;
      setTimeout(resolve, pauseInTyping);
    });
    void this.typing.track(pause);
  }

  /**
   * A blank that was pasted along, or a slip of the finger, would make it none, and in a keyboard's small letters it would
   * pass for another than its label's. Scanned texts stay as they are.
   */
  typeWaybill = (text: string) => this.changeWaybill(text.replace(/[^a-zA-Z0-9-]/g, '').toUpperCase());

  private changeWaybill(barcode: string) {
    if (!barcode) this.resume();
    if (!simpleCheckWayBillNo(this.engine.state.barcode)) this.engine.numbers.beginAnew();
    if (!this.isTypingWaybill) this.lengthBefore = this.engine.state.barcode.length;
    this.typedWaybill = barcode;
    if (!this.lengthBefore) this.awaitMore();
    const { inputPhone: earlierPhone } = this.engine.state;
    this.engine.setNow({
      ...(!earlierPhone && this.engine.contacts.forgotten),
      barcode,
      wayBillType: '0',
      newScanPhone: '',
      earlierPhone,
      ...(!barcode && { unsaved: '' }),
    });
  }

  leaveWaybill = () => {
    const { barcode } = this.engine.state;
    this.typedWaybill = undefined;
    this.endTyping();
    if (barcode) void this.engine.companies.recogniseAndFollow(barcode);
  };

  /** A whole waybill that was spoken, or read on another page. */
  enterWaybill = (barcode: string) => {
    const { saving, intake, batch, state } = this.engine;
    // It isn't cleared with the parcel that is being saved.
    if (saving.isSaving) return void saving.ended().then(() => this.enterWaybill(barcode));
    const isOther = simpleCheckWayBillNo(state.barcode) && state.barcode !== barcode;
    if (batch.find(barcode) || (isOther && (state.inputPhone || state.unsaved))) return intake.takeEntered(barcode);
    this.changeWaybill(barcode);
    this.leaveWaybill();
  };

  typePhone = (inputPhone: string) => {
    const { services, switches, contacts } = this.engine;
    if (!inputPhone) {
      this.resume();
      if (switches.camera === 'frame') services.camera.forgetPhone();
    }
    this.typedPhone = inputPhone;
    this.engine.setNow({ inputPhone, newScanPhone: '', typed: { ...this.engine.state.typed, inputPhone } });
    void this.engine.start(contacts.offerByLastDigits(inputPhone));
  };

  leavePhone = () => {
    this.typedPhone = undefined;
    this.engine.contacts.closeOffer();
    void this.engine.start(this.engine.contacts.checkPhoneUser());
  };

  get isTypingWaybill() {
    return Boolean(this.typedWaybill) && this.typedWaybill === this.engine.state.barcode;
  }

  /** The operator is at the waybill, and a part of it is missing. */
  get isWaybillUnfinished() {
    const { barcode } = this.engine.state;
    return this.isTypingWaybill && (!simpleCheckWayBillNo(barcode) || barcode.length < this.lengthBefore);
  }

  /** The same, or the waybill is typed anew: only the operator knows where it ends. */
  get mayWaybillGrow() {
    return this.isWaybillUnfinished || (this.isTypingWaybill && !this.lengthBefore);
  }

  /** The phone isn't whole yet, and the operator is at it. */
  get isPhoneUnfinished() {
    const { state } = this.engine;
    return isTyped(state, 'inputPhone') && !isUsablePhone(state.inputPhone);
  }

  get isTypingPhone() {
    return Boolean(this.typedPhone) && this.typedPhone === this.engine.state.inputPhone;
  }

  /** A field keeps the focus while buttons are pressed and labels are read: its parcel mustn't go on unchecked. */
  finishTyping() {
    const { typedWaybill, isWaybillUnfinished } = this;
    this.endTyping();
    if (this.isTypingWaybill) this.leaveWaybill();
    if (isWaybillUnfinished) this.typedWaybill = typedWaybill; // its missing part may follow
    if (this.isTypingPhone && checkSimpleMobilePhone(this.engine.state.inputPhone)) this.leavePhone();
  }

  typeName = (inputName: string) => this.engine.setNow({ inputName, typed: { ...this.engine.state.typed, inputName } });

  typeLightCode = (qjcode: string) => this.engine.setNow({ qjcode });

  /** Clears the form; `advance` counts its number as used. The rows of a batch stay. */
  resetData(advance = false) {
    const { state, services, switches, numbers, labels, saving, isSingle } = this.engine;
    if (isSingle && switches.camera) services.camera.clearForm(state.barcode, state.inputPhone);
    labels.forget();
    saving.mayGoOn();
    this.endTyping();
    this.resume();
    this.engine.set({
      ...noParcel,
      ...noContacts,
      autoNumber: advance ? numbers.use() : numbers.unused,
      ...(switches.clearsCompany && noCompany),
    });
  }

  /** "重置": the photo taken for the parcel goes too. */
  reset = () => {
    if (this.engine.saving.isSaving) return;
    void this.engine.photo.deletePic().catch(() => {}); // only a file is left behind
    this.startAfresh();
  };

  /** The parcel may be read again at once. */
  startAfresh() {
    const { scannedMailNo } = this.engine.state;
    this.resetData();
    this.engine.labels.readAgain(scannedMailNo);
  }

  /** Takes a parcel out that may not come in, wherever it stands by now. A form without a phone stays. */
  takeOut(mailNo: string) {
    const { engine } = this;
    const place = engine.placeOf(mailNo);
    if (place === 'form' && engine.switches.removesByReset) return this.resetData();
    if (place === 'form') {
      if (!engine.state.inputPhone) return;
      engine.set({ ...noParcel, ...noContacts, autoNumber: engine.numbers.unused });
      this.resume();
    }
    engine.batch.remove(mailNo);
  }

  openContact = () => {
    const { services, state, contacts } = this.engine;
    services.pushTo('CustomerDetailPage', {
      modifyInfo: contactOnForm(state.oldUser, state.inputPhone, state.inputName),
      callback: (contact?: Partial<Contact>) => {
        if (!contact || this.engine.state.barcode !== state.barcode) return;
        contacts.keepName(contact);
        this.takeContact(contact);
        void this.engine.start(contacts.checkPhoneUser());
      },
    });
  };

  /** A contact that was picked among those offered. */
  pickContact = (contact: Partial<Contact>) => {
    const { state, contacts } = this.engine;
    const isTyping = checkSimpleLastPhone(state.inputPhone); // leaving the field checks the phone
    this.takeContact(contact);
    if (isTyping) this.typedPhone = contact.recipientMobile;
    else void this.engine.start(contacts.checkPhoneUser());
  };

  private takeContact(oldUser: Partial<Contact>) {
    const { state, numbers, contacts } = this.engine;
    const { recipientName: inputName = '', recipientMobile: inputPhone = '' } = oldUser;
    this.engine.set({
      ...noContacts,
      inputName,
      inputPhone,
      typed: { ...state.typed, inputPhone },
      oldUser,
      autoNumber: numbers.numberOf(state.barcode, inputPhone),
    });
    contacts.changeNoticeStatus();
  }
}
