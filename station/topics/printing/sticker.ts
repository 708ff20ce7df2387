import { Sheet } from './sheet';

interface Sticker {
  number: string;
  /** Where the customer places the order, and later follows the parcel. */
  address: string;
  brand: string;
  stationName: string;
  stationPhone: string;
}

/** For a customer who sends a parcel: one part goes onto it, the other stays in the customer's hand. */
export function drawSticker({ number, address, brand, stationName, stationPhone }: Sticker) {
  const sheet = new Sheet(76, 100);
  const parts = [
    {
      caption: '微信，扫码寄件',
      fields: ['姓名 ____________', '电话 ____________'],
      note: `"${brand}APP"扫描二维码打印电子面单`,
      tag: '包裹联，此联贴在包裹上',
    },
    {
      caption: '微信，扫码查件',
      fields: [`门店 ${stationName}`, `电话 ${stationPhone}`],
      note: '只需扫一扫，即可寄件与查件',
      tag: '客户联，此联客户留存',
    },
  ];
  parts.forEach(({ caption, fields, note, tag }, index) => {
    const top = (index * sheet.height) / 2;
    if (index) sheet.line(top, 4);
    sheet.text(brand, { x: 24, y: top + 20, size: 32 });
    sheet.text(number.split('').join(' '), { x: 300, y: top + 20, size: 32, width: 284, align: 'right' });
    sheet.qr(address, 36, top + 80, 5);
    sheet.text(caption, { x: 24, y: top + 262, size: 24 });
    let below = top + 90;
    for (const field of fields) below = sheet.text(field, { x: 250, y: below, size: 24, width: 334 }) + 12;
    sheet.text(note, { x: 250, y: below, size: 20, width: 334 });
    sheet.text(tag, { x: 24, y: top + 340, size: 24, width: 560, align: 'right' });
  });
  return sheet;
}
