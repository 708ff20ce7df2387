/*
 * Describes the console's courier section: two lists, and cards whose forms and buttons name
 * actions by text, with consoleActions supplied as the actions. The cards read the database each
 * time their rows are built. The two lists differ in scope: listCouriers takes couriers whose
 * branchState is '0' and counts their closed, unsettled bills, while listCooperations takes
 * couriers in any state and attaches their bills whatever the status.
 */
import { choiceField, courierField, stationField, type ConsolePart } from '@/station/plumbing/console/parts';
import type { Platform } from '@/station/plumbing/platform';
import { yuanText } from '@/station/plumbing/yuan';
import type { Bill } from './bills';
import { consoleActions } from './consoleActions';
import { listedCourier } from './stationCooperationApi';
import type { Courier } from './terms';

/** Who brings parcels to the stations, and what they owe. */
const listCouriers = ({ db }: Platform) =>
  db.all<{ expId: number; expName: string; expMoney: number; openBills: number }>(
    `SELECT stationId, expId, expName, expMoney, (SELECT count(*) FROM bill WHERE bill.expId = courier.expId AND status = 2) AS openBills,
            (SELECT group_concat(companyId) FROM courierBrand WHERE courierBrand.expId = courier.expId AND isWanted = 0) AS companyIds
     FROM courier WHERE branchState = '0' ORDER BY stationId, expId`,
  );

/**
 * The parameter is compared with both 0 and the row's stationId. The default 0 equals the literal,
 * so all couriers match; 1001 matches just those of station 1001. Each courier's bills come from a
 * query of their own, newest day first.
 */
const listCooperations = ({ db }: Platform, stationId = 0) =>
  db.all<Courier>('SELECT * FROM courier WHERE ? IN (0, stationId) ORDER BY id DESC', stationId).map(courier => ({
    ...listedCourier(db, courier),
    bills: db.all<Bill>('SELECT * FROM bill WHERE expId = ? ORDER BY day DESC, id DESC', courier.expId),
  }));

/**
 * Balances, prices and bill amounts are kept in fen, so they pass through here before being shown.
 */
const yuan = (fen: number) => `¥${yuanText(fen)}`;
/**
 * Indexed by branchState, so the order is fixed: entry 0 belongs to '0', the state listCouriers
 * selects. The state is compared as text there, hence the Number where a title is looked up.
 */
const stateTitles = ['已合作', '已取消', '等驿站审核', '等代理审核'];
/**
 * Shared by the forms for applying and for asking for more companies. The preset 1,2 stands for
 * two company numbers.
 */
const companiesField = { name: 'companyIds', label: '快递公司编号，以逗号分隔', value: '1,2' };
const yesOrNo = { 0: '否', 1: '是' };

export const consolePart: ConsolePart = {
  title: '快递员',
  lists: { couriers: listCouriers, cooperations: listCooperations },
  actions: consoleActions,
  cards: [
    {
      title: '快递员的App',
      note: '快递公司编号见“快递品牌”。',
      forms: [
        {
          action: 'courierApplies',
          button: '申请合作',
          fields: [
            stationField,
            { name: 'expName', label: '姓名', value: '周大勇' },
            companiesField,
            choiceField('expType', '定价方', { 1: '驿站', 2: '平台' }),
            choiceField('viaAgent', '通过代理申请', yesOrNo),
          ],
        },
        { action: 'courierWants', button: '申请增加快递类型', fields: [courierField, companiesField] },
        { action: 'courierPutsIn', button: '入库', fields: [courierField, { name: 'count', label: '件数', value: 3 }] },
      ],
    },
    {
      title: '合作与代理',
      forms: [
        { action: 'agentDecides', button: '代理审核', fields: [courierField, choiceField('approve', '通过', yesOrNo)] },
        {
          action: 'setSubsidy',
          button: '设定补贴',
          fields: [courierField, { name: 'fen', label: '每件补贴，以分计', value: 20 }],
        },
      ],
      // Passes no station, so cooperations of all stations appear. The remark about a new price
      // waiting for the agent is added when proxyAuditStatus is falsy.
      rows: platform =>
        listCooperations(platform).map(courier => ({
          left: `${courier.expId} · 驿站${courier.stationId} · ${stateTitles[Number(courier.branchState)]}`,
          right: `余额${yuan(courier.expMoney)}`,
          text:
            `${courier.expName}（${courier.companyNames}）大件${yuan(courier.largeSinglePrice)}，小件${yuan(courier.singlePrice)}` +
            (courier.proxyAuditStatus ? '' : '，新定价等代理审核'),
        })),
    },
    {
      title: '快递员账单',
      forms: [
        { action: 'closeDay', button: '现在结账', fields: [courierField] },
        {
          action: 'settleBill',
          button: '结算',
          fields: [{ name: 'accountId', label: '账单号' }, choiceField('offline', '线下结算', yesOrNo)],
        },
        {
          action: 'bills',
          button: '设定',
          fields: [
            courierField,
            { name: 'count', label: '未结算账单数', value: 2 },
            { name: 'expMoney', label: '余额，以分计', isOptional: true },
          ],
        },
      ],
      // Shows closed bills that still await settlement, across all couriers; a settled one has
      // status 3 and drops out. The first button leaves offline out and the second sends true,
      // whereas the form above offers a choice of 0 or 1, so settleBill receives all of these.
      rows: ({ db }) =>
        db
          .all<Bill & { expName: string }>(
            'SELECT bill.*, expName FROM bill JOIN courier USING (expId) WHERE status = 2 ORDER BY day DESC, bill.id DESC',
          )
          .map(({ accountId, expName, frozenAmount }) => ({
            left: accountId,
            right: yuan(frozenAmount),
            text: `${expName}：待结算`,
            buttons: [
              { title: '用余额结算', action: 'settleBill', fields: { accountId } },
              { title: '线下结算', action: 'settleBill', fields: { accountId, offline: true } },
            ],
          })),
    },
  ],
};
