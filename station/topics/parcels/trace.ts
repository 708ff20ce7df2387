import { companyName } from '@/station/topics/brands/catalogue';
import { dockingState } from '@/station/topics/brands/docking';
import { handleType } from './parcels';
import type { Platform } from '@/station/plumbing/platform';
import { timeText } from '@/station/plumbing/time';
import { editionOf, escapeHtml, layout } from '@/station/plumbing/layout';

const waits = (station: string) => `快件已到达【${station}】，请凭取件码取件`;

/** What an express company tells of a parcel whoever asks: where it was, never for whom. */
const steps: Record<number, (station: string) => string> = {
  [handleType.takeIn]: waits,
  [handleType.takeInBatch]: waits,
  [handleType.takeInAgain]: waits,
  [handleType.handOut]: station => `快件已从【${station}】取走，感谢使用`,
  [handleType.handOutByPhoto]: station => `快件已从【${station}】取走，感谢使用`,
  [handleType.signOnly]: station => `快件已由【${station}】签收`,
  [handleType.reject]: station => `收件人拒收，快件暂存【${station}】`,
  [handleType.unusual]: station => `快件异常，【${station}】正在处理`,
  [handleType.rejectPickup]: station => `快件已从【${station}】退回`,
  [handleType.unusualPickup]: station => `快件已从【${station}】退回`,
};

/** Not told to a company whose docking the station has closed. */
const signOffs: number[] = [handleType.handOut, handleType.handOutByPhoto, handleType.signOnly];

interface Step {
  docking: string | null;
  how: number;
  at: number;
  stationName: string;
}

const style = `
ol{list-style:none;margin:0;padding:0}
li{position:relative;margin:0;padding:0 0 20px 24px;color:#666}
li:last-child{padding-bottom:0}
li::before{content:"";position:absolute;left:4px;top:8px;width:8px;height:8px;border-radius:4px;background:#b5b5b5}
li:not(:last-child)::after{content:"";position:absolute;left:7.5px;top:20px;bottom:-4px;width:1px;background:#e6e6e6}
li:first-child{color:#333;font-weight:700}
li:first-child::before{background:var(--theme)}
time{display:block;font-size:13px;font-weight:400;color:#666;font-variant-numeric:tabular-nums}`;

/** Where a waybill has been, newest first. */
export function tracePage({ db }: Platform, address: URL) {
  const mailNo = address.searchParams.get('expressNum') ?? '';
  const done = db.all<Step>(
    `SELECT handleType AS how, handleTime AS at, stationName, brand.status AS docking FROM station
     CROSS JOIN parcel ON parcel.stationId = station.id AND mailNo = ? JOIN parcelLog ON parcelId = parcel.id
     LEFT JOIN brand ON brand.stationId = station.id AND brand.companyId = parcel.companyId
     ORDER BY handleTime DESC, parcelLog.id DESC`,
    mailNo,
  );
  const events = done.flatMap(({ how, at, stationName, docking }) => {
    if (docking === dockingState.closedByStation && signOffs.includes(how)) return [];
    const text = steps[how]?.(stationName);
    return text ? `<li>${escapeHtml(text)}<time>${timeText(at)}</time></li>` : [];
  });
  const coming = db.one<string>(
    'SELECT stationName FROM announced JOIN station ON station.id = stationId WHERE mailNo = ?',
    mailNo,
  );
  if (coming) events.unshift(`<li>${escapeHtml(`快递员正在派送，即将送达【${coming}】`)}</li>`);
  const title = `${companyName(Number(address.searchParams.get('expressId')))} ${mailNo}`.trim();
  const body = events.length ? `<ol>${events.join('')}</ol>` : '<p class="faint">暂无物流信息</p>';
  return layout('物流详情', `<main><article><h1>${escapeHtml(title)}</h1></article><article>${body}</article></main>`, {
    colour: editionOf(address).colour,
    extraStyle: style,
  });
}
