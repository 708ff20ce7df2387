/*
 * Lists QR codes to hold before the camera and passes the pressed one to onScan. Three lists of
 * the console are brought into one shape of title, text and code; each counts as empty until its
 * first answer.
 */
import { Icon } from './Icon';
import { useStationRows } from './useStationRows';

interface PrintBox {
  deviceName: string;
  stationName: string | null;
  code: string;
}

interface Sticker {
  stationId: number;
  sendName: string;
  receiveName: string;
  /**
   * Only the part after the origin: the list puts location.origin before it, while the other codes
   * are used as they come.
   */
  code: string;
}

interface Props {
  stationId: string | number;
  onScan: (label: { code: string }) => void;
}

/** The codes on cloud printers and the document camera, and on the stickers with which customers have ordered. */
export function QrCodes({ stationId, onScan }: Props) {
  // No station is passed to the hook, so stickers are filtered below. Ids are compared as strings,
  // so '7' matches 7.
  const boxes = useStationRows<PrintBox>('printBoxes') ?? [];
  const stickers = useStationRows<Sticker>('stickers') ?? [];
  const cameras = useStationRows<{ stationName: string | null; code: string }>('documentCameras') ?? [];
  // The code is also the row's key, so it must be unique across all three lists.
  const codes = [
    ...boxes.map(({ deviceName, stationName, code }) => ({ title: deviceName, text: stationName ?? '未绑定', code })),
    ...cameras.map(({ stationName, code }) => ({ title: '高拍仪', text: stationName ?? '未登录', code })),
    ...stickers
      .filter(sticker => String(sticker.stationId) === String(stationId))
      .map(({ sendName, receiveName, code }) => ({
        title: '寄件贴纸',
        text: `${sendName} 寄给 ${receiveName}`,
        code: location.origin + code,
      })),
  ];
  return (
    <>
      <h3>二维码</h3>
      <ul className="rows scrolls qrCodes">
        {codes.map(({ title, text, code }) => (
          <li key={code}>
            <button onClick={() => onScan({ code })}>
              <b>{title}</b>
              <span className="end">{text}</span>
              <Icon name="scan" />
            </button>
          </li>
        ))}
      </ul>
    </>
  );
}
