import { formatArray } from '@/app/format/json';
import { notingRefusal, passOnFault } from '@/app/hooks/failures';
import type { Ask } from '@/app/hooks/useAsk';
import type { RkSettingData } from '@/app/store/settingRecords';
import type { UserInfo } from '@/app/store/userInfo';
import { StateHolder } from '@/common/base/StateHolder';
import { Toast } from '@/common/base/toast';
import { emitDeviceEvent } from '@/native/events';
import {
  getNewNoticeLoAction,
  getParceInfoDetailAction,
  getParcelHandleLogAction,
  getParcelPicAction,
} from '@/business/domain/parcel/dataApi';
import { getOutWay, listPickPacketOf, problemReturnOf } from '@/business/domain/parcel/outStore';
import {
  batchPickPacketForRejectAction,
  pickPacketAction,
  rejectPacketAction,
  reStorageByParcelIdAction,
} from '@/business/domain/parcel/parcelApi';
import { letterOf, withoutLetter } from '@/business/domain/pickupCode/storedCode';
import { getPracelStatusType } from '@/business/domain/statusNames';
import type { ParcelRecord } from '@/business/domain/types/parcel';
import type { ParcelHandleLogEntry, ParcelNoticeInfo, ParcelPicInfo } from '@/business/domain/types/parcelData';
import { getChangedParcelAction } from './parcelChanges';

export interface ParcelDetailParams {
  detailData: Pick<ParcelRecord, 'parcelId' | 'arriveTimestamp'>;
  /** "refresh": the opener hears "refreshList" when the parcel has changed its state. */
  type?: string;
}

/** The data centre asks by what its list knew. It never hides the code's letter, and shows no photo of the label. */
export interface AsListed {
  /** The parcel's month, "YYYYMM". */
  date: string;
  arriveDate?: string;
}

export interface DetailServices {
  ask: Ask;
  station(): { userInfo: UserInfo; rkSettingData: RkSettingData };
  closePage(): void;
}

export interface ShownParcel extends ParcelRecord {
  /** The label's letter, where the station hides it in `frameCode` and `num`. */
  hiddenLetter?: string;
}

const loaded = {
  parcelDetail: undefined as ShownParcel | undefined,
  noticeInfo: {} as ParcelNoticeInfo,
  handleList: [] as ParcelHandleLogEntry[],
  pic: {} as ParcelPicInfo,
};

const start = {
  ...loaded,
  /** The parcel could not be had, after a toast. */
  hasFailed: false,
  /** Typed for a hand-out or a return; the next dialog of either kind shows it again. */
  comment: '',
  /** Questions before a hand-out, a return and a parcel's coming back. */
  inputShelfModal: false,
  inputShelfModalUnusual: false,
  reWareHouseModal: false,
};

const closed = { inputShelfModal: false, inputShelfModalUnusual: false, reWareHouseModal: false };

/** A code without letter and shelf may come as a number. */
const withTextNum = (detail: ParcelRecord) =>
  detail.num === undefined ? detail : { ...detail, num: String(detail.num) };

/** The toast is read before the page goes. */
const closingTime = 100;

/** One parcel: what is known of it, and what can be done with it. */
export class ParcelDetail extends StateHolder<typeof start> {
  private loads = 0;
  private isSaving = false;
  /** The load that each part of the page shows. */
  private readonly shownLoads: Partial<Record<keyof typeof loaded, number>> = {};

  constructor(
    private readonly params: ParcelDetailParams,
    private readonly services: DetailServices,
    private readonly asListed?: AsListed,
  ) {
    super(start);
  }

  // Loading

  getDetail = () => {
    const load = ++this.loads;
    const { request } = this;
    const { ask } = this.services;
    ask(getParcelHandleLogAction, request).then(log => this.show(load, 'handleList', formatArray(log)), passOnFault);
    ask(getParceInfoDetailAction, request)
      .then(detail => (detail ? this.showDetail(load, withTextNum(detail)) : this.set({ hasFailed: true })))
      .catch(() => this.set({ hasFailed: true }));
  };

  private showDetail(load: number, detail: ParcelRecord) {
    const { parcelId, arriveTime, isHavePic, isPutPic } = detail;
    const { ask } = this.services;
    const { asListed } = this;
    const arriveDate = asListed?.arriveDate ?? arriveTime ?? this.state.parcelDetail?.arriveTime;
    if (!this.show(load, 'parcelDetail', this.withoutHiddenLetter(detail))) return;
    ask(getNewNoticeLoAction, { parcelId, arriveDate }).then(
      notices => this.show(load, 'noticeInfo', notices ?? {}),
      passOnFault,
    );
    if (isHavePic !== 3 && (asListed || isPutPic !== 1)) return;
    ask(getParcelPicAction, {
      parcelId,
      stationId: this.stationId,
      arriveTime: asListed?.date ?? arriveTime ?? '',
    }).then(pic => this.show(load, 'pic', pic ?? {}), passOnFault);
  }

  /** A late reply never takes the place of a newer one. */
  private show<Part extends keyof typeof loaded>(load: number, part: Part, value: (typeof start)[Part]) {
    if (load < (this.shownLoads[part] ?? 0)) return false;
    this.shownLoads[part] = load;
    this.set({ [part]: value });
    return true;
  }

  private withoutHiddenLetter(detail: ParcelRecord): ShownParcel {
    const { frameCode = '', num = '' } = detail;
    const hidesLetter = !this.asListed && this.services.station().rkSettingData.noShowCharacter;
    const hiddenLetter = hidesLetter && letterOf(frameCode);
    if (!hiddenLetter) return detail;
    return { ...detail, hiddenLetter, frameCode: withoutLetter(frameCode), num: withoutLetter(num) };
  }

  private get request() {
    return { parcelId: this.params.detailData.parcelId, ...(this.asListed && { date: this.asListed.date }) };
  }

  private get stationId() {
    return this.services.station().userInfo.userId ?? '';
  }

  /** The parcel as the station holds it by now. The page goes on showing the one before. Fails without an answer. */
  read = async () => {
    const detail = await this.services.ask(getChangedParcelAction, this.request);
    return detail && this.withoutHiddenLetter(withTextNum(detail));
  };

  /** The same for a label; the page shows it too. */
  readForLabel = async () => {
    const load = ++this.loads;
    const shown = await this.read();
    if (shown) this.show(load, 'parcelDetail', shown);
    return shown;
  };

  // Asking first

  askHandOut = () => this.set({ inputShelfModal: true });
  askReturn = () => this.set({ inputShelfModalUnusual: true });
  askTakeInAgain = () => this.set({ reWareHouseModal: true });
  closeDialog = () => this.set(closed);
  typeComment = (comment: string) => this.set({ comment });

  // Doing

  handOut = () =>
    this.act(async (parcel, comment) => {
      await this.services.ask(pickPacketAction, listPickPacketOf([parcel], comment, this.services.station().userInfo));
      Toast.showShortBottom('出库成功~');
      this.changed();
    });

  returnProblem = () =>
    this.act(async (parcel, comment) => {
      await this.services.ask(batchPickPacketForRejectAction, problemReturnOf([parcel], comment, this.stationId));
      this.changed();
    });

  takeInAgain = () =>
    this.act(async ({ parcelId }) => {
      await this.services.ask(reStorageByParcelIdAction, { parcelId: String(parcelId), stationId: this.stationId });
      Toast.showShortBottom('操作成功~');
      setTimeout(() => {
        emitDeviceEvent('hhh', 0);
        this.services.closePage();
      }, closingTime);
    });

  /** `status` "3": refused, "4": abnormal. */
  markProblem = (status: string, content: string) =>
    this.act(async () => {
      const packetIds = this.params.detailData.parcelId;
      await this.services.ask(rejectPacketAction, {
        stationId: this.stationId,
        status,
        content,
        packetIds,
        outWay: getOutWay(),
      });
      this.getDetail();
    });

  changed = () => {
    this.getDetail();
    if (this.params.type === 'refresh') emitDeviceEvent('refreshList');
  };

  /**
   * One save at a time: a dialog that is fading out can be confirmed once more. Most refusals mean that another phone
   * was faster, so the parcel is loaded anew.
   */
  private act(work: (parcel: ParcelRecord, comment: string) => Promise<void>) {
    const { parcelDetail, comment } = this.state;
    this.closeDialog();
    if (!parcelDetail || this.isSaving) return;
    this.isSaving = true;
    void notingRefusal(work(parcelDetail, comment), this.getDetail)
      .catch(passOnFault)
      .finally(() => (this.isSaving = false));
  }
}

/** What can be done with a parcel goes by the name of its state. */
export const statusTypeOf = (parcel?: ParcelRecord) => getPracelStatusType(parcel?.parcelStatus).name;
