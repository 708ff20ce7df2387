import { appNameAlias } from '@/common/base/edition';
import type { FilterGroups } from '@/common/components/pickers/FilterPanel';
import { interceptType } from '@/business/domain/parcel/waybillTags';
import type { CooperatingCompany } from '@/app/store/companyRecords';
import type { ParcelListQuery } from '@/business/domain/types/parcelData';

const options = (...choices: [code: string, label: string][]) => choices.map(([code, label]) => ({ [code]: label }));
const all: [string, string] = ['all', '全部'];

const tags = () => Object.entries(interceptType).map(([name, code]) => ({ [code]: name }));

const groups = {
  通知状态: options(all, ['0', '已通知'], ['2', '通知中'], ['5', '通知失败']),
  提货方式: options(all, ['0', '自提'], ['1', '派件']),
  通知类型: options(all, ['1', '微信/短信'], ['2', '短信通知'], ['3', '自主联系'], ['4', '不通知']),
  滞留时间: options(['-1', '全部'], ...[1, 2, 3, 4, 5, 6, 7].map((days): [string, string] => [`${days}`, `${days}天`])),
  特殊件: tags(),
  客户类型: options(all, ['0', '普通'], ['1', '红名单']),
  智能语音: options(all, ['1', '通知成功'], ['3', '通知中'], ['2', '通知失败'], ['0', '未通知']),
  快递柜: options(all, ['2', '已存'], ['4', '待存'], ['fresh', '其他']),
} satisfies FilterGroups;

type Group = keyof typeof groups;

interface ListKind {
  /** "1" to "3": a tab that stands for one notice state. "filter": the list of parcels that wait too long. */
  type?: string;
  /** "sendOn" while delivered parcels are chosen, which get no notice. */
  other?: string;
}

function table(order: Group[], dropped: (Group | '')[]): FilterGroups {
  return Object.fromEntries(order.filter(group => !dropped.includes(group)).map(group => [group, groups[group]]));
}

const droppedFor = (type = ''): (Group | '')[] => [
  ['1', '2', '3'].includes(type) ? '通知状态' : '',
  type === 'filter' ? '快递柜' : '',
];

export const getWaitOutBoundSortList = ({ type }: ListKind = {}) =>
  table(['通知状态', '提货方式', '通知类型', '滞留时间', '特殊件', '客户类型', '智能语音'], droppedFor(type));

export const getSortStatusList = ({ type, other }: ListKind = {}) =>
  table(
    ['通知状态', '提货方式', '通知类型', '客户类型', '智能语音', '快递柜', '特殊件'],
    [...droppedFor(type), other === 'sendOn' ? '通知类型' : ''],
  );

export const getUnusualSortList = (): FilterGroups => ({
  问题件状态: options(['3,4,6,7', '全部'], ['3', '拒收件'], ['4', '异常件'], ['6', '拒收件出库'], ['7', '异常件出库']),
});

export const getInterceptSortStatusList = ({
  companyList,
}: {
  companyList: readonly CooperatingCompany[];
}): FilterGroups => ({
  快递类型: companyList.map(({ expressId, expressName }) => ({ [expressId]: expressName })),
  拦截标签: tags(),
});

/** For send orders. The page adds the station's brands to the first group. */
export const getJiJianType = () => ({
  快递类型: options(all),
  实名状态: options(all, ['1', '已实名'], ['0', '未实名']),
  付款状态: options(all, ['0', '未确认付款'], ['1', '未付款'], ['2', '已付款']),
  订单状态: options(all, ['5', '未取号'], ['6', '已取号'], ['2', '已打印'], ['3', '已取消']),
  订单来源: options(
    all,
    ['1', `${appNameAlias}App`],
    ['2', `${appNameAlias}小程序`],
    ['3', '极兔小程序'],
    ['4', '门店电脑端'],
  ),
});

/** The request field that a group fills. */
export const filterParamKeys = {
  通知状态: 'noticeStatus',
  提货方式: 'sendMode',
  通知类型: 'sendType',
  客户类型: 'recipientType',
  智能语音: 'voiceStatus',
  快递柜: 'expressBox',
  问题件状态: 'parcelStatus',
  特殊件: 'parcelType',
} as const satisfies Record<string, keyof ParcelListQuery>;

/** The chosen code of each group; a group without an entry has none. */
export type FilterSelection = Record<string, string | undefined>;

const byDelivery = '1';
export const isDeliveryChosen = (selection: FilterSelection) => selection.提货方式 === byDelivery;

/** A second tap takes a choice back. Parcels that are delivered have no kind of notice. */
export function tapOption(selection: FilterSelection, code: string, group: string): FilterSelection {
  const next = { ...selection, [group]: selection[group] === code ? undefined : code };
  return isDeliveryChosen(next) ? { ...next, 通知类型: undefined } : next;
}

/** What the chosen options ask for. Groups that no list request knows are the page's own. */
export const filterFields = (selection: FilterSelection): Partial<ParcelListQuery> =>
  Object.fromEntries(
    Object.entries(filterParamKeys).flatMap(([group, field]) => {
      const code = selection[group];
      return code === undefined ? [] : [[field, code === 'all' ? '' : code]];
    }),
  );
