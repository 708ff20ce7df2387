import { filterAsync } from 'es-toolkit/array';
import { simpleCheckWayBillNo } from '@/app/format/validators';
import { notingNoReply, passOnFault } from '@/app/hooks/failures';
import { playVoice } from '@/app/voice/playSound';
import { StateHolder } from '@/common/base/StateHolder';
import { AppAlert, Toast } from '@/common/base/toast';
import { tellReason } from '@/business/components/printing/reasons';
import { getSearchType, selectType } from '@/business/domain/parcel/searchType';
import { isSameCode } from '@/business/domain/pickupCode/storedCode';
import type { ParcelRecord, RefusedPacket } from '@/business/domain/types/parcel';
import { isStored, type ScanResultItem } from '../scanList';
import { sentAs } from './batchRequest';

export interface UnsentServices {
  /** Takes the rows in and returns those refused. Fails after a toast. */
  savePackets(rows: ScanResultItem[]): Promise<RefusedPacket[]>;
  /** The parcel in stock with this waybill. */
  findInStock(mailNo: string): Promise<Partial<ParcelRecord> | undefined>;
  /** Settles when the device holds these rows in place of the old. */
  writeScanList(rows: ScanResultItem[]): Promise<void>;
  /** Tries once more where the last write has failed. */
  storeScanList(): Promise<void>;
  /** An older list of unsent scans that the device may still keep. */
  clearOldList(): Promise<void>;
  printLabels(rows: ScanResultItem[]): void;
  /** Clears the opener's own copies of the list. */
  clearOpener(): void;
  leave(): void;
}

export interface UnsentState {
  /** All rows, newest first. */
  originLocalScanResultList: ScanResultItem[];
  /** Those shown: all, or what was searched for. */
  localScanResultList: ScanResultItem[];
  combinedNo: string;
  searchType: string;
  searchTitle: string;
  inputShelfModal: boolean;
  /** The copy that is being edited. */
  updateInfo: Partial<ScanResultItem>;
  isSubmitting: boolean;
}

/** Parcels that wait to be taken in are known by their phone and waybill. */
export const searchTypes = selectType.filter(({ type }) => type !== '1');

const find: Record<string, (row: ScanResultItem, text: string) => boolean> = {
  2: ({ inputPhone }, text) => inputPhone.length === 11 && inputPhone.includes(text),
  3: ({ barcode }, text) => barcode === text,
};

const lookUpsAtOnce = 5;
const nothingToSend = '暂无未入库的包裹~';

/**
 * Scanned parcels on their way into stock. A row stays on the device until the station has confirmed it, so that one
 * whose confirmation was lost is never missing: it remembers what was sent, and is known again when the station refuses it
 * as a repeat.
 */
export class UnsentBatch extends StateHolder<UnsentState> {
  private editedRow?: ScanResultItem;

  constructor(
    rows: ScanResultItem[],
    private readonly services: UnsentServices,
  ) {
    super({
      originLocalScanResultList: rows,
      localScanResultList: rows,
      combinedNo: '',
      searchType: '',
      searchTitle: '搜索',
      inputShelfModal: false,
      updateInfo: {},
      isSubmitting: false,
    });
  }

  private show(rows: ScanResultItem[]) {
    this.set({ originLocalScanResultList: rows, localScanResultList: rows, combinedNo: '' });
  }

  private write(rows: ScanResultItem[]) {
    return this.services.writeScanList(rows).catch(() => {}); // a batch that goes out needs no room on the phone
  }

  private change(rows: ScanResultItem[]) {
    this.show(rows);
    return isStored(this.services.writeScanList(rows), Toast.showLongCenter);
  }

  /** Tries once more where the phone had no room for the rows. The page isn't left while they are sent. */
  isKept = async () =>
    (await isStored(this.services.storeScanList(), Toast.showLongCenter)) && !this.state.isSubmitting;

  // Searching

  typeSearch(text: string, professional?: unknown) {
    this.set(getSearchType(text, professional));
    if (!text) this.set({ localScanResultList: this.state.originLocalScanResultList });
  }

  search = () => {
    const { originLocalScanResultList, combinedNo, searchType } = this.state;
    const fits = find[searchType];
    if (fits && combinedNo)
      this.set({ localScanResultList: originLocalScanResultList.filter(row => fits(row, combinedNo)) });
  };

  chooseSearch(place: number) {
    const { name = '', type = '' } = searchTypes[place] ?? {};
    this.set({ searchType: type, searchTitle: `${name}搜索` });
    this.search();
  }

  searchScanned(text: string, professional?: unknown) {
    this.typeSearch(text, professional);
    this.search();
  }

  // Correcting

  edit = (row: ScanResultItem) => {
    this.editedRow = row;
    this.set({ inputShelfModal: true, updateInfo: row });
  };

  changeEdited = (fields: Partial<ScanResultItem>) => this.set({ updateInfo: { ...this.state.updateInfo, ...fields } });

  cancelEdit = () => this.set({ inputShelfModal: false, updateInfo: {} });

  confirmEdit = () => {
    const { updateInfo, originLocalScanResultList } = this.state;
    if (!simpleCheckWayBillNo(updateInfo.barcode)) return Toast.showShortCenter('请检查单号');
    void this.change(originLocalScanResultList.map(row => (row === this.editedRow ? { ...row, ...updateInfo } : row)));
    this.cancelEdit();
    Toast.showShortCenter('修改成功');
  };

  deleteItemPress = ({ barcode }: ScanResultItem, how?: 'left') => {
    const remove = () => void this.change(this.state.originLocalScanResultList.filter(row => row.barcode !== barcode));
    if (how === 'left') return remove();
    AppAlert.alert('温馨提示', '确定要删除该条入库吗?', [{ text: '否' }, { text: '是', onPress: remove }]);
  };

  clearAll = () => {
    const rows = this.state.originLocalScanResultList;
    if (!rows.length) return Toast.showShortCenter(nothingToSend);
    this.show(rows); // a search may have hidden most of what is asked about
    const clear = () => {
      this.services.clearOpener();
      void this.change([]);
    };
    AppAlert.confirm('确认全部清除？', clear, '确认');
  };

  // Taking in

  submit = async () => {
    const rows = this.state.originLocalScanResultList;
    if (this.state.isSubmitting) return;
    if (!rows.length) return Toast.showShortCenter(nothingToSend);
    this.set({ isSubmitting: true });
    try {
      await this.send(rows);
    } finally {
      this.set({ isSubmitting: false });
    }
  };

  private async send(rows: ScanResultItem[]) {
    const sent = rows.map(row => ({ ...row, unanswered: row.unanswered ?? sentAs(row) }));
    await this.write(sent); // the app may end before the answer comes
    let left = rows;
    const reply = await notingNoReply(this.services.savePackets(rows), () => (left = sent)).catch(passOnFault);
    if (!reply) return this.stay(left);
    const refused = await this.withoutOwnRepeats(rows, reply);
    return refused.length ? this.keepRefused(rows, refused) : this.finish(rows);
  }

  /** Whatever was searched for stays on show. */
  private stay(rows: ScanResultItem[]) {
    const { originLocalScanResultList, localScanResultList } = this.state;
    const latest = (row: ScanResultItem) => rows[originLocalScanResultList.indexOf(row)] ?? row;
    this.set({ originLocalScanResultList: rows, localScanResultList: localScanResultList.map(latest) });
    return this.write(rows);
  }

  /** Once a look-up gets no answer, no more are made: the next press tries again. */
  private withoutOwnRepeats(rows: ScanResultItem[], refused: RefusedPacket[]) {
    let isAnswered = true;
    const isRefused = async (refusal: RefusedPacket) => {
      const isOwn = isAnswered && (await this.isOwnRepeat(rows, refusal).catch(() => (isAnswered = false)));
      return !isOwn;
    };
    return filterAsync(refused, isRefused, { concurrency: lookUpsAtOnce });
  }

  /** A parcel may be refused as a repeat of itself: its save reached the station, only the answer was lost. */
  private async isOwnRepeat(rows: ScanResultItem[], { mailNo }: RefusedPacket) {
    const [row, twin] = rows.filter(({ barcode }) => barcode === String(mailNo));
    if (!row || twin || row.unanswered !== sentAs(row)) return false;
    const inStock = (await this.services.findInStock(row.barcode)) ?? {};
    return isSameCode(inStock, { frameCode: row.pickerValue, num: row.number });
  }

  /** The opener reads the list again when it comes back, so the page stays until the device holds the empty one. */
  private async finish(rows: ScanResultItem[]) {
    const written = [this.change([]), this.services.clearOldList().catch(() => {})];
    this.print(rows);
    playVoice('入库成功');
    await Promise.all(written);
    this.services.leave();
  }

  /** The page marks what was refused and why; the device keeps those rows as they were. */
  private async keepRefused(rows: ScanResultItem[], refused: RefusedPacket[]) {
    const refusals = new Map(refused.map(refusal => [String(refusal.mailNo), refusal]));
    const kept = rows.filter(({ barcode }) => refusals.has(barcode));
    const written = this.write(kept);
    this.show(kept.map(row => ({ ...refusals.get(row.barcode), ...row })));
    const reason = String(refused[0]?.repeatType) === '1' ? '运单号重复' : '包裹编号重复';
    tellReason(reason);
    playVoice(reason);
    this.print(rows.filter(({ barcode }) => !refusals.has(barcode)));
    await written;
  }

  /** Labels come in the order in which the parcels were scanned. */
  private print(accepted: ScanResultItem[]) {
    if (accepted.length) this.services.printLabels([...accepted].reverse());
  }
}
