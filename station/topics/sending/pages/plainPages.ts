/*
 * Serves pages without a submit step: the list of forbidden goods, the paper price list, a
 * printable address picture and the picture of a waybill's bottom copy. The first two are built
 * from constants alone. The address picture is drawn by a script in the browser from a text in the
 * address, while the bottom copy is composed on the server as SVG from the order that a ticket
 * names.
 */
import { create } from 'qrcode';
import { sendPage } from '@/station/plumbing/http';
import { escapeHtml, layout } from '@/station/plumbing/layout';
import { reportStyle, table } from '@/station/plumbing/reports';
import { timeText } from '@/station/plumbing/time';
import type { Page, Route } from '@/station/plumbing/topic';
import type { Party } from '@/station/topics/printing/waybill';
import type { Order } from '../orders';
import { idOfTicket } from '../tickets';
import { waybillOf } from '../waybills';

/**
 * Each key becomes a heading and its value the examples below it, in the order written here.
 */
const forbidden = {
  枪支弹药和管制器具: '枪支及仿制品、子弹、匕首、弩、电击器',
  爆炸物品: '炸药、雷管、烟花爆竹',
  易燃物品和压缩气体: '汽油、酒精、油漆、打火机、气雾剂',
  有毒和腐蚀性物品: '农药、水银、硫酸、蓄电池液',
  毒品和生化制品: '毒品、麻醉药品、病原体、医疗废物',
  其他: '放射性物质、非法出版物、假币、濒危野生动物及其制品',
};

export const contrabandPage: Page = () =>
  layout(
    '违禁物品',
    `<main><article><h1>禁止寄递的物品</h1><small>收寄时请当面验视，发现以下物品应拒绝收寄</small>${Object.entries(
      forbidden,
    )
      .map(([kind, examples]) => `<h2>${kind}</h2><p>${examples}</p>`)
      .join('')}</article></main>`,
  );

const papers = [
  { 规格: '扫码寄贴纸 76×100mm', 每卷: '300张', 价格: '¥18.00' },
  { 规格: '一联面单 76×130mm', 每卷: '400张', 价格: '¥26.00' },
  { 规格: '两联面单 100×180mm', 每卷: '300张', 价格: '¥39.00' },
];

export const paperShopPage: Page = () =>
  layout('打印纸', `<main>${table('热敏打印纸（练习店铺，不出售）', papers)}</main>`, { extraStyle: reportStyle });

const sampleAddress = '江苏省南京市鼓楼区中山北路88号2幢501室 周雨 13805170321';

/** Draws a picture that the station's recognition can read. */
export const addressSlipPage: Page = (_, { searchParams }) => {
  // A missing or blank text falls back to the sample. The limit of 120 keeps the text to six lines
  // of 20 characters: the last baseline is 60 + 5 * 36 = 240, above the code that starts at 280.
  const text = searchParams.get('text')?.trim().slice(0, 120) || sampleAddress;
  // The library gives the number of cells on a side and one flat list of cells, row after row.
  const { size, data } = create(text).modules;
  // The script reads the text back from the input, so the text is escaped once, as an attribute.
  // Each cell's place follows from its index: with 25 cells a side a cell is 16 pixels wide, and
  // index 27 falls in column 2 of row 1, at x 152 and y 296.
  const body = `<main><article><h1>地址条</h1><form><input name="text" aria-label="地址" value="${escapeHtml(text)}"><button>生成</button></form>
  <canvas width="640" height="720"></canvas><a download="address.png">保存图片</a></article></main><script>
  const canvas = document.querySelector('canvas'), pen = canvas.getContext('2d'), cell = Math.floor(400 / ${size});
  pen.fillStyle = '#fffdf5';
  pen.fillRect(0, 0, 640, 720);
  pen.fillStyle = '#000';
  pen.font = '28px sans-serif';
  document.forms[0].text.value.match(/.{1,20}/gu).forEach((line, row) => pen.fillText(line, 40, 60 + row * 36));
  [...'${data.join('')}'].forEach((bit, at) => +bit && pen.fillRect(120 + (at % ${size}) * cell, 280 + Math.floor(at / ${size}) * cell, cell, cell));
  document.querySelector('a').href = canvas.toDataURL();
  </script>`;
  const extraStyle =
    'form{display:flex;gap:10px}input{flex:1}input,button{font:inherit;padding:8px}canvas{display:block;width:320px;margin:15px 0;border:1px solid #e6e6e6}';
  return layout('地址条', body, { extraStyle });
};

/** The waybill's bottom copy, drawn when it is asked for. */
export const bottomCopy: Route = (platform, { searchParams }, _request, response) => {
  const id = idOfTicket(platform.seal, 'copy', searchParams.get('ticket'));
  const order = platform.db.get<Order>('SELECT * FROM sendOrder WHERE id = ?', id);
  // A bottom copy exists only once the courier has collected the parcel, so an order without a
  // sendTime gets the same 404 as an unknown one.
  if (!order?.sendTime) return sendPage(response, '找不到此底单', 404);
  const { companyName, expressNum, sender, receiver, goods, stationName } = waybillOf(platform, order);
  // Each party takes exactly four rows, the last one blank to leave room for the ruled line. The
  // address is cut to 22 characters, which at 28 pixels each take 616 of the 700 pixels.
  const party = (mark: string, { name, phone, region, address }: Party) => [
    `${mark} ${name} ${phone}`,
    region,
    address.slice(0, 22),
    '',
  ];
  // Rows are 50 apart from y 245. The receiver's text ends at 345, above the rule at 382; the
  // sender runs from 445 to 545, above the rule at 582; goods, station and time follow from 645.
  // Another row for a party would push the text across these rules.
  const lines = [
    ...party('收', receiver),
    ...party('寄', sender),
    goods,
    stationName,
    `揽收 ${timeText(order.sendTime)}`,
  ];
  response.writeHead(200, { 'content-type': 'image/svg+xml; charset=utf-8' });
  response.end(`<svg xmlns="http://www.w3.org/2000/svg" width="700" height="820" font-family="sans-serif" fill="#2f2f33">
<rect width="700" height="820" fill="#f6f5f1"/><text x="40" y="80" font-size="44" font-weight="700">${companyName} 底单</text>
<text x="40" y="150" font-size="40">${escapeHtml(expressNum)}</text><path d="M40 190h620M40 382h620M40 582h620" stroke="#2f2f33" stroke-width="2"/>
${lines.map((line, row) => `<text x="40" y="${245 + row * 50}" font-size="28">${escapeHtml(line)}</text>`).join('')}</svg>`);
};
