import { formatArray } from '@/app/format/json';
import type { useActions } from '@/app/store/hooks';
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
import { getPracelStatusType } from '@/business/domain/statusNames';
import type { ParcelRecord } from '@/business/domain/types/parcel';
import type { ParcelHandleLogEntry, ParcelNoticeInfo, ParcelPicInfo } from '@/business/domain/types/parcelData';

export interface ParcelDetailParams {
  detailData: Pick<ParcelRecord, 'parcelId' | 'arriveTimestamp'>;
  /** "refresh": the opener hears "refreshList" when the parcel has changed its state. */
  type?: string;
}

export const detailActions = {
  getDetailTo: getParceInfoDetailAction,
  getHandleLogTo: getParcelHandleLogAction,
  getNoticesTo: getNewNoticeLoAction,
  getPhotosTo: getParcelPicAction,
  pickPacketTo: pickPacketAction,
  rejectPacketTo: rejectPacketAction,
  returnProblemTo: batchPickPacketForRejectAction,
  reStorageTo: reStorageByParcelIdAction,
};

export interface DetailServices {
  actions: ReturnType<typeof useActions<typeof detailActions>>;
  station(): { userInfo: UserInfo; rkSettingData: RkSettingData };
  closePage(): void;
}

const loaded = {
  parcelDetail: undefined as ParcelRecord | undefined,
  noticeInfo: {} as ParcelNoticeInfo,
  handleList: [] as ParcelHandleLogEntry[],
  pic: {} as ParcelPicInfo,
};

const start = {
  ...loaded,
  /** The parcel could not be had, which the user has been told. */
  hasFailed: false,
  /** Typed for a hand-out or a return; the next dialog of either kind shows it again. */
  comment: '',
  /** Questions before a hand-out, a return and a parcel's coming back. */
  inputShelfModal: false,
  inputShelfModalUnusual: false,
  reWareHouseModal: false,
};

const closed = { inputShelfModal: false, inputShelfModalUnusual: false, reWareHouseModal: false };

/** The toast is read before the page goes. */
const closingTime = 100;

/** One parcel: what is known of it, and what can be done with it. */
export class ParcelDetail extends StateHolder<typeof start> {
  private loads = 0;
  /** The load that each part of the page shows. */
  private readonly shownLoads: Partial<Record<keyof typeof loaded, number>> = {};

  constructor(
    private readonly params: ParcelDetailParams,
    private readonly services: DetailServices,
  ) {
    super(start);
  }

  // Loading

  getDetail = () => {
    const load = ++this.loads;
    const { parcelId } = this.params.detailData;
    const { getDetailTo, getHandleLogTo } = this.services.actions;
    void getHandleLogTo({ parcelId, callback: handleList => this.show(load, 'handleList', formatArray(handleList)) });
    getDetailTo({ parcelId, callback: detail => detail && this.showDetail(load, detail) }).catch(() =>
      this.set({ hasFailed: true }),
    );
  };

  private showDetail(load: number, detail: ParcelRecord) {
    const { parcelId, arriveTime, isHavePic, isPutPic } = detail;
    const { getNoticesTo, getPhotosTo } = this.services.actions;
    const arriveDate = arriveTime ?? this.state.parcelDetail?.arriveTime;
    if (!this.show(load, 'parcelDetail', this.withoutHiddenLetter(detail))) return;
    void getNoticesTo({
      parcelId,
      arriveDate,
      callback: noticeInfo => this.show(load, 'noticeInfo', noticeInfo ?? {}),
    });
    if (isHavePic !== 3 && isPutPic !== 1) return;
    void getPhotosTo({
      parcelId,
      stationId: this.stationId,
      arriveTime: arriveTime ?? '',
      callback: pic => this.show(load, 'pic', pic ?? {}),
    });
  }

  /** A late reply never takes the place of a newer one. */
  private show<Part extends keyof typeof loaded>(load: number, part: Part, value: (typeof start)[Part]) {
    if (load < (this.shownLoads[part] ?? 0)) return false;
    this.shownLoads[part] = load;
    this.set({ [part]: value });
    return true;
  }

  private withoutHiddenLetter(detail: ParcelRecord): ParcelRecord {
    const { frameCode = '', num = '' } = detail;
    const isHidden = this.services.station().rkSettingData.noShowCharacter && /^[A-Z]/.test(frameCode);
    return isHidden ? { ...detail, frameCode: frameCode.slice(1), num: num.slice(1) } : detail;
  }

  private get stationId() {
    return this.services.station().userInfo.userId ?? '';
  }

  // Asking first

  askHandOut = () => this.set({ inputShelfModal: true });
  askReturn = () => this.set({ inputShelfModalUnusual: true });
  askTakeInAgain = () => this.set({ reWareHouseModal: true });
  closeDialog = () => this.set(closed);
  typeComment = (comment: string) => this.set({ comment });

  // Doing

  handOut = () =>
    this.act((parcel, comment) => {
      const callback = () => {
        Toast.showShortBottom('出库成功~');
        this.changed();
      };
      void this.services.actions.pickPacketTo({
        ...listPickPacketOf([parcel], comment, this.services.station().userInfo),
        callback,
      });
    });

  returnProblem = () =>
    this.act(
      (parcel, comment) =>
        void this.services.actions.returnProblemTo({
          ...problemReturnOf([parcel], comment, this.stationId),
          callback: this.changed,
        }),
    );

  takeInAgain = () =>
    this.act(({ parcelId }) => {
      const callback = () => {
        Toast.showShortBottom('操作成功~');
        setTimeout(() => {
          emitDeviceEvent('hhh', 0);
          this.services.closePage();
        }, closingTime);
      };
      void this.services.actions.reStorageTo({ parcelId: String(parcelId), stationId: this.stationId, callback });
    });

  /** `status` "3": refused, "4": abnormal. */
  markProblem = (status: string, content: string) => {
    const { parcelId } = this.params.detailData;
    void this.services.actions.rejectPacketTo({
      stationId: this.stationId,
      status,
      content,
      packetIds: parcelId,
      outWay: getOutWay(),
      callback: this.getDetail,
    });
  };

  noticesSent = () => {
    Toast.showShortBottom('操作成功~');
    this.changed();
  };

  private act(work: (parcel: ParcelRecord, comment: string) => void) {
    const { parcelDetail, comment } = this.state;
    this.closeDialog();
    if (parcelDetail) work(parcelDetail, comment);
  }

  private changed = () => {
    this.getDetail();
    if (this.params.type === 'refresh') emitDeviceEvent('refreshList');
  };
}

/** What can be done with a parcel goes by the name of its state. */
export const statusTypeOf = (parcel?: ParcelRecord) => getPracelStatusType(parcel?.parcelStatus).name;
