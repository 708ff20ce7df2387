import { create as createQrCode } from 'qrcode/lib/core/qrcode';
import { useEffect, useState, type FormEvent } from 'react';
import { isQrText } from '../../native/browser/scannerTwins';
import type { PhoneState } from '../../native/browser/state';
import { Card, Switch } from './Card';
import type { CardProps } from './DevicePanel';
import { QrCodes } from './QrCodes';
import { ownRows, readRows } from './stationRows';

/** One row of the station's parcels, as its console tells them. */
interface StationParcel {
  stationId: number;
  parcelId: number;
  mailNo: string;
  takeCode: string;
  recipientName: string;
  recipientMobile: string;
  parcelStatus: number;
}

/** A parcel that a courier is bringing, with what its label shows. */
interface Arrival {
  stationId: number;
  mailNo: string;
  companyName: string;
  recipientName: string;
  recipientMobile: string;
}

const shownParcels = 8;
const readerNames = {
  ScanView: '面单相机已打开',
  ScanHhView: '框选相机已打开',
  ZBarView: '扫码相机已打开',
  CameraView: '相机已打开',
};

function describeReader({ readers, hasScanBroadcast }: PhoneState) {
  const reader = readers.at(-1);
  if (reader) return readerNames[reader.kind];
  return hasScanBroadcast ? '扫描头已开启' : undefined;
}

/** A waybill number that the station doesn't have yet. */
const inventWaybill = () => `78${String(Date.now()).slice(-9)}${Math.floor(Math.random() * 900 + 100)}`;
const inventPhone = () => `138${String(Math.floor(Math.random() * 1e8)).padStart(8, '0')}`;

/** Read again whenever the app begins or ends to read codes: parcels have come and gone since. */
function useParcels(reader?: string) {
  const [parcels, setParcels] = useState<StationParcel[]>([]);
  const [arrivals, setArrivals] = useState<Arrival[]>([]);
  const load = () =>
    Promise.all([readRows<StationParcel>('parcels').then(setParcels), readRows<Arrival>('arrivals').then(setArrivals)]);
  useEffect(() => void load(), [reader]);
  return { parcels, arrivals, load };
}

const holds = (text: string, ...fields: string[]) => fields.some(field => field.includes(text));

export function ScanCard({ phone, state }: CardProps) {
  const [code, setCode] = useState('');
  const [search, setSearch] = useState('');
  const [number, setNumber] = useState('');
  const [shelf, setShelf] = useState('3-2');
  const [refusal, setRefusal] = useState('');
  const reader = describeReader(state);
  const stock = useParcels(reader);
  const [parcels, arrivals] = [ownRows(stock.parcels, state.stationId), ownRows(stock.arrivals, state.stationId)];

  const wanted = code.trim();
  const matches = parcels.filter(({ mailNo, takeCode, recipientMobile, recipientName }) =>
    holds(search, mailNo, takeCode, recipientMobile, recipientName),
  );
  const coming = arrivals.filter(({ mailNo, recipientMobile, recipientName }) =>
    holds(search, mailNo, recipientMobile, recipientName),
  );

  const tell = (isRead: boolean) =>
    setRefusal(isRead ? '' : '应用现在没有在扫码：先打开一个扫码页面，或选一台扫描终端');
  const scan = async (text: string, mobile: string, name?: string, company?: string) => {
    const qrCode = isQrText(text) ? createQrCode(text, { errorCorrectionLevel: 'M' }).modules : undefined;
    tell(await phone.scan({ code: text, qrCode, phone: mobile, name, company }));
  };

  function submit(event: FormEvent) {
    event.preventDefault();
    if (wanted) void scan(wanted, number.trim());
  }

  function type(text: string) {
    setCode(text);
    setSearch(text.trim());
  }

  function scanNew() {
    const [waybill, mobile] = [inventWaybill(), inventPhone()];
    setCode(waybill);
    setSearch('');
    setNumber(mobile);
    void scan(waybill, mobile);
  }

  return (
    <Card icon="scan" title="扫码" state={reader ?? '没有在扫码'} isActive={Boolean(reader)}>
      <form onSubmit={submit}>
        <label className="field">
          <span>单号或二维码内容</span>
          <input
            value={code}
            onChange={event => type(event.target.value)}
            placeholder="输入后按回车，也可查找下面的包裹"
          />
        </label>
        <label className="field">
          <span>面单上的手机号</span>
          <input
            value={number}
            onChange={event => setNumber(event.target.value)}
            inputMode="tel"
            placeholder="可不填"
          />
        </label>
        <div className="buttons">
          <button className="main" disabled={!wanted}>
            扫描
          </button>
          <button type="button" onClick={scanNew}>
            扫一件新包裹
          </button>
          <button
            type="button"
            disabled={!wanted}
            onClick={() => void phone.photographLabel({ code: wanted, phone: number.trim() })}
          >
            拍面单照片
          </button>
        </div>
      </form>
      <div className="inline">
        <label className="field">
          <span>货架码</span>
          <input value={shelf} onChange={event => setShelf(event.target.value)} />
        </label>
        <button onClick={() => tell(phone.scanShelf(shelf.trim()))} disabled={!shelf.trim()}>
          扫货架
        </button>
        <Switch
          label="用电脑的摄像头"
          isOn={state.settings.usesCamera ?? false}
          onChange={usesCamera => phone.set({ usesCamera })}
        />
      </div>
      {refusal && (
        <p className="hint" role="status">
          {refusal}
        </p>
      )}
      {state.readers.at(-1)?.kind === 'ZBarView' && (
        <QrCodes stationId={state.stationId} onScan={text => void scan(text, '')} />
      )}
      <div className="listHead">
        <h3>快递员送来的</h3>
      </div>
      <ul className="rows">
        {coming.slice(0, shownParcels).map(({ mailNo, companyName, recipientName, recipientMobile }) => (
          <li key={mailNo}>
            <button onClick={() => void scan(mailNo, recipientMobile, recipientName, companyName)}>
              <b>{companyName.replace('快递', '')}</b>
              <span>{mailNo}</span>
              <span>
                {recipientName} {recipientMobile.slice(-4)}
              </span>
            </button>
          </li>
        ))}
        {!coming.length && <li className="empty">没有符合的包裹</li>}
      </ul>
      <div className="listHead">
        <h3>驿站的包裹</h3>
        <button className="link" onClick={() => void stock.load()}>
          刷新
        </button>
      </div>
      <ul className="rows">
        {matches.slice(0, shownParcels).map(parcel => (
          <li key={parcel.parcelId}>
            <button onClick={() => void scan(parcel.mailNo, parcel.recipientMobile, parcel.recipientName)}>
              <b>{parcel.takeCode}</b>
              <span>{parcel.mailNo}</span>
              <span>
                {parcel.recipientName} {parcel.recipientMobile.slice(-4)}
              </span>
            </button>
          </li>
        ))}
        {!matches.length && <li className="empty">{parcels.length ? '没有符合的包裹' : '驿站还没有包裹'}</li>}
      </ul>
    </Card>
  );
}
