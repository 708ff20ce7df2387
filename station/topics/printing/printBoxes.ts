import type { Call } from '@/station/plumbing/call';
import type { Database } from '@/station/plumbing/database';
import { Refusal } from '@/station/plumbing/refusal';
import { now } from '@/station/plumbing/time';

/** Boxes that were sold; a station binds one by its QR code. */
export const soldBoxes = [
  { deviceId: 'TK8A2107', deviceName: 'Tovik快收云盒-2107' },
  { deviceId: 'TK8A2108', deviceName: 'Tovik快收云盒-2108' },
  { deviceId: 'zvkcloud60311', deviceName: '云打印机-0311' },
];

/** What the code on a box says. */
export const boxCode = (deviceId: string) =>
  deviceId.startsWith('zvkcloud') ? deviceId : `zvk_cloudprint_${deviceId}`;

interface PrintBox {
  id: number;
  stationId: number;
  deviceId: string;
  deviceName: string;
}

export function ownBox({ db, stationId }: Call, deviceId: string) {
  const box = db.get<PrintBox>(
    'SELECT id, stationId, deviceId, deviceName FROM printBox WHERE deviceId = ? AND stationId = ?',
    deviceId,
    stationId,
  );
  if (!box) throw new Refusal('云打印机未绑定，请重新选择打印机');
  return box;
}

/** For the printer that the app has chosen: a cloud box prints at once, any other one gets its commands from the app. */
export function deliver(call: Call, content: string, commands: string[]) {
  if (call.text('qprintFlag') === '1') printOnBox(call.db, ownBox(call, call.text('deviceId')), content, commands);
  return commands;
}

export function printOnBox(
  db: Database,
  { stationId, deviceId, deviceName }: PrintBox,
  content: string,
  commands: string[],
) {
  db.insert('print', {
    stationId,
    deviceId,
    deviceName,
    content,
    commands: JSON.stringify(commands),
    printedAt: now(),
  });
}

export const defaultBox = (db: Database, stationId: number) =>
  db.get<PrintBox>('SELECT * FROM printBox WHERE stationId = ? AND isDefault', stationId);
