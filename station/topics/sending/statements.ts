/*
 * Makes spreadsheets of a station's orders and serves them for download. makeStatement reads the
 * orders of the chosen days, turns them into rows of cells and stores these as JSON under a random
 * token. queryMailBill lists the statements with a link built from that token, and statementFile
 * turns the stored cells into an xls file when the link is opened. Later changes to an order thus
 * don't alter a statement already made.
 */
import { randomUUID } from 'node:crypto';
import type { SendStatement } from '@/business/domain/types/sendOperations';
import type { Call, Request } from '@/station/plumbing/call';
import { sendPage } from '@/station/plumbing/http';
import { Refusal } from '@/station/plumbing/refusal';
import { now, timeText } from '@/station/plumbing/time';
import type { Route } from '@/station/plumbing/topic';
import { companyName } from '@/station/topics/brands/catalogue';
import { paymentNames, stateNames, type Order } from './orders';
import { readSpan } from './values';

/**
 * The row is complete at once, but is listed with status 0 and no link for this long: one created
 * at second 100 is ready at 103.
 */
const buildingSeconds = 3;

/**
 * The keys are the headings, and their sequence is that of the columns. The widths in
 * statementFile go by position, so a column inserted among the first four shifts them.
 */
const columns: Record<string, (order: Order) => string | number> = {
  订单号: order => order.orderNum,
  下单时间: order => timeText(order.time),
  快递公司: order => companyName(order.expressId),
  运单号: order => order.expressNum,
  寄件人: order => order.sendName,
  收件人: order => order.receiveName,
  收件城市: order => order.receivePlace,
  '重量(kg)': order => order.weight / 1000,
  '运费(元)': order => order.money / 100,
  '优惠(元)': order => order.couponMoney / 100,
  订单状态: order => stateNames[order.orderState] ?? '',
  // The refund is looked at first, because a cancelled order keeps its paid state.
  付款状态: order => (order.refundStatus ? '已退款' : (paymentNames[order.paymentState] ?? '')),
};

/** Of the days `startTime` to `endTime`. */
export function makeStatement(request: Request, stationId: number, createTime = now()) {
  // The upper bound is exclusive, and readSpan sets it to the midnight after endTime, so orders of
  // the last day are included. A malformed date throws here, before anything is stored.
  const orders = request.db.all<Order>(
    'SELECT * FROM sendOrder WHERE stationId = ? AND time >= ? AND time < ? ORDER BY time, id',
    stationId,
    ...readSpan(request, 'YYYY-MM-DD', ['startTime', 'endTime']),
  );
  // The first row holds the headings, so days without orders still give a sheet with one row.
  const cells = [Object.keys(columns), ...orders.map(order => Object.values(columns).map(cell => cell(order)))];
  request.db.insert('sendStatement', {
    stationId,
    createTime,
    startTime: request.text('startTime'),
    endTime: request.text('endTime'),
    token: randomUUID(),
    cells: JSON.stringify(cells),
  });
}

export const statementActions = {
  'appSend/createMailBill': (call: Call) => makeStatement(call, call.stationId),

  'appSend/queryMailBill': ({ db, stationId, origin }: Call): SendStatement[] =>
    db
      .all<SendStatement & { token: string }>(
        'SELECT id, createTime, startTime, endTime, token, createTime <= ? AS status FROM sendStatement WHERE stationId = ? ORDER BY id DESC',
        now() - buildingSeconds,
        stationId,
      )
      .map(({ token, ...statement }) => ({
        ...statement,
        url: statement.status ? `${origin}/sendStatements/${token}.xls` : '',
      })),

  'appSend/removeMailBill'(call: Call) {
    // Matching the station as well keeps one station from removing another's statement; that id is
    // then refused like an unknown one.
    const sql = 'DELETE FROM sendStatement WHERE id = ? AND stationId = ?';
    if (!call.db.run(sql, call.number('mailBillId'), call.stationId).changes) throw new Refusal('对账单不存在');
  },
};

export const statementFile: Route = async ({ db }, { pathname }, _request, response) => {
  const cells = db.one<string>('SELECT cells FROM sendStatement WHERE token = ?', /([\w-]+)\.xls$/.exec(pathname)?.[1]);
  if (!cells) return sendPage(response, '对账单不存在', 404);
  const { utils, write } = await import('@e965/xlsx'); // large, and seldom needed
  const sheet = utils.aoa_to_sheet(JSON.parse(cells) as unknown[][]);
  // The four columns up to the waybill number are 20 characters wide, the others 10.
  sheet['!cols'] = Object.keys(columns).map((_, place) => ({ wch: place < 4 ? 20 : 10 }));
  response.writeHead(200, { 'content-type': 'application/vnd.ms-excel', 'access-control-allow-origin': '*' });
  response.end(write(utils.book_new(sheet, '对账单'), { type: 'buffer', bookType: 'xls' }));
};
