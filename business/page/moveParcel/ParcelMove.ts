import dayjs from 'dayjs';
import { isEqual } from 'es-toolkit';
import { checkSimpleMobilePhone } from '@/app/format/phones';
import { simpleCheckWayBillNo } from '@/app/format/validators';
import type { ExpressCompany } from '@/app/store/companyRecords';
import { StateHolder } from '@/common/base/StateHolder';
import type { AlertButton } from '@/common/base/toast';
import { noticeWaysOf, type NoticeWays } from '@/business/components/inboundForm/noticeWays';
import { recipientStatus } from '@/business/domain/codes';
import type { Contact } from '@/business/domain/contactBook/contactBook';
import type { PickerValue } from '@/business/domain/pickupCode/numbering';
import { splitCode } from '@/business/domain/pickupCode/storedCode';
import type { ParcelRecord, TransferParcelRequest } from '@/business/domain/types/parcel';

/** Requests that fail have shown a toast. */
export interface MoveServices {
  /** An empty record when the station holds no such parcel. */
  getParcel(mailNo: string): Promise<Partial<ParcelRecord> | undefined>;
  transfer(request: Omit<TransferParcelRequest, 'stationId'>): Promise<unknown>;
  findContact(phone: string, name: string): Promise<Contact | undefined>;
  getPhoneUser(phone: string): Promise<Partial<Contact> | undefined>;
  getFrameCode(value: PickerValue): string;
  say(phrase: string): void;
  tell(text: string): void;
  alert(title: string, message: string, buttons: AlertButton[]): void;
}

interface MoveState extends NoticeWays {
  mailNo: string;
  phone: string;
  name: string;
  /** With the day in front, where codes have one. */
  autoNumber: string;
  selectPickerValue: PickerValue;
  selectCompany: Partial<Pick<ExpressCompany, 'companyId' | 'companyName'>>;
  oldUser: Partial<Contact>;
}

const doubleTapTime = 500;
const notInStock = '非到站包裹，无法移库';
const emptyForm = {
  mailNo: '',
  phone: '',
  name: '',
  autoNumber: '',
  selectPickerValue: ['A普通', '1', '1'],
  selectCompany: {},
};

/** Gives a parcel in stock another place, with what the operator corrects on the way. */
export class ParcelMove extends StateHolder<MoveState> {
  /** The parcel that was fetched for the waybill in the field. */
  private goodsInfo?: Pick<ParcelRecord, 'parcelId' | 'arriveTimestamp'> & { mailNo: string; frameCode: string };
  /** What was entered last, with the waybill that stood in the field then. */
  private entered: Partial<MoveState> = {};

  private movedAt = 0;

  constructor(private readonly services: MoveServices) {
    super({
      ...emptyForm,
      autoNumber: `${dayjs().date()}001`,
      oldUser: {},
      showSms: true,
      showWechat: true,
      showSelf: false,
    });
  }

  change = (changes: Partial<MoveState>) => {
    const { mailNo } = this.state;
    this.set(changes);
    if (this.state.mailNo === mailNo) this.entered = { ...this.ownEntries, ...changes, mailNo };
    else this.goodsInfo = undefined;
  };

  /** They outlast each fetch of their waybill, until another parcel comes. */
  private get ownEntries() {
    return this.entered.mailNo === this.state.mailNo ? this.entered : {};
  }

  /** The shelves of a parcel that lies on none open without a choice, and may be confirmed so. */
  selectPicker = (selectPickerValue: PickerValue) => {
    if (selectPickerValue[1] !== '') this.change({ selectPickerValue });
  };

  resetData = () => {
    this.change(emptyForm);
    this.entered = {};
  };

  /** A whole waybill that was scanned or spoken. */
  enterWaybill = (mailNo: string) => {
    this.change({ mailNo });
    return this.searchInfoByMail();
  };

  searchInfoByMail = async () => {
    const { mailNo } = this.state;
    if (!simpleCheckWayBillNo(mailNo)) return;
    const parcel = await this.services.getParcel(mailNo).catch(() => null);
    if (parcel === null || mailNo !== this.state.mailNo) return;
    const {
      parcelId,
      arriveTimestamp,
      frameCode = '',
      companyId,
      companyName,
      recipientMobile = '',
      recipientName = '',
    } = parcel ?? {};
    // Only the marks depend on it.
    if (this.ownEntries.phone === undefined)
      void this.queryCustomerList(recipientMobile, recipientName).catch(() => {});
    this.goodsInfo = parcelId === undefined ? undefined : { parcelId, arriveTimestamp, frameCode, mailNo };
    if (!this.goodsInfo) return this.services.tell(notInStock);
    this.entered = this.ownEntries;
    this.set({
      selectPickerValue: frameCode ? splitCode(frameCode) : emptyForm.selectPickerValue,
      autoNumber: String(parcel?.num ?? ''),
      name: recipientName,
      phone: recipientMobile,
      selectCompany: { companyId, companyName },
      ...this.entered,
    });
  };

  private async queryCustomerList(queryText: string, queryName: string) {
    const oldUser = (queryText && (await this.services.findContact(queryText, queryName))) || {};
    this.set({ oldUser, ...noticeWaysOf(oldUser) });
  }

  /** Until its parcel has come, a waybill stands beside the recipient of the one before. */
  private hasOwnRecipient = () => this.goodsInfo !== undefined || this.ownEntries.phone !== undefined;

  takeContact = (oldUser: Partial<Contact>) => {
    if (!this.hasOwnRecipient()) return;
    this.change({
      oldUser,
      phone: oldUser.recipientMobile ?? '',
      name: oldUser.recipientName ?? '',
      ...noticeWaysOf(oldUser),
    });
  };

  checkPhoneUser = async () => {
    const { services } = this;
    const { phone } = this.state;
    if (!checkSimpleMobilePhone(phone)) return services.tell('输入的手机号不正确');
    const contact = await services.getPhoneUser(phone).catch(() => undefined);
    if (!contact?.recipientMobile || phone !== this.state.phone || !this.hasOwnRecipient()) return;
    if (contact.status === recipientStatus.red) {
      services.say('红名单客户');
      services.alert('', '红名单客户', [
        { text: '剔除', onPress: () => this.change({ phone: '', name: '' }) },
        { text: '继续入库' },
      ]);
    }
    if (contact.status === recipientStatus.black) services.say('黑名单客户');
    this.takeContact(contact);
  };

  /** Moves only the parcel whose waybill stands in the field; another one is fetched first, to be looked at. */
  save = async () => {
    const { goodsInfo, services } = this;
    const { mailNo, autoNumber, name, phone, selectCompany, selectPickerValue } = this.state;
    if (!mailNo && Date.now() - this.movedAt < doubleTapTime) return; // it would call the move a failure
    if (!goodsInfo) return simpleCheckWayBillNo(mailNo) ? this.searchInfoByMail() : services.tell(notInStock);
    const isSamePlace = goodsInfo.frameCode && isEqual(selectPickerValue, splitCode(goodsInfo.frameCode));
    await services.transfer({
      ...goodsInfo,
      frameCode: isSamePlace ? goodsInfo.frameCode : services.getFrameCode(selectPickerValue),
      companyId: selectCompany.companyId,
      companyName: selectCompany.companyName,
      num: autoNumber,
      recipientName: name,
      recipientMobile: phone,
    });
    this.movedAt = Date.now();
    services.tell('移库成功');
    if (this.state.mailNo === mailNo) this.resetData();
    else this.keepNext();
  };

  /** The next waybill was typed or scanned while the parcel before it moved: all that isn't its own goes. */
  private keepNext() {
    this.entered = this.ownEntries;
    if (!this.goodsInfo) this.set({ ...emptyForm, mailNo: this.state.mailNo, ...this.entered });
  }
}
