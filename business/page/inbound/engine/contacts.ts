import { checkSecretNotGsPhone, checkSimpleLastPhone, checkSimpleMobilePhone } from '@/app/format/phones';
import { noticeWaysOf } from '@/business/components/inboundForm/noticeWays';
import { recipientStatus } from '@/business/domain/codes';
import { customerTypeEnum, type Contact } from '@/business/domain/contactBook/contactBook';
import { fittingPhone } from '@/business/domain/contactBook/query';
import type { InboundEngine } from './InboundEngine';
import { noContacts, noParcel, noRecipient, type InboundState } from './state';
import { nameOf } from './typed';

const recipients = { customerType: Number(customerTypeEnum.sender) };

/** What the station's contact book says about a parcel's recipient. */
export class Contacts {
  /** The name that a parcel's recipient got on the contact's page. It goes with the phone. */
  private named?: { mailNo: string; phone?: string; name: Pick<Contact, 'recipientName'> };

  constructor(private readonly engine: InboundEngine) {}

  keepName({ recipientMobile: phone, recipientName = '' }: Partial<Contact>) {
    this.named = { mailNo: this.engine.state.barcode, phone, name: { recipientName } };
  }

  changeNoticeStatus() {
    const { state, switches } = this.engine;
    const ways = noticeWaysOf(state.oldUser);
    if (ways && (switches.knowsSelfContact || !ways.showSelf)) this.engine.set(ways);
  }

  /** The recipient on the form as before any look-up; a typed name stays. */
  get forgotten(): Partial<InboundState> {
    return { ...noRecipient, inputName: nameOf(this.engine.state), earlierPhone: '' };
  }

  /** An earlier parcel's contact goes with its phone. */
  forgottenWith({ inputPhone }: Partial<InboundState>) {
    const { earlierPhone } = this.engine.state;
    return earlierPhone && inputPhone !== undefined && inputPhone !== earlierPhone ? this.forgotten : {};
  }

  private phoneOf(mailNo: string) {
    return this.engine.parcelOf(mailNo)?.inputPhone;
  }

  /** The phone on the form wasn't looked up, since no answer led to that. */
  get isDue() {
    const { barcode, inputPhone, userStatus } = this.engine.state;
    return barcode !== '' && checkSimpleMobilePhone(inputPhone) && !userStatus;
  }

  /** Looks the parcel's phone up: red and black list, name, label. */
  async checkPhoneUser(mailNo = this.engine.state.barcode) {
    const { services, switches } = this.engine;
    const phone = this.phoneOf(mailNo);
    if (phone === undefined) return;
    if (!checkSimpleMobilePhone(phone)) {
      const isMasked = phone.includes('****');
      const isSilent = phone ? isMasked && !switches.checksPhones : switches.checksPhones !== 'all';
      if (!isSilent) services.tell.center('输入的手机号不正确');
      return;
    }
    const found = await services.contacts.getPhoneUser(phone);
    const isNamed = this.named?.mailNo === mailNo && this.named.phone === phone;
    const contact: Partial<Contact> = { ...found, ...(isNamed && this.named?.name) };
    if (this.phoneOf(mailNo) !== phone) return; // another number by now
    if (contact.status === recipientStatus.black) {
      services.voice.say('黑名单客户');
      return this.engine.form.takeOut(mailNo);
    }
    if (contact.status === recipientStatus.red) this.askAboutRedList(mailNo);
    if (this.engine.placeOf(mailNo) === 'form') this.fillForm(mailNo, phone, contact);
    else if (contact.recipientMobile) this.fillRow(mailNo, contact);
    if (!contact.recipientMobile) services.voice.say('新用户请核对');
    else this.saveByItself(contact);
  }

  private fillForm(mailNo: string, phone: string, contact: Partial<Contact>) {
    const { numbers, switches } = this.engine;
    const autoNumber = numbers.numberOf(mailNo, phone);
    const { recipientMobile, recipientName = '', recipientLabel = '', status } = contact;
    const inputName = nameOf(this.engine.state, recipientName);
    if (!recipientMobile) {
      return this.engine.set({ ...noRecipient, inputName, autoNumber, userStatus: 'new' });
    }
    this.engine.set({
      autoNumber,
      inputPhone: recipientMobile,
      sevenPhone: recipientMobile.slice(0, 7),
      lastPhone: recipientMobile.slice(7),
      inputName,
      userStatus: String(status ?? ''),
      oldUser: contact,
      ...(switches.keepsRecipientLabel && { recipientLabel }),
    });
    this.changeNoticeStatus();
  }

  private fillRow(mailNo: string, { recipientName = '', recipientLabel = '', status }: Partial<Contact>) {
    this.engine.batch.change(mailNo, {
      inputName: nameOf(this.engine.batch.find(mailNo), recipientName),
      ...(this.engine.switches.keepsRecipientLabel && { recipientLabel }),
      ...(status === recipientStatus.red && { status: String(status) }),
    });
  }

  private askAboutRedList(mailNo: string) {
    const { engine } = this;
    const pauses = engine.switches.pausesForRedList && engine.placeOf(mailNo) === 'form';
    if (pauses) engine.stopScan = true;
    engine.services.voice.say('红名单客户');
    const answer = (act?: () => void) => () => {
      if (pauses) engine.resumeScans();
      // A system alert can't be closed: it may have outlasted its question.
      if (engine.questions.isOpen('redList', mailNo)) engine.questions.answer({}, act);
    };
    const remove = () => {
      if (engine.switches.keepsNumberOfRedListed && engine.placeOf(mailNo) === 'form')
        engine.set({ ...noParcel, autoNumber: engine.numbers.countedFor() });
      else engine.form.takeOut(mailNo);
    };
    engine.questions.ask({
      kind: 'redList',
      mailNo,
      open: () =>
        engine.services.alert('', ['红名单客户', engine.state.askedRow].filter(Boolean).join('\n'), [
          { text: '剔除', onPress: answer(remove) },
          { text: '继续入库', onPress: answer() },
        ]),
    });
  }

  /** A complete scan of a known recipient needs no press. */
  private saveByItself({ status }: Partial<Contact>) {
    if (status !== recipientStatus.red) this.engine.saving.saveByItself();
  }

  // Finding a contact by a part of the phone

  closeOffer = () => {
    if (this.engine.state.showCommonContactList) this.engine.set(noContacts);
  };

  /** Offers the contacts whose phone ends with four typed digits. */
  async offerByLastDigits(queryText: string) {
    if (!checkSimpleLastPhone(queryText)) return this.closeOffer();
    const { services, station, switches } = this.engine;
    const found = await services.contacts.find({
      userId: station.userId,
      recipientMobile: fittingPhone(queryText),
      ...(!switches.searchesAllContacts && recipients),
    });
    if (this.engine.state.inputPhone === queryText) this.offer(found);
  }

  private offer(customerList: Contact[]) {
    this.engine.set({ customerList, showCommonContactList: customerList.length > 0 });
  }

  /** Unless the express company gives the whole phone, the one that was completed may be another's. */
  private async leaveGuessToOperator(mailNo: string) {
    const isGiven = await this.engine.phones.isGivenWhole(mailNo);
    if (!isGiven && this.engine.placeOf(mailNo) === 'form') this.engine.saving.needsPress();
  }

  /** Completes a masked phone when exactly one contact fits; offers them when there are more. Tells whether one did. */
  async completeMasked(mailNo: string, queryText: string) {
    if (!checkSecretNotGsPhone(queryText)) return false;
    const { engine } = this;
    const { services, station } = engine;
    const found = await services.contacts.find({
      userId: station.userId,
      recipientMobile: fittingPhone(queryText),
      ...recipients,
    });
    const [contact, another] = found;
    if (!contact || !engine.placeOf(mailNo)) return false;
    if (another) {
      if (engine.placeOf(mailNo) === 'form') this.offer(found);
      return false;
    }
    services.voice.say('匹配的联系人');
    void engine.start(engine.phones.lookUp(mailNo, contact.recipientMobile), mailNo);
    void engine.start(this.leaveGuessToOperator(mailNo), mailNo);
    return true;
  }
}
