import { isEqual } from 'es-toolkit/predicate';
import { formatArray } from '@/app/format/json';
import { passOnFault } from '@/app/hooks/failures';
import * as names from '@/business/domain/sendOrder/sendApi';
import type { ParsedContact, SendCourier } from '@/business/domain/types/sendOperations';
import type { Contact } from '@/business/domain/contactBook/contactBook';
import type { Id } from '@/business/domain/types/ids';
import { StateHolder } from '@/common/base/StateHolder';
import { Toast } from '@/common/base/toast';
import { pressTime } from '../amounts';
import { FreightPrice, type PriceRequest } from '../FreightPrice';
import { keepPlaced } from '../placedOrders';
import type { SendService } from '../useSendService';
import {
  fieldsOfOrder,
  goodsFields,
  goodsTypeCode,
  judgeFinalData,
  requestOf,
  usualGoods,
  type Goods,
  type GoodsField,
  type OrderFields,
} from './orderFields';
import { OrderPlacing } from './OrderPlacing';
import { contactPerson, nobody, parsedPerson, partyOf, type Party, type PartyBook, type PersonData } from './parties';
import { SmartEntry } from './SmartEntry';
import { Suggestions } from './Suggestions';

export interface OrderFormParams {
  /** Edits the order `orderId`, or fills a new one from it. */
  originFrom?: 'otherModify' | 'otherCreate';
  orderId?: Id;
  /** The order begins with an empty form, and so does each after it. */
  needResetData?: boolean;
  dataSource?: { senderData?: Partial<PersonData>; receiverData?: Partial<PersonData>; expressInfo?: Partial<Goods> };
}

export interface OrderFormServices {
  send: SendService;
  book: PartyBook;
  /** The station's region, where senders usually live. */
  home: Pick<PersonData, 'province' | 'city' | 'area'>;
  isNeedRealName: () => boolean;
}

export interface OrderFormState extends OrderFields {
  /** What was last put into the parties' fields other than by typing. */
  filled: Record<Party, Partial<PersonData>>;
  selectCompanyList: SendCourier[];
  /** The goods fields that have the focus, each with its text once it has been typed in. */
  drafts: Partial<Record<GoodsField, string>>;
  sendId: Id;
  /** The sender's street was just picked on the map. */
  addressFlag: boolean;
}

const firstState = ({ home }: OrderFormServices, given: OrderFormParams['dataSource'] = {}): OrderFormState => ({
  senderData: { ...nobody, ...home, ...given.senderData },
  receiverData: { ...nobody, ...given.receiverData },
  filled: { sender: given.senderData ?? {}, receiver: given.receiverData ?? {} },
  expressInfo: { ...usualGoods, ...given.expressInfo },
  selectCompanyList: [],
  selectCompany: undefined,
  isUseStationName: false,
  isShowAuthentication: false,
  realName: '',
  idCard: '',
  drafts: {},
  sendId: '',
  addressFlag: false,
});

/** The order that is entered at the counter. */
export class OrderForm extends StateHolder<OrderFormState> {
  readonly suggestions: Suggestions;
  readonly smartEntries: Record<Party, SmartEntry> = { sender: new SmartEntry(), receiver: new SmartEntry() };
  /** The last phone given to the real-name check, and the one whose answer the form shows. */
  private sendMobile = '';
  private answeredMobile?: string;
  /** Of checks that overlap, only the newest counts. */
  private checkTurn = 0;
  private refusedAt = -Infinity;
  private isOnTop = false;
  /** Whether the order at hand began with a reset; undefined until one begins, and once it is submitted. */
  private isReset?: boolean;
  /** Whether its order is still to be loaded. */
  private needsOrder = () => true;
  private readonly price: FreightPrice;
  private readonly placing: OrderPlacing;

  constructor(
    private readonly services: OrderFormServices,
    private params: OrderFormParams,
  ) {
    super(firstState(services, params.dataSource));
    this.suggestions = new Suggestions(services.book);
    this.price = new FreightPrice(services.send, agencyPrice => this.changeGoods({ agencyPrice }));
    this.placing = new OrderPlacing(services.send, () => !this.isOnTop);
  }

  /** Each time the page is on top. Until the order is submitted, that only loads what is still missing. */
  async appear(needResetData = false) {
    this.isOnTop = true;
    if (this.isReset !== needResetData) this.begin(needResetData);
    const { originFrom, orderId } = this.params;
    const loading = originFrom && orderId && this.needsOrder() ? this.loadOrder(orderId) : undefined;
    await Promise.all([loading, this.openCouriers()]).catch(passOnFault);
  }

  /** A submit that still waits for an answer sends nothing then. */
  disappear() {
    this.isOnTop = false;
  }

  // The parties

  /** A change made by hand. */
  editPerson(party: Party, changes: Partial<PersonData>) {
    const before = this.person(party);
    this.changePerson(party, changes);
    this.suggestions.follow(party, before, this.person(party));
    if (party === 'receiver' && changes.city) this.askPriceWhenKnown();
  }

  putPerson(party: Party, changes: Partial<PersonData>) {
    const { filled } = this.state;
    this.set({ filled: { ...filled, [party]: { ...filled[party], ...changes } } });
    this.changePerson(party, changes);
  }

  takeLocation(address: string) {
    this.putPerson('sender', { address });
    this.set({ addressFlag: true });
  }

  /** Fills the sender's street, unless a street or another region is entered before it has been found. */
  async prefillAddress(find: () => Promise<string | undefined>) {
    const placeOf = ({ province, city, area, address }: PersonData) => [province, city, area, address].join('\n');
    const before = placeOf(this.state.senderData);
    const address = await find();
    if (address !== undefined && placeOf(this.state.senderData) === before) this.putPerson('sender', { address });
  }

  /** From a typed or spoken text. One that was changed since it was sent waits for another press. */
  takeParsedText(party: Party, text: string, parsed: ParsedContact) {
    const entry = this.smartEntries[party];
    if (entry.state.parseInfo !== text) return;
    this.takeRecognised(party, parsed);
    entry.end();
  }

  /** From a text or a photo. */
  takeRecognised(party: Party, parsed: ParsedContact) {
    this.choosePerson(party, parsedPerson(parsed));
    if (parsed.note) this.changeGoods({ remark: String(parsed.note) });
    const phone = parsed.phone || parsed.mobile;
    if (party === 'receiver') this.askPrice();
    else if (phone) this.certifyInfo(phone);
  }

  /** From the clipboard. */
  setOrderInfo(party: Party, person: PersonData) {
    this.choosePerson(party, person);
    if (party === 'sender') this.certifyInfo(person.phone);
    else if (this.state.senderData.phone) this.askPrice();
  }

  commonContactOnPress(contact: Contact) {
    const hadPhone = this.state.senderData.phone !== '';
    const party = partyOf(contact);
    this.choosePerson(party, contactPerson(contact));
    if (party === 'sender' && !this.sendMobile) this.certifyInfo(contact.recipientMobile);
    else if (hadPhone) this.askPriceWhenKnown();
  }

  // Goods and courier

  chooseGoodsType(type: string) {
    this.changeGoods({ type, orderType: goodsTypeCode(type) });
  }

  /** Without a text the field has only got the focus. */
  typeGoods(field: GoodsField, text?: string) {
    this.refusedAt = -Infinity;
    this.set({ drafts: { ...this.state.drafts, [field]: text } });
  }

  leaveGoods(field: GoodsField) {
    if (!(field in this.state.drafts)) return; // a submit has taken it
    const { [field]: typed, ...drafts } = this.state.drafts;
    const value = goodsFields[field].read(typed ?? this.state.expressInfo[field]);
    this.set({ drafts });
    if (value === undefined) {
      this.refusedAt = Date.now();
      return Toast.showShortCenter(goodsFields[field].refusal);
    }
    this.changeGoods({ [field]: value });
    if (field === 'weight') this.askPriceWhenKnown();
    if (field === 'agencyPrice' && typed !== undefined) this.price.settle(this.priceRequest());
  }

  /** Asks again while there is none: the station may have opened its first one since. */
  async openCouriers() {
    if (!this.state.selectCompanyList.length) await this.loadCouriers();
    return this.state.selectCompanyList;
  }

  chooseCourier(selectCompany: SendCourier) {
    this.set({ selectCompany });
    this.askPriceWhenKnown();
  }

  // The real name

  certifyInfo(phone: string) {
    this.sendMobile = phone;
    if (this.needsRealName()) this.verify(phone).catch(passOnFault);
    this.askPriceWhenKnown();
  }

  setUseStationName(isUseStationName: boolean) {
    this.checkTurn++;
    this.answeredMobile = undefined;
    this.set({ isUseStationName, isShowAuthentication: false });
    if (!isUseStationName && this.sendMobile) this.certifyInfo(this.sendMobile);
  }

  typeRealName = (changes: Partial<Pick<OrderFields, 'realName' | 'idCard'>>) => this.set(changes);

  // Sending

  /** The request, once all is taken, answered and checked; undefined when the user has been told what is missing. */
  async finalRequest(onRealNameMissing?: () => void) {
    for (const field of Object.keys(this.state.drafts) as GoodsField[]) this.leaveGoods(field);
    if (Date.now() - this.refusedAt < pressTime) return undefined;
    const refusal = judgeFinalData({
      ...this.state,
      ...(this.smartEntries.sender.hidesParty() && { senderData: nobody }),
      ...(this.smartEntries.receiver.hidesParty() && { receiverData: nobody }),
    });
    if (refusal) return void Toast.showShortCenter(refusal);
    const { phone } = this.state.senderData;
    const isUnchecked = this.needsRealName() && this.answeredMobile !== phone;
    const [isPriced] = await Promise.all([
      this.price.isSettled(this.priceRequest()),
      isUnchecked && this.verify(phone, { insists: true }),
    ]);
    if (!isPriced || !this.isOnTop) return undefined;
    const { isShowAuthentication, realName, idCard } = this.state;
    if (!isShowAuthentication || (realName.trim() && idCard.trim())) return requestOf(this.state);
    Toast.showShortCenter('实名信息不完整');
    onRealNameMissing?.();
  }

  /** Returns the order's id, or nothing when the page was left before the order could be sent. */
  async save(request: ReturnType<typeof requestOf>) {
    const { send, book } = this.services;
    if (this.isEdit()) {
      const { sendId } = this.state;
      await send(names.modifySendActionName, { ...request, sendId });
      Toast.showShortCenter('修改成功～');
      await this.updateCustomer(sendId);
      this.isReset = undefined;
      return sendId;
    }
    book.keepReceiver(this.state.receiverData).catch(passOnFault);
    const sendId = await this.placing.place(request);
    if (sendId === undefined) return undefined;
    this.isReset = undefined;
    this.set({ sendId });
    this.updateCustomer(sendId).catch(passOnFault);
    return sendId;
  }

  private begin(needResetData: boolean) {
    this.isReset = needResetData;
    this.needsOrder = () => true;
    this.price.settle(); // what was typed for the order before isn't this one's
    if (!needResetData) return this.set({ selectCompanyList: [], selectCompany: undefined });
    this.params = {}; // the order that was edited or copied is done with
    this.forgetAnswers();
    this.sendMobile = '';
    this.set(firstState(this.services));
  }

  private isEdit = () => this.params.originFrom === 'otherModify';

  private person = (party: Party) => (party === 'sender' ? this.state.senderData : this.state.receiverData);

  private choosePerson(party: Party, person: PersonData) {
    this.putPerson(party, person);
    this.smartEntries[party].outdate();
  }

  private changePerson(party: Party, changes: Partial<PersonData>) {
    const person = { ...this.person(party), ...changes };
    if (party === 'receiver') return this.set({ receiverData: person });
    const isOther = person.phone !== this.state.senderData.phone;
    this.set({ senderData: person, addressFlag: false, ...(isOther && { realName: '', idCard: '' }) });
  }

  private changeGoods = (changes: Partial<Goods>) =>
    this.set({ expressInfo: { ...this.state.expressInfo, ...changes } });

  private needsRealName = () => !this.state.isUseStationName && this.services.isNeedRealName();

  private forgetAnswers() {
    this.price.settle();
    this.checkTurn++;
    this.answeredMobile = undefined;
  }

  private async loadOrder(id: Id) {
    this.needsOrder = () => false;
    this.set({ sendId: id });
    keepPlaced([id]);
    const asked = this.services.send(names.queryAppSendDetailActionName, { id });
    const order = await asked.catch((failure: unknown) => {
      const before = requestOf(this.state);
      // It may not replace what is typed without it; a street picked on the map stays in any case.
      this.needsOrder = () => {
        const now = requestOf(this.state);
        if (this.state.addressFlag) now.sendDetailPlace = before.sendDetailPlace;
        return isEqual(now, before);
      };
      throw failure;
    });
    if (!order) return;
    const { senderData, receiverData, ...fields } = fieldsOfOrder(order, { isForNewOrder: !this.isEdit() });
    const { addressFlag, senderData: held } = this.state;
    this.forgetAnswers();
    this.putPerson('sender', { ...senderData, ...(addressFlag && { address: held.address }) });
    this.putPerson('receiver', receiverData);
    this.set({ ...fields, addressFlag, isShowAuthentication: false });
    this.price.settle(this.priceRequest());
  }

  private async loadCouriers() {
    const selectCompanyList = formatArray(await this.services.send(names.companyListActionName));
    this.set({ selectCompanyList });
    const [first] = selectCompanyList;
    if (first && !this.params.originFrom && !this.state.selectCompany) this.chooseCourier(first);
  }

  /** A submit `insists` on its own answer: it must not go on without one because a field was left meanwhile. */
  private async verify(mobile: string, { insists = false } = {}) {
    const turn = ++this.checkTurn;
    const reply = await this.services.send(names.verifyRealNameByPhoneActionName, { mobile });
    if (turn !== this.checkTurn && !insists) return;
    this.answeredMobile = mobile;
    this.set({ isShowAuthentication: reply?.isPass === 0 });
  }

  private priceRequest = (): PriceRequest => ({
    expressId: this.state.selectCompany?.companyId ?? '',
    receiveCityName: this.state.receiverData.city,
    sendPhone: this.state.senderData.phone,
    weight: this.state.expressInfo.weight,
    ...(this.isEdit() && { sendId: this.state.sendId }),
  });

  private askPrice = () => this.price.follow(this.priceRequest());

  private askPriceWhenKnown() {
    const { receiverData, senderData, selectCompany } = this.state;
    if (receiverData.city && senderData.phone && selectCompany) this.askPrice();
  }

  /** A refusal is no toast and stores nothing. */
  private async updateCustomer(sendId: Id) {
    const customer = await this.services.send(names.updateCustomerActionName, {
      sendId,
      _options: { shouldHandleError: false },
    });
    if (customer?.recipientMobile)
      this.services.book.keepSender(contactPerson(customer), customer.id ?? '').catch(passOnFault);
  }
}
