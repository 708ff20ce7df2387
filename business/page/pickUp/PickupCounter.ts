import { differenceBy } from 'es-toolkit/array';
import { isEqual } from 'es-toolkit/predicate';
import { scanField } from '@/app/device/scanField';
import { notingRefusal, succeeds } from '@/app/hooks/failures';
import type { UserInfo } from '@/app/store/userInfo';
import { playVoice } from '@/app/voice/playSound';
import { StateHolder } from '@/common/base/StateHolder';
import { Toast } from '@/common/base/toast';
import { outSourceStatus, parcelStatus, waitingStatuses } from '@/business/domain/codes';
import { joinIds, pickPacketOf, pickupRemarks, problemReturnOf } from '@/business/domain/parcel/outStore';
import { getSearchType } from '@/business/domain/parcel/searchType';
import type {
  BatchProblemReturnRequest,
  ParcelRecord,
  ParcelSearch,
  PickPacketRequest,
} from '@/business/domain/types/parcel';
import {
  foldGroup,
  groupByRecipient,
  isEachSelected,
  markAll,
  rowsOf,
  toggleGroup,
  toggleRow,
  type CounterParcel,
  type ParcelGroup,
} from './recipientGroups';

export interface CounterServices {
  userInfo(): UserInfo;
  /** Undefined when the query failed, after a toast. */
  queryParcels(query: ParcelSearch): Promise<ParcelRecord[] | undefined>;
  /** These fail after a refusal or a lost reply, of which the user has been told. */
  pickPacket(request: PickPacketRequest): Promise<unknown>;
  addComment(request: {
    stationId: PickPacketRequest['stationId'];
    packetIds: string;
    content: string;
  }): Promise<unknown>;
  returnProblems(request: BatchProblemReturnRequest): Promise<unknown>;
}

export const topMenuArray = [
  { title: '待取件', parcelStatus: '0' },
  { title: '已出库', parcelStatus: '1' },
  { title: '问题件', parcelStatus: '3' },
] as const;

export const CounterTab = { waiting: 0, handedOut: 1, problem: 2 } as const;

const problemStatuses: unknown[] = [parcelStatus.reject, parcelStatus.unusual];

/** By what a parcel was found, from the search's name. */
const outSources: Record<string, number> = {
  提货码: outSourceStatus.tihuo,
  运单号: outSourceStatus.yundan,
  手机号: outSourceStatus.shoujihao,
  包裹编号: outSourceStatus.bgbiaohao,
};

const start = {
  combinedNo: '',
  searchType: '',
  searchTitle: '搜索',
  topMenuFilterIndex: 0,
  waitTakeList: [] as ParcelGroup[],
  /** All rows of the last reply. Their number stands beside the selected ones, also after a hand-out. */
  waitTakeSelectedList: undefined as ParcelRecord[] | undefined,
  /** The remark that isn't stored yet: a hand-out of its parcels carries it. */
  waitTakeCommit: '',
  commitSelectIndex: 0,
  waitTakeModel: false,
  /** Why problem parcels go back. */
  comment: '',
  inputShelfModal: false,
};

export type CounterState = typeof start;

type Search = Pick<ParcelSearch, 'combinedNo' | 'type'>;

/** Finds the parcels that a recipient has come for, and hands them out. */
export class PickupCounter extends StateHolder<CounterState> {
  private isOpened = false;
  /** Queries sent so far, and the one whose reply is shown. */
  private sent = 0;
  private shown = 0;
  /** What was searched for last, and what the rows in hand were found for. */
  private sought?: Search;
  private found?: Search;
  /** Stay so while the same search is asked again, as after a remark or under another tab. */
  private readonly unticked = new Set<unknown>();
  private isSaving = false;
  /** What each dialog is about, whatever a scanner finds meanwhile. */
  private remarked: CounterParcel[] = [];
  private returned: CounterParcel[] = [];

  constructor(
    private readonly services: CounterServices,
    private readonly givenNo = '',
  ) {
    super({ ...start, combinedNo: givenNo });
  }

  // Searching

  /** Once the page has come in. A scan may have been faster than the text it was opened with. */
  open = () => {
    this.isOpened = true;
    if (this.givenNo && !this.sent) void this.search(this.givenNo);
  };

  /** Whatever covered the page may have changed the parcels. */
  comeBack = () => {
    if (this.isOpened) void this.getFilterData({ isReload: true });
  };

  type = (text: string) => this.set(getSearchType(text, this.services.userInfo().professional));

  search = (text: string) => {
    this.type(text);
    return this.getFilterData();
  };

  /** What a scanner terminal sends. */
  scan = (message: string) => {
    const barcode = scanField(message, 'barcode');
    if (barcode) void this.search(barcode);
  };

  chooseType = ({ name, type }: { name: string; type: string }) => {
    this.set({ searchType: type, searchTitle: `${name}搜索` });
    return this.getFilterData();
  };

  chooseTab = (topMenuFilterIndex: number) => {
    this.set({ topMenuFilterIndex });
    return this.getFilterData();
  };

  getFilterData = async ({ isReload = false } = {}) => {
    if (!this.state.combinedNo) return Toast.showShortCenter('请输入要查询的条件~');
    if (!this.state.searchType) this.type(this.state.combinedNo); // a tab was faster than the first search
    const { combinedNo, searchType: type } = this.state;
    await this.query({ combinedNo, type }, isReload);
  };

  private async query(sought: Search, isReload: boolean) {
    this.sought = sought;
    const query = ++this.sent;
    const parcels = await this.services.queryParcels({
      ...sought,
      stationId: this.stationId,
      boxType: '0',
      parcelStatus: topMenuArray[this.state.topMenuFilterIndex]?.parcelStatus ?? '',
    });
    // Neither a late reply nor a lost one leaves another recipient's parcels under the newer search.
    if (query !== this.sent || (!parcels && isEqual(sought, this.found))) return;
    this.noteTicks(sought, isReload ? parcels : undefined);
    this.shown = query;
    this.found = sought;
    this.set({ waitTakeList: groupByRecipient(parcels ?? [], this.unticked), waitTakeSelectedList: parcels });
  }

  /** What a reload adds to the list comes unticked: another phone has just taken it in, and nobody has fetched it yet. */
  private noteTicks(sought: Search, reloaded: ParcelRecord[] = []) {
    if (!isEqual(sought, this.found)) return this.unticked.clear();
    const rows = rowsOf(this.state.waitTakeList);
    const newcomers = rows.length ? differenceBy(reloaded, rows, ({ parcelId }) => parcelId) : [];
    newcomers.forEach(({ parcelId }) => this.unticked.add(parcelId));
    for (const { parcelId, isSelected } of rows)
      if (isSelected) this.unticked.delete(parcelId);
      else this.unticked.add(parcelId);
  }

  /** After something was done with its parcels, or refused. Who is being typed for isn't searched for yet. */
  private showAnew = () => this.sought && this.query(this.sought, true);

  private get stationId() {
    return this.services.userInfo().userId ?? '';
  }

  // Selecting

  pressRow = (row: ParcelRecord) => this.set({ waitTakeList: toggleRow(this.state.waitTakeList, row) });

  pressGroup = (group: ParcelGroup) => this.set({ waitTakeList: toggleGroup(this.state.waitTakeList, group) });

  foldGroup = (group: ParcelGroup) => this.set({ waitTakeList: foldGroup(this.state.waitTakeList, group) });

  pressAll = () => {
    const { waitTakeList } = this.state;
    this.set({ waitTakeList: markAll(waitTakeList, !isEachSelected(rowsOf(waitTakeList))) });
  };

  /**
   * The selected rows that an action is for. Those of another tab may still stand there after a failed query, and those
   * of the recipient before while the next one is searched for.
   */
  private choose(statuses: unknown[], refusal: string) {
    const rows = isEqual(this.found, this.sought) ? rowsOf(this.state.waitTakeList) : [];
    const chosen = rows.filter(row => row.isSelected && statuses.includes(row.parcelStatus));
    if (!chosen.length) Toast.showShortBottom(refusal);
    return chosen;
  }

  /** One save at a time. False when it was refused, or not sent. */
  private async save(send: () => Promise<unknown>) {
    if (this.isSaving) return false;
    this.isSaving = true;
    const isDone = await succeeds(send());
    this.isSaving = false;
    return isDone;
  }

  // Handing out

  handOut = async () => {
    const parcels = this.choose(waitingStatuses, '请选择包裹~');
    if (!parcels.length) return;
    const { sent, shown } = this;
    const { combinedNo, searchTitle, waitTakeCommit } = this.state;
    const outSource = String(outSources[searchTitle.slice(0, -2)] ?? outSourceStatus.saoma);
    const request = {
      ...pickPacketOf(parcels, this.services.userInfo(), { text: waitTakeCommit, parcels: this.remarked }),
      outSource,
    };
    const isDone = await this.save(() => notingRefusal(this.services.pickPacket(request), this.showAnew));
    if (!isDone) return;
    playVoice('出库成功');
    // The next recipient, scanned or typed in the meantime, stays.
    if (shown === this.shown) this.found = undefined;
    this.set({
      waitTakeCommit: '',
      ...(shown === this.shown && { waitTakeList: [] }),
      ...(sent === this.sent && combinedNo === this.state.combinedNo && { combinedNo: '' }),
    });
  };

  // Remarks

  openRemark = () => {
    const parcels = this.choose(waitingStatuses, '请选择包裹~');
    if (!parcels.length) return;
    this.remarked = parcels;
    this.set({ waitTakeModel: true, ...this.remarkAt(0) });
  };

  private remarkAt = (commitSelectIndex: number) => ({
    commitSelectIndex,
    waitTakeCommit: pickupRemarks[commitSelectIndex] ?? '',
  });

  chooseRemark = (place: number) => this.set(this.remarkAt(place));

  typeRemark = (waitTakeCommit: string) => this.set({ waitTakeCommit });

  closeRemark = () => this.set({ waitTakeModel: false });

  cancelRemark = () => this.set({ waitTakeModel: false, waitTakeCommit: '' });

  confirmRemark = async () => {
    this.closeRemark();
    const request = {
      stationId: this.stationId,
      packetIds: joinIds(this.remarked),
      content: this.state.waitTakeCommit,
    };
    if (!(await this.save(() => this.services.addComment(request)))) return;
    this.set({ waitTakeCommit: '' });
    await this.showAnew();
  };

  // Problem parcels

  openReturn = () => {
    this.returned = this.choose(problemStatuses, '请选择要退回的件~');
    if (this.returned.length) this.set({ inputShelfModal: true });
  };

  typeReturn = (comment: string) => this.set({ comment });

  closeReturn = () => this.set({ inputShelfModal: false });

  confirmReturn = async () => {
    this.closeReturn();
    const request = problemReturnOf(this.returned, this.state.comment, this.stationId);
    const isDone = await this.save(() => notingRefusal(this.services.returnProblems(request), this.showAnew));
    if (isDone) await this.showAnew();
  };
}
