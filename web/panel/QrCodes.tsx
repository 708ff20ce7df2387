import { useEffect, useState } from 'react';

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
  sendName: string;
  receiveName: string;
  code: string;
}

const read = async <Row,>(name: string) => (await (await fetch(`/console/api/${name}`)).json()) as Row[];

async function readCodes(): Promise<QrCode[]> {
  const [boxes, stickers] = await Promise.all([read<PrintBox>('printBoxes'), read<Sticker>('stickers')]);
  return [
    ...boxes.map(({ deviceName, stationName, code }) => ({ title: deviceName, text: stationName ?? '未绑定', code })),
    ...stickers.map(({ sendName, receiveName, code }) => ({ title: '寄件贴纸', text: `${sendName} 寄给 ${receiveName}`, code: location.origin + code })),
  ];
}

/** The codes on cloud printers, and on the stickers with which customers have ordered. */
export function QrCodes({ onScan }: { onScan: (code: string) => void }) {
  const [codes, setCodes] = useState<QrCode[]>([]);
  useEffect(() => void readCodes().then(setCodes, () => {}), []);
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
