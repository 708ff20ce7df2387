import { companyName, findCompany } from '@/station/topics/brands/catalogue';
import type { Call } from '@/station/plumbing/call';
import { printCommands } from '@/station/topics/printing/commands';
import { drawSticker } from '@/station/topics/printing/sticker';
import { drawWaybill } from '@/station/topics/printing/waybill';
import { editionNamed } from '@/station/plumbing/layout';
import { deliver } from '@/station/topics/printing/printBoxes';
import { Refusal } from '@/station/plumbing/refusal';
import { waybill } from '@/station/topics/contacts/people';
import { Random } from '@/station/plumbing/random';
import { getChoice, setChoice } from '@/station/topics/settings/settings';
import { now, timeText } from '@/station/plumbing/time';
import { languageOf, stationNameOf } from '@/station/topics/printing/labelPrints';

const state = { printed: 2, cancelled: 3, noNumber: 5, numbered: 6 };
const goods = ['', '文件', '生活用品', '数码产品', '其他', '衣物箱包', '食物', '配饰', '鞋靴'];
const largestRun = 30;

type NumberField = 'id' | 'orderState' | 'orderType' | 'weight' | 'money' | 'expressId' | 'time' | 'expressNumType';
type SendOrder = Record<NumberField, number> & Omit<Record<string, string>, NumberField>;

function openOrder({ db, stationId }: Call, id: number) {
  const order = db.get<SendOrder>('SELECT * FROM sendOrder WHERE id = ? AND stationId = ?', id, stationId);
  if (!order) throw new Refusal('订单不存在');
  if (order.orderState === state.cancelled) throw new Refusal('订单已取消');
  return order;
}

const printLogo = ({ db, stationId }: Call, companyId: number) =>
  Number(getChoice(db, stationId, 'printLogo', companyId) ?? 0);
const isOnePart = ({ db, stationId }: Call, companyId: number) =>
  Number(getChoice(db, stationId, 'selectSendListType', companyId) ?? 1);

function drawOrder(call: Call, order: SendOrder) {
  const { expressNum = '', orderNum = '', note = '', expressId, weight, money, orderType, time } = order;
  const party = (name = '', phone = '', region: (string | undefined)[], address = '') => ({
    name,
    phone,
    region: [...new Set(region)].join(''),
    address,
  });
  const slip = {
    expressNum,
    orderNum,
    note,
    companyName: companyName(expressId),
    sender: party(
      order.sendName,
      order.sendPhone,
      [order.sendProvince, order.sendCity, order.sendArea],
      order.sendAddress,
    ),
    receiver: party(
      order.receiveName,
      order.receivePhone,
      [order.receiveProvince, order.receivePlace, order.receiveArea],
      order.receiveDetailPlace,
    ),
    goods: `${goods[orderType] ?? ''} ${weight / 1000}kg`,
    freight: (money / 100).toFixed(2),
    stationName: stationNameOf(call),
    time: timeText(time).slice(0, 16),
  };
  return drawWaybill(slip, {
    hasPrintedMark: printLogo(call, expressId) === 1,
    isTwoPart: isOnePart(call, expressId) === 0,
  });
}

/** A free number of the company that carries the order. */
function takeNumber({ db }: Call, expressId: number) {
  const company = findCompany(expressId);
  if (!company) throw new Refusal('请先选择快递公司');
  const random = new Random(Date.now());
  let number = '';
  do number = waybill(random, company);
  while (db.one('SELECT 1 FROM sendOrder WHERE expressNum = ?', number));
  return number;
}

/** The order that a customer placed with a sticker. */
function orderOfSticker(call: Call) {
  const orderId = call.db.one<number>(
    'SELECT orderId FROM sticker WHERE id = ? AND stationId = ?',
    call.number('mailCode'),
    call.stationId,
  );
  if (orderId === undefined) throw new Refusal('找不到此寄件码');
  if (!orderId) throw new Refusal('客户还没有下单');
  return openOrder(call, orderId);
}

export const orderPrints = {
  'onlineExpressApi/getOnlineExpressUnPrintNum.do': ({ db, stationId }: Call) => ({
    unPrintNum: db.one(
      'SELECT count(*) FROM sendOrder WHERE stationId = ? AND printTime IS NULL AND orderState <> 3',
      stationId,
    ),
  }),

  /** Asked again, an order keeps its number. */
  'onlineExpressApi/directPrintOnlineExpressOrderNew.do'(call: Call) {
    const { id, expressId, expressNum, expressNumType } = openOrder(call, call.number('id'));
    const courier = { expressId, expressName: companyName(expressId), expressTel: '' };
    if (expressNum) return { ...courier, expressNum, expressNumType };
    const taken = { expressNum: takeNumber(call, expressId), expressNumType: 1 };
    call.db.update('sendOrder', id, { ...taken, orderState: state.numbered, updateTime: now() });
    return { ...courier, ...taken };
  },

  'OrderInfoPrintApi/orderinfoprint.do'(call: Call) {
    const order = openOrder(call, call.number('id'));
    if (!order.expressNum) throw new Refusal('订单还没有运单号');
    const commands = deliver(call, order.expressNum, [printCommands(drawOrder(call, order), languageOf(call))]);
    call.db.update('sendOrder', order.id, { orderState: state.printed, printTime: now(), updateTime: now() });
    return { data: commands.map(cmd => ({ status: 'success', cmd })) };
  },

  'onlineExpressApi/getExpressStationPrintSet.do'(call: Call) {
    const companyId = call.number('expressId');
    return { printLogo: printLogo(call, companyId), selectSendListType: isOnePart(call, companyId) };
  },

  'onlineExpressApi/savePrintSet.do'(call: Call) {
    const companyId = call.number('expressId');
    if (!findCompany(companyId)) throw new Refusal('请选择快递品牌');
    for (const name of ['printLogo', 'selectSendListType'])
      setChoice(call.db, call.stationId, name, companyId, call.choice(name, '0', '1'));
  },
};

/** The same for the send service. */
export const orderPrintActions = {
  'scanCode/print'(call: Call) {
    const { db, stationId, origin } = call;
    const { stationName = '', userPhone = '' } =
      db.get<Record<string, string>>('SELECT stationName, userPhone FROM station WHERE id = ?', stationId) ?? {};
    const number = String(db.insert('sticker', { stationId })).padStart(8, '0');
    const sticker = drawSticker({
      number,
      address: `${origin}/mailcode?idCode=${number}`,
      brand: editionNamed(call.text('appType')).name,
      stationName,
      stationPhone: userPhone,
    });
    const [cmd] = deliver(call, `寄件贴纸 ${number}`, [printCommands(sticker, languageOf(call))]);
    return { cmd };
  },

  'scanCode/appScan': (call: Call) => orderOfSticker(call).id,

  'scanCode/scanAndPrint'(call: Call) {
    const { id, expressNum, orderState } = orderOfSticker(call);
    return { id, expressNumStatus: String(expressNum ? orderState : state.noNumber) };
  },

  /** Each copy gets a waybill of its own. */
  'appSend/copyOrder'(call: Call) {
    const {
      id: _id,
      expressNum: _number,
      printTime: _print,
      sendTime: _send,
      takePhotos: _photos,
      ...order
    } = openOrder(call, call.number('sendId'));
    const copies = call.number('copyNum');
    if (!Number.isInteger(copies) || copies < 1 || copies >= largestRun) throw new Refusal('打印份数不正确');
    const before =
      call.db.one<number>("SELECT count(*) FROM sendOrder WHERE orderNum LIKE ? || '-%'", order.orderNum) ?? 0;
    return Array.from({ length: copies }, (_, index) =>
      call.db.insert('sendOrder', {
        ...order,
        orderNum: `${order.orderNum}-${before + index + 1}`,
        orderState: state.noNumber,
        expressNumType: 0,
        time: now(),
        updateTime: now(),
      }),
    );
  },
};
