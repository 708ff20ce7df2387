import { fitSize, Sheet } from './sheet';

export interface Party {
  name: string;
  phone: string;
  /** Province, city and district. */
  region: string;
  address: string;
}

export interface Waybill {
  expressNum: string;
  companyName: string;
  orderNum: string;
  sender: Party;
  receiver: Party;
  /** Such as "文件 0.8kg". */
  goods: string;
  /** In yuan; empty where the station doesn't print it. */
  freight: string;
  note: string;
  stationName: string;
  time: string;
}

export interface WaybillChoices {
  /** The paper carries the company's mark already. */
  hasPrintedMark: boolean;
  isTwoPart: boolean;
}

const margin = 24;

function writeParty(sheet: Sheet, title: string, { name, phone, region, address }: Party, y: number, size: number) {
  const x = margin + size * 2;
  sheet.text(title, { x: margin, y, size });
  const below = sheet.text(`${name} ${phone}`, { x, y, size, width: sheet.width - x - margin });
  return sheet.text(region + address, { x, y: below, size, width: sheet.width - x - margin }) + 8;
}

function writePart(sheet: Sheet, waybill: Waybill, y: number, { hasPrintedMark }: WaybillChoices) {
  const { companyName, expressNum, receiver, sender, goods, freight, note, orderNum, stationName, time } = waybill;
  const width = sheet.width - 2 * margin;
  const line = (text: string, at: number, size = 24) => sheet.text(text, { x: margin, y: at, size, width });
  if (!hasPrintedMark) sheet.text(companyName, { x: margin, y, size: 40 });
  let below = sheet.line(y + 52) + 10;
  below = sheet.text(receiver.region, { x: margin, y: below, size: fitSize(receiver.region, width, 48), width }) + 6;
  below = sheet.line(below) + 14;
  below = sheet.barcode(expressNum, { y: below, height: 72, size: 32 }) + 6;
  below = sheet.line(below) + 12;
  below = writeParty(sheet, '收', receiver, below, 32);
  below = writeParty(sheet, '寄', sender, below, 24);
  below = sheet.line(below) + 12;
  below = line(freight ? `${goods}  运费${freight}元` : goods, below);
  if (note) below = line(`备注：${note}`, below);
  return line(`${stationName} ${time} 订单${orderNum}`, below, 20);
}

/** The waybill that goes onto a parcel that a customer sends; the second part stays with the station. */
export function drawWaybill(waybill: Waybill, choices: WaybillChoices) {
  const sheet = choices.isTwoPart ? new Sheet(100, 180) : new Sheet(76, 130);
  writePart(sheet, waybill, 16, choices);
  if (choices.isTwoPart) {
    sheet.line(sheet.height / 2, 4);
    writePart(sheet, waybill, sheet.height / 2 + 20, choices);
  }
  return sheet;
}
