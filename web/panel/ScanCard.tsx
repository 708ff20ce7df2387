/*
 * Holds labels before the phone's scanner, whether typed, made up or chosen from the lists of
 * parcels and QR codes. They all go through scan, whose answer says whether anything read them and
 * decides if the hint appears. Shelf codes and photographs of labels take their own ways to the
 * phone. The typed code doubles as the search text for the parcel lists.
 */
import { create as createQrCode } from 'qrcode/lib/core/qrcode';
import { useState } from 'react';
import { isQrText, readerInUse } from '@/native/browser/scannerTwins';
import type { ParcelInView, PhoneState } from '@/native/browser/state';
import { Card, type CardProps } from './Card';
import { Field, FormLine, Switch } from './controls';
import { ParcelLists } from './ParcelLists';
import { QrCodes } from './QrCodes';

const readerNames = {
  ScanView: '面单相机已打开',
  ScanHhView: '框选相机已打开',
  ZBarView: '扫码相机已打开',
  CameraView: '相机已打开',
};

/**
 * A camera view goes before the scan head. Undefined means that nothing reads, which also disables
 * the photograph button.
 */
function describeReader(state: PhoneState) {
  const reader = readerInUse(state);
  if (reader) return readerNames[reader.kind];
  return state.hasScanBroadcast ? '扫描头已开启' : undefined;
}

/**
 * Each digit is drawn alone and kept as text, so leading zeros stay and the length is exact.
 */
const digits = (length: number) => Array.from({ length }, () => Math.floor(Math.random() * 10)).join('');

export function ScanCard({ phone, state }: CardProps) {
  const [code, setCode] = useState('');
  const [number, setNumber] = useState('');
  const [search, setSearch] = useState('');
  const [shelf, setShelf] = useState('3-2');
  const [wasUnread, setUnread] = useState(false);
  const [photographed, setPhotographed] = useState<ParcelInView>();
  const { stationId, readers, parcelInView } = state;
  const reader = describeReader(state);
  const readerKind = readers.at(-1)?.kind;
  // Undefined for a blank code, which disables the button. The phone number may be empty.
  const typed = code.trim() ? { code: code.trim(), phone: number.trim() } : undefined;
  // A parcel already in view wins over what is typed.
  const toPhotograph = parcelInView ?? typed;
  // Setting state while rendering makes React render again at once, so the outdated hint never
  // shows. The check on wasUnread ends the loop after one round.
  if (wasUnread && reader) setUnread(false);

  // The answer is returned as well as kept, because a run of scans, as in useScanRun, stops at the
  // first false.
  async function scan(label: ParcelInView) {
    setPhotographed(undefined);
    // Other codes carry no matrix: qrCode is then undefined.
    const qrCode = isQrText(label.code) ? createQrCode(label.code, { errorCorrectionLevel: 'M' }).modules : undefined;
    const isRead = await phone.scan({ ...label, qrCode });
    setUnread(!isRead);
    return isRead;
  }

  // The note appears only once the phone has finished; the next scan removes it.
  async function photograph(label: ParcelInView) {
    await phone.photographLabel(label);
    setPhotographed(label);
  }

  function type(text: string) {
    setCode(text);
    setSearch(text.trim());
  }

  // Gives a parcel number of 2 + 12 = 14 digits and a phone number of 3 + 8 = 11. The label goes
  // to scan directly, since the new state can't be read before the next rendering. The search is
  // emptied so that the made-up number doesn't filter the lists.
  function scanStranger() {
    const label = { code: `78${digits(12)}`, phone: `138${digits(8)}` };
    setCode(label.code);
    setNumber(label.phone);
    setSearch('');
    void scan(label);
  }

  // ParcelLists has the station as its key, so its state starts afresh when another station signs
  // in.
  return (
    <Card
      icon="scan"
      title="扫码"
      className={stationId === undefined ? undefined : 'scanning'}
      state={reader ?? '没有在扫码'}
      isActive={Boolean(reader)}
      control={
        <Switch
          label="电脑摄像头"
          value={state.settings.usesCamera ?? false}
          onChange={usesCamera => phone.set({ usesCamera })}
        />
      }
    >
      <FormLine onSubmit={() => typed && void scan(typed)}>
        <Field
          isWide
          label="单号或二维码内容"
          type="search"
          value={code}
          onChange={type}
          placeholder="也可查找下面的包裹"
        />
        <Field label="面单上的手机号" value={number} onChange={setNumber} inputMode="tel" placeholder="可不填" />
        <button className="main" disabled={!typed}>
          扫描
        </button>
      </FormLine>
      <FormLine onSubmit={() => setUnread(!phone.scanShelf(shelf.trim()))}>
        <div className="joined">
          <input aria-label="货架码" value={shelf} onChange={event => setShelf(event.target.value)} />
          <button disabled={!shelf.trim()}>扫货架</button>
        </div>
        <button type="button" onClick={scanStranger} title="编一个驿站不认识的单号和手机号">
          扫一件新包裹
        </button>
        <button
          type="button"
          disabled={!reader || !toPhotograph}
          onClick={() => toPhotograph && void photograph(toPhotograph)}
        >
          拍面单照片
        </button>
      </FormLine>
      {wasUnread && (
        <p className="hint" role="status">
          应用现在没有在扫码：先打开入库或扫一扫页面，或在“手机设置”里换成扫描终端。
        </p>
      )}
      {photographed && (
        <p className="note" role="status">
          拍了这件的面单：{[photographed.code, photographed.name, photographed.phone].filter(Boolean).join(' ')}
        </p>
      )}
      {stationId !== undefined && (
        <>
          {readerKind === 'ZBarView' && <QrCodes stationId={stationId} onScan={scan} />}
          <ParcelLists key={stationId} stationId={stationId} readerKind={readerKind} search={search} onScan={scan} />
        </>
      )}
    </Card>
  );
}
