/*
 * Lists parcels whose labels can be held before the simulated camera, one by a tap or many in a
 * run. Rows of the chosen list come from the station, become labels and are filtered by the search
 * text. Both ways of scanning go through `scan`, which asks the parent whether anything read the
 * label and remembers the codes read from the arrivals.
 */
import { useState } from 'react';
import type { ReaderKind } from '@/native/browser/state';
import { Tabs } from './controls';
import { Icon } from './Icon';
import { labelsOf, type ListedLabel, type ParcelRow } from './parcelLabels';
import { useScanRun } from './useScanRun';
import { useStationRows } from './useStationRows';

const lists = { arrivals: '快递员送来的', stock: '驿站的包裹' };
const emptyTexts = { arrivals: '都入库了。驿站控制台可以再送一批。', stock: '驿站还没有包裹' };
/**
 * Limits only what is drawn: a run takes its labels from the whole filtered list, so at the stock
 * it can include some that aren't shown.
 */
const shownRows = 60;
const runLength = 50;

type ListName = keyof typeof lists;

/** What one is most likely to hold before each camera. */
const listFor: Partial<Record<ReaderKind, ListName>> = {
  ScanView: 'arrivals',
  ScanHhView: 'arrivals',
  ZBarView: 'stock',
};

interface Props {
  stationId: string | number;
  readerKind?: ReaderKind;
  search: string;
  /** Returns whether anything read the label. */
  onScan: (label: ListedLabel) => Promise<boolean>;
}

/** The parcels that can be held before the camera. */
export function ParcelLists({ stationId, readerKind, search, onScan }: Props) {
  const [list, setList] = useState<ListName>('arrivals');
  const [lastKind, setLastKind] = useState<ReaderKind>();
  // Codes read from the arrivals while this component is mounted. They get a tick and are left out
  // of the next run, even if their rows are still listed.
  const [scanned, setScanned] = useState<string[]>([]);
  // Setting state while rendering makes React start again with the new list before it draws the
  // old one. It happens only when the camera changes, so a tab chosen by hand stays until then. A
  // camera without an entry in `listFor`, or none, keeps the current list.
  if (readerKind !== lastKind) {
    setLastKind(readerKind);
    setList((readerKind && listFor[readerKind]) ?? list);
  }

  // The result is passed on to the caller, and a label that nothing read isn't marked, so it can
  // be tried again.
  async function scan(label: ListedLabel) {
    const isRead = await onScan(label);
    if (isRead && list === 'arrivals') setScanned(codes => [...codes, label.code]);
    return isRead;
  }

  const run = useScanRun(scan);
  const rows = useStationRows<ParcelRow>(list, stationId);
  // A label stays if one of its texts contains the search; absent ones are passed over.
  const labels = labelsOf(rows ?? []).filter(({ title, code, phone, name }) =>
    [title, code, phone, name].some(text => text?.includes(search)),
  );
  const isScanned = ({ code }: ListedLabel) => list === 'arrivals' && scanned.includes(code);
  // Handed to `run.start` as well. The stock has no such limits: its run takes every label found,
  // tagged or scanned before.
  const isInbound = list === 'arrivals';
  // At inbound a tagged waybill would stop the run with its question.
  const nextRun = isInbound ? labels.filter(label => !label.tag && !isScanned(label)).slice(0, runLength) : labels;

  // A run is offered from two labels on, as a single one needs just a tap. `key={list}` makes a
  // new list element per tab, so its scroll position starts at the top. The empty text waits for
  // `rows`, or it would flash while they load.
  return (
    <>
      <div className="listHead">
        <Tabs label="包裹" names={lists} value={list} onChange={setList} />
        {run.left > 0 ? (
          <button className="link" onClick={run.stop}>
            停止（还有 {run.left} 件）
          </button>
        ) : (
          nextRun.length > 1 && (
            <button
              className="link"
              onClick={() => run.start(nextRun, isInbound)}
              title={`每秒五件，用于${isInbound ? '批量入库' : '盘库'}`}
            >
              连扫 {nextRun.length} 件
            </button>
          )
        )}
      </div>
      <p className="note">点一件，就是把它的面单拿到镜头前。</p>
      <ul className={`rows scrolls ${list}`} key={list}>
        {labels.slice(0, shownRows).map(label => (
          <li key={label.code}>
            <button className={isScanned(label) ? 'scanned' : undefined} onClick={() => void scan(label)}>
              <b>{label.title}</b>
              <span>{label.code}</span>
              {label.tag && <mark>{label.tag}</mark>}
              <span className="end">
                {label.name} {label.phone?.slice(-4)}
              </span>
              <Icon name={isScanned(label) ? 'tick' : 'scan'} />
            </button>
          </li>
        ))}
        {labels.length > shownRows && <li className="empty">还有更多：在上面输入单号、姓名或手机号查找</li>}
        {rows && !labels.length && <li className="empty">{search ? '没有符合的包裹' : emptyTexts[list]}</li>}
      </ul>
    </>
  );
}
