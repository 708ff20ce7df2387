import { useEffect, useState } from 'react';
import { ownRows, readRows } from './stationRows';

interface QrCode {
  title: string;
  text: string;
  code: string;
}

interface PrintBox {
  deviceName: string;
  stationName: string | null;
  code: string;
}

interface Sticker {
  stationId: number;
  sendName: string;
  receiveName: string;
  code: string;
}

async function readCodes(stationId?: string | number): Promise<QrCode[]> {
  const [boxes, stickers] = await Promise.all([readRows<PrintBox>('printBoxes'), readRows<Sticker>('stickers')]);
  return [
    ...boxes.map(({ deviceName, stationName, code }) => ({ title: deviceName, text: stationName ?? '未绑定', code })),
    ...ownRows(stickers, stationId).map(({ sendName, receiveName, code }) => ({
      title: '寄件贴纸',
      text: `${sendName} 寄给 ${receiveName}`,
      code: location.origin + code,
    })),
  ];
}

interface QrCodesProps {
  stationId?: string | number;
  onScan: (code: string) => void;
}

/** The codes on cloud printers, and on the stickers with which customers have ordered. */
export function QrCodes({ stationId, onScan }: QrCodesProps) {
  const [codes, setCodes] = useState<QrCode[]>([]);
  useEffect(() => void readCodes(stationId).then(setCodes), [stationId]);
  return (
    <>
      <div className="listHead">
        <h3>二维码</h3>
      </div>
      <ul className="rows">
        {codes.map(({ title, text, code }) => (
          <li key={code}>
            <button onClick={() => onScan(code)}>
              <b>{title}</b>
              <span>{text}</span>
            </button>
          </li>
        ))}
        {!codes.length && <li className="empty">还没有二维码</li>}
      </ul>
    </>
  );
}
