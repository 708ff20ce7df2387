import { formatArray } from '@/app/format/json';
import { passOnFault } from '@/app/hooks/failures';
import * as names from '@/app/request/sendGateway';
import type { ParsedContact, SendCourier } from '@/app/request/sendOperations';
import type { Contact } from '@/business/domain/contactBook/contactBook';
import type { Id } from '@/business/domain/types/ids';
import { StateHolder } from '@/common/base/StateHolder';
import { Toast } from '@/common/base/toast';
import { pressTime, freightOf } from '../amounts';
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
import { contactPerson, nobody, parsedPerson, partyOf, type Party, type PartyBook, type PersonData } from './parties';
import { Suggestions } from './Suggestions';

export interface OrderFormParams {
  /** Edits the order `orderId`, or fills a new one from it. */
  originFrom?: 'otherModify' | 'otherCreate';
  orderId?: Id;
  /** Each appearance empties the form. */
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
  /** The last phone given to the real-name check, and the one whose answer the form shows. */
  private sendMobile = '';
  private answeredMobile?: string;
  // Of requests that overlap, only the newest counts.
  private checkTurn = 0;
  private priceTurn = 0;
  private pricing?: Promise<void>;
  private refusedAt = -Infinity;

  constructor(
    private readonly services: OrderFormServices,
    private readonly params: OrderFormParams,
  ) {
    super(firstState(services, params.dataSource));
    this.suggestions = new Suggestions(services.book);
  }

  /** Each time the page is on top. */
  async appear(needResetData = false) {
    const { originFrom, orderId } = this.params;
    if (needResetData) {
      this.forgetAnswers();
      this.sendMobile = '';
      this.set(firstState(this.services));
    }
    const loading = originFrom && orderId && !needResetData ? this.loadOrder(orderId) : undefined;
    await Promise.all([loading, this.loadCouriers()]).catch(passOnFault);
  }

  // The parties

  /** A change made by hand. */
  editPerson(party: Party, changes: Partial<PersonData>) {
    const before = this.person(party);
    this.putPerson(party, changes);
    this.suggestions.follow(party, before, this.person(party));
    if (party === 'receiver' && changes.city) this.askPriceWhenKnown();
  }

  putPerson(party: Party, changes: Partial<PersonData>) {
    const person = { ...this.person(party), ...changes };
    if (party === 'receiver') return this.set({ receiverData: person });
    const isOther = person.phone !== this.state.senderData.phone;
    this.set({ senderData: person, addressFlag: false, ...(isOther && { realName: '', idCard: '' }) });
  }

  takeLocation(address: string) {
    this.putPerson('sender', { address });
    this.set({ addressFlag: true });
  }

  /** Fills the sender's street, unless one is entered before it has been found. */
  async prefillAddress(find: () => Promise<string | undefined>) {
    const before = this.state.senderData.address;
    const address = await find();
    if (address !== undefined && this.state.senderData.address === before) this.putPerson('sender', { address });
  }

  /** From a text, a photo or speech. */
  takeRecognised(party: Party, parsed: ParsedContact) {
    this.putPerson(party, parsedPerson(parsed));
    if (parsed.note) this.changeGoods({ remark: String(parsed.note) });
    const phone = parsed.phone || parsed.mobile;
    if (party === 'receiver') this.getOrderPrice();
    else if (phone) this.certifyInfo(phone);
  }

  /** From the clipboard. */
  setOrderInfo(party: Party, person: PersonData) {
    this.putPerson(party, person);
    if (party === 'sender') this.certifyInfo(person.phone);
    else if (this.state.senderData.phone) this.getOrderPrice();
  }

  commonContactOnPress(contact: Contact) {
    const hadPhone = this.state.senderData.phone !== '';
    const party = partyOf(contact);
    this.putPerson(party, contactPerson(contact));
    if (party === 'sender' && !this.sendMobile) this.certifyInfo(contact.recipientMobile);
    else if (hadPhone) this.askPriceWhenKnown();
  }

  // Goods and courier

  chooseGoodsType(type: string) {
    this.changeGoods({ type, orderType: goodsTypeCode(type) });
    this.askPriceWhenKnown();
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
    if (field !== 'agencyPrice') this.askPriceWhenKnown();
    else if (typed !== undefined) this.priceTurn++; // a price asked for earlier must not replace the typed one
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
    while (this.pricing) await this.pricing;
    const { phone } = this.state.senderData;
    let refusal: string = judgeFinalData(this.state);
    if (!refusal && this.needsRealName() && this.answeredMobile !== phone) await this.verify(phone, { insists: true });
    const { isShowAuthentication, realName, idCard } = this.state;
    if (!refusal && isShowAuthentication && !(realName.trim() && idCard.trim())) {
      refusal = '实名信息不完整';
      onRealNameMissing?.();
    }
    if (refusal) Toast.showShortCenter(refusal);
    return refusal ? undefined : requestOf(this.state);
  }

  /** Returns the order's id. */
  async save(request: ReturnType<typeof requestOf>) {
    const { send, book } = this.services;
    if (this.params.originFrom === 'otherModify') {
      const { sendId } = this.state;
      await send(names.modifySendActionName, { ...request, sendId });
      Toast.showShortCenter('修改成功～');
      await this.updateCustomer(sendId);
      return sendId;
    }
    book.keepReceiver(this.state.receiverData).catch(passOnFault);
    const { sendId = '' } = (await send(names.simpleSendActionName, request)) ?? {};
    this.set({ sendId });
    this.updateCustomer(sendId).catch(passOnFault);
    return sendId;
  }

  private person = (party: Party) => (party === 'sender' ? this.state.senderData : this.state.receiverData);

  private changeGoods = (changes: Partial<Goods>) =>
    this.set({ expressInfo: { ...this.state.expressInfo, ...changes } });

  private needsRealName = () => !this.state.isUseStationName && this.services.isNeedRealName();

  private forgetAnswers() {
    this.priceTurn++;
    this.checkTurn++;
    this.answeredMobile = undefined;
  }

  private async loadOrder(id: Id) {
    this.set({ sendId: id });
    const order = await this.services.send(names.queryAppSendDetailActionName, { id });
    if (!order) return;
    const { senderData, ...fields } = fieldsOfOrder(order);
    const { addressFlag, senderData: held } = this.state;
    this.forgetAnswers();
    this.putPerson('sender', { ...senderData, ...(addressFlag && { address: held.address }) });
    this.set({ ...fields, addressFlag, isShowAuthentication: false });
  }

  private async loadCouriers() {
    const selectCompanyList = formatArray(await this.services.send(names.companyListActionName));
    this.set({ selectCompanyList });
    if (this.params.originFrom) return;
    const [first] = selectCompanyList;
    if (!first) this.set({ selectCompany: undefined });
    else if (first.companyId !== this.state.selectCompany?.companyId) this.chooseCourier(first);
  }

  /** A submit `insists` on its own answer: it must not go on without one because a field was left meanwhile. */
  private async verify(mobile: string, { insists = false } = {}) {
    const turn = ++this.checkTurn;
    const reply = await this.services.send(names.verifyRealNameByPhoneActionName, { mobile });
    if (turn !== this.checkTurn && !insists) return;
    this.answeredMobile = mobile;
    this.set({ isShowAuthentication: reply?.isPass === 0 });
  }

  private askPriceWhenKnown() {
    const { receiverData, senderData, selectCompany } = this.state;
    if (receiverData.city && senderData.phone && selectCompany) this.getOrderPrice();
  }

  private getOrderPrice() {
    const turn = ++this.priceTurn;
    const { selectCompany, receiverData, senderData, expressInfo } = this.state;
    const pricing = this.services
      .send(names.calculationMoneyActionName, {
        expressId: selectCompany?.companyId ?? '',
        receiveCityName: receiverData.city,
        sendPhone: senderData.phone,
        weight: expressInfo.weight,
      })
      .then(reply => {
        const agencyPrice = freightOf(reply);
        if (agencyPrice && turn === this.priceTurn) this.changeGoods({ agencyPrice });
      }, passOnFault)
      .finally(() => {
        if (this.pricing === pricing) this.pricing = undefined;
      });
    this.pricing = pricing;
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
