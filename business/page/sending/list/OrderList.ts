/*
 * Holds the search text, tab, filters and batch mode of the order list, and turns them into paged
 * queries. Filters take two steps: tapping changes only the chips, and confirming translates them
 * into query fields and loads. Loading the first page opens a new query from the state of that
 * moment, so state has to be set before it; further pages continue the open query. After an edit,
 * the row in hand is patched without loading the list again.
 */
import { pick } from 'es-toolkit/object';
import { formatArray } from '@/app/format/json';
import { querySendPageListActionName } from '@/business/domain/sendOrder/sendApi';
import type {
  OrderFilters,
  OrderQuery,
  SendOrder,
  SendOrderForm,
  SendOrderRow,
} from '@/business/domain/types/sendOperations';
import { getJiJianType, tapOption, type FilterSelection } from '@/business/components/parcel/listFilters';
import type { StationCourier } from '@/business/domain/sendOrder/onlineExpressApi';
import { isSameId, type Id } from '@/business/domain/types/ids';
import { StateHolder } from '@/common/base/StateHolder';
import { Toast } from '@/common/base/toast';
import { PagedRecords } from '@/common/components/lists/pagedRecords';
import type { FilterGroups } from '@/common/components/pickers/FilterPanel';
import { Days } from '@/common/components/pickers/Days';
import { lastWeek } from '../parts/OrderSearchBar';
import type { SendService } from '../useSendService';

export interface OrderListParams {
  /** The others count only with it. */
  needChangeSortList?: boolean;
  paymentState?: string;
  orderSource?: string;
  /** "no": the tab of orders that aren't printed. */
  printStatus?: string;
}

/** The codes of the tabs: not printed, printed, all. */
export const printTabs = ['0', '1', ''] as const;

/**
 * Leads from a chip group to its field in the query. The courier group 快递类型 is absent because its
 * choice goes into expressId instead.
 */
const filterFields = {
  实名状态: 'authentication',
  付款状态: 'paymentState',
  订单状态: 'orderStateUsedScreen',
  订单来源: 'orderSource',
} as const;
const noFilters = () => Object.fromEntries(Object.keys(getJiJianType()).map(group => [group, 'all']));
/**
 * The chips say "all" where the query needs an empty string.
 */
const sent = (code: string) => (code === 'all' ? '' : code);
const pageSize = 10;

interface State {
  searchName: string;
  filterStatus: (typeof printTabs)[number];
  sortList?: FilterGroups;
  /** The chips as they stand; `filterParams` and `expressId` are what was applied. */
  sortName: FilterSelection;
  filterParams: OrderFilters;
  expressId: string;
  isShowFilterView: boolean;
  showBatch: boolean;
}

type Query = Omit<OrderQuery, 'pageSize' | 'pageIndex'>;

/** A record, of which some fields may be missing, or what an edit has sent. */
export type OrderUpdate = SendOrder | SendOrderForm;

/** Which orders the list shows. */
export class OrderList extends StateHolder<State> {
  readonly days = new Days(lastWeek);
  readonly records: PagedRecords<Query, { rows: SendOrderRow[] }>;

  constructor(send: SendService) {
    super({
      searchName: '',
      filterStatus: '0',
      sortName: noFilters(),
      filterParams: {},
      expressId: '',
      isShowFilterView: false,
      showBatch: false,
    });
    this.records = new PagedRecords({
      pageSize,
      keyOf: row => row.id,
      fetchPage: async (pageIndex, query: Query) => ({
        rows: formatArray((await send(querySendPageListActionName, { ...query, pageSize, pageIndex }))?.records),
      }),
    });
  }

  /** A first page takes all as it stands; a further one continues the rows in hand. */
  getFilterData = (page = '1') => {
    // Changes of state made since the first page don't reach this call; they need a new first
    // page.
    if (page !== '1') return this.records.fetchNextData(page);
    const { startDate, endDate } = this.days.current();
    const { expressId, filterStatus, filterParams, searchName } = this.state;
    // The query takes days without dashes: 2024-05-01 goes as 20240501.
    const days = { startDate: startDate.replaceAll('-', ''), endDate: endDate.replaceAll('-', '') };
    // Filters are spread after orderState and would replace it under the same name; the chip group
    // 订单状态 uses orderStateUsedScreen, so the tab's code stays.
    return this.records.open({ ...days, expressId, orderState: filterStatus, ...filterParams, searchName });
  };

  takeCouriers(
    couriers: StationCourier[],
    { needChangeSortList, paymentState, orderSource, printStatus }: OrderListParams,
  ) {
    const groups = getJiJianType();
    // Each courier becomes an object of one pair, its id leading to its name, to be appended to
    // the options of the group.
    const options = couriers.map(({ expressId = '', expressName = '' }) => ({ [expressId]: expressName }));
    this.set({ sortList: { ...groups, 快递类型: [...groups.快递类型, ...options] } });
    if (!needChangeSortList) return;
    // Starts from cleared chips, so earlier choices don't mix in. For the counter of paid but
    // unprinted orders, payment "2", an empty source and "no" give the chips "2" and "all" and the
    // tab "0"; confirming then sends paymentState "2" and an empty orderSource.
    const sortName = { ...noFilters(), 付款状态: paymentState || 'all', 订单来源: orderSource || 'all' };
    this.set({ sortName, filterStatus: printStatus === 'no' ? '0' : '' });
    this.cancelOrConfirmPress('confirm');
  }

  /**
   * Places 0 to 2 are the tabs, 3 opens the filters, and a later one starts batch mode, which the
   * tab of all orders refuses. The test is against undefined because the code of that tab is an
   * empty string.
   */
  selectTopMenuChange = (place: number) => {
    const filterStatus = printTabs[place];
    if (filterStatus !== undefined) this.search({ filterStatus, showBatch: false });
    else if (place === printTabs.length) this.set({ isShowFilterView: true });
    else if (this.state.filterStatus === '') Toast.showShortBottom('请选择订单类型后操作');
    else this.set({ showBatch: true });
  };

  type = (searchName: string) => this.set({ searchName });

  search = (changed: Partial<State>) => {
    this.set(changed);
    void this.getFilterData();
  };

  tapOption = (code: string, group: string) => this.set({ sortName: tapOption(this.state.sortName, code, group) });

  closeFilters = () => this.set({ isShowFilterView: false });

  /**
   * Cancelling resets the chips and the applied filters together and makes no request; confirming
   * applies the chips and loads the first page.
   */
  cancelOrConfirmPress = (choice: 'cancel' | 'confirm') => {
    this.closeFilters();
    if (choice === 'cancel') return this.set({ sortName: noFilters(), filterParams: {}, expressId: '' });
    const { sortName, expressId } = this.state;
    // A group without a chip is left out of the filters altogether, while one that stands at "all"
    // is sent as an empty string.
    const chosen = Object.entries(filterFields).flatMap(([group, field]) => {
      const code = sortName[group];
      return code === undefined ? [] : [[field, sent(code)]];
    });
    this.search({
      filterParams: Object.fromEntries(chosen) as OrderFilters,
      expressId: sent(sortName.快递类型 ?? expressId),
    });
  };

  changeRow = (id: Id, changes: Partial<SendOrderRow>) =>
    this.records.update(rows => rows.map(row => (isSameId(row.id, id) ? { ...row, ...changes } : row)));

  updateInfo(order: OrderUpdate, id: Id) {
    // Only a record has an id. What an edit sends names the receiver's region differently, so
    // receiveCityName has to become receivePlace; it brings no waybill number, and the row keeps
    // its own.
    const own =
      'id' in order
        ? { ...pick(order, ['receiveProvince', 'receivePlace', 'receiveArea']), expressNum: order.expressNum ?? '' }
        : {
            receiveProvince: order.receiveProvinceName,
            receivePlace: order.receiveCityName,
            receiveArea: order.receiveAreaName,
          };
    // pick copies only the keys that the order has, so a field left out keeps its value in the
    // row.
    const shared = pick<OrderUpdate, keyof OrderUpdate>(order, [
      'expressId',
      'money',
      'receiveDetailPlace',
      'receiveName',
      'receivePhone',
      'sendName',
      'sendPhone',
    ]);
    const { weight } = order;
    // Rows hold the weight as text, so 1.5 becomes "1.5"; without a weight the old one stays.
    this.changeRow(id, { ...shared, ...own, ...(weight !== undefined && { weight: String(weight) }) });
  }
}
