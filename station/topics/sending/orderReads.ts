/*
 * Answers the app's questions about orders: one in detail, a page of them, and the counters on the
 * hub. Rows pass through recordOf, which converts units and drops internal fields. Lists and most
 * counters share the conditions built by matching, so a counter agrees with the list it opens as
 * long as both use the same filters and span.
 */
import dayjs from 'dayjs';
import { omitBy } from 'es-toolkit';
import type { SendOrder, SendOrderPrintForm, SendOrderRow } from '@/business/domain/types/sendOperations';
import { Request, type Call } from '@/station/plumbing/call';
import { Refusal } from '@/station/plumbing/refusal';
import { yuanText } from '@/station/plumbing/yuan';
import { companyName } from '@/station/topics/brands/catalogue';
import { hotline } from './couriers';
import { orderState, ownOrder, type Order } from './orders';
import { firstNumber, readSpan, spanOf, type Span } from './values';

/** As the app reads it: yuan and kilograms, and nothing for what hasn't happened yet. */
function recordOf(
  { origin }: Call,
  { stationId: _, payToken: _token, takePhotos, expressPhotos, ...order }: Order,
): SendOrder {
  // The order is spread first so that the converted fields replace the raw ones: 1500 grams become
  // 1.5, 1300 fen 13.00. The station id and the pay token were taken out in the parameters and
  // don't reach the app.
  return {
    ...omitBy(order, value => value === null),
    id: order.id,
    weight: order.weight / 1000,
    money: yuanText(order.money),
    couponMoney: yuanText(order.couponMoney),
    useCoupon: order.couponMoney ? '1' : '0',
    expressName: companyName(order.expressId),
    expressTel: hotline(order.expressId),
    expressSort: '1',
    expressPhotos: expressPhotos && origin + expressPhotos,
    ...(takePhotos && { takePhotos }),
  } as SendOrder;
}

/**
 * Maps request names to columns. The column names go into the SQL text from here, while the values
 * sent are bound as parameters. The request's orderStateUsedScreen filters the orderState column;
 * its own orderState doesn't.
 */
const filterColumns = {
  expressId: 'expressId',
  authentication: 'status',
  paymentState: 'paymentState',
  orderStateUsedScreen: 'orderState',
  orderSource: 'orderSource',
};

/** The one query behind the list and the counters that open it. `orderState` is the print tab. */
function matching(filters: Request, stationId: number, span: Span) {
  // Tests and values grow in step, since each question mark takes the next value. The span
  // includes its start and excludes its end.
  const tests = ['stationId = ? AND time >= ? AND time < ?'];
  const values: (string | number)[] = [stationId, ...span];
  for (const [name, column] of Object.entries(filterColumns).filter(([name]) => filters.has(name))) {
    tests.push(`${column} = ?`);
    values.push(filters.number(name, -1));
  }
  // The text 0 selects orders not printed yet, any other value the printed ones.
  if (filters.has('orderState')) tests.push(`printTime IS ${filters.text('orderState') === '0' ? '' : 'NOT'} NULL`);
  const isNarrowed = filters.has('orderState') || filters.has('paymentState');
  // Tabs for printing or payment leave out cancelled orders, unless the request asks for a state
  // by itself.
  if (isNarrowed && !filters.has('orderStateUsedScreen')) tests.push(`orderState <> ${orderState.cancelled}`);
  const searched = filters.text('searchName').trim();
  if (searched) {
    // concat_ws skips nulls, so an order without a number can still be found by name or phone.
    tests.push(
      'instr(lower(concat_ws(char(10), expressNum, sendName, sendPhone, receiveName, receivePhone)), lower(?))',
    );
    values.push(searched);
  }
  return { from: `FROM sendOrder WHERE ${tests.join(' AND ')}`, values };
}

function count({ platform, origin, db, stationId }: Call, filters: Record<string, string>, span: Span) {
  // The filters are wrapped as a request of their own, so the counters run through the same
  // conditions as a list sent by the app.
  const { from, values } = matching(new Request(platform, origin, filters), stationId, span);
  return db.one<number>(`SELECT count(*) ${from}`, ...values);
}

export const orderReadActions = {
  'appSend/queryAppSendDetail'(call: Call): SendOrder {
    const order = ownOrder(call);
    // A sender who isn't among the station's recipients has no row in the inner query, and ifnull
    // turns that into 0.
    const station = call.db.get<Partial<SendOrder>>(
      `SELECT provinceName AS stationProvince, cityName AS stationPlace, areaName AS stationArea, address AS stationDetailPlace,
         ifnull((SELECT isAgreementCustomer FROM recipient WHERE userId = station.id AND recipientMobile = ?), 0) AS isAgreementCustomer
       FROM station WHERE id = ?`,
      firstNumber(order.sendPhone),
      order.stationId,
    );
    return { ...station, ...recordOf(call, order) };
  },

  'appSend/querySendPageList'(call: Call): { records: SendOrderRow[] } {
    const { from, values } = matching(call, call.stationId, readSpan(call, 'YYYYMMDD'));
    const { size, start } = call.page(10, 'pageIndex');
    // The id settles the order of rows with equal times; without it an order could show up on two
    // pages or on none.
    const orders = call.db.all<Order>(
      `SELECT * ${from} ORDER BY time DESC, id DESC LIMIT ? OFFSET ?`,
      ...values,
      size,
      start,
    );
    const rowOf = (order: Order) => ({
      ...recordOf(call, order),
      sendPlace: order.sendCity,
      comId: String(order.expressId),
    });
    return { records: orders.map(rowOf) };
  },

  'mailStatistics/getStatistics'(call: Call) {
    // From seven days ago up to today. A list has to ask for the same days to show as many rows as
    // its counter.
    const listDays = spanOf(dayjs().subtract(7, 'day'), dayjs());
    return {
      notVerifyPay: count(call, { paymentState: '0', orderSource: '2' }, listDays),
      notPay: count(call, { paymentState: '1' }, listDays),
      payNotPrint: count(call, { paymentState: '2', orderState: '0' }, listDays),
    };
  },
};

export const orderReads = {
  'onlineExpressApi/getOnlineExpressDetailForApp.do'(call: Call): SendOrderPrintForm {
    // The account number is optional, but one that is sent must be the caller's own station.
    if (call.has('accountNumber') && call.number('accountNumber') !== call.stationId)
      throw new Refusal('无权访问其他驿站的数据', '403');
    // This reply names four sender fields with underscores, so they are taken out here and put
    // back renamed.
    const { sendProvince, sendCity, sendArea, sendAddress, ...order } = recordOf(call, ownOrder(call));
    return {
      ...order,
      send_province: sendProvince,
      send_city: sendCity,
      send_area: sendArea,
      send_address: sendAddress,
    };
  },

  'onlineExpressApi/getOnlineExpressUnPrintNum.do': (call: Call) => ({
    unPrintNum: count(call, { orderState: '0' }, [0, Number.MAX_SAFE_INTEGER]),
  }),

  'onlineExpressApi/getTodaySendStatistics.do'(call: Call) {
    const today = spanOf(dayjs());
    // A sum over no rows is null, hence the zero.
    const total = (sql: string) => call.db.one<number>(sql, call.stationId, today[0]) ?? 0;
    // The first count goes by print time, the second by the time of the order: one placed
    // yesterday and printed today is in the first, one placed yesterday and still unprinted is in
    // neither. The takings include cash, and refunds lower them.
    return {
      sendNum: total('SELECT count(*) FROM sendOrder WHERE stationId = ? AND printTime >= ?'),
      noSendNum: count(call, { orderState: '0' }, today),
      money: yuanText(total('SELECT sum(amount) FROM freightPayment WHERE stationId = ? AND at >= ?')),
    };
  },
};
