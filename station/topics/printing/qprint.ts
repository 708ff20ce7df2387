import type { Call } from '@/station/plumbing/call';
import { ownBox } from './printBoxes';
import { Refusal } from '@/station/plumbing/refusal';
import { now } from '@/station/plumbing/time';

/** Cloud printers. */
export const qprint = {
  'qprint/bindQprintDevice.do'(call: Call) {
    const { db, stationId } = call;
    const box = db.get<{ id: number; stationId: number }>(
      'SELECT id, stationId FROM printBox WHERE deviceId = ?',
      call.needed('deviceId', '设备编号'),
    );
    if (!box) throw new Refusal('找不到该云打印机，请扫描机身上的二维码');
    if (box.stationId && box.stationId !== stationId) throw new Refusal('该云打印机已被其他驿站绑定');
    if (!box.stationId) db.update('printBox', box.id, { stationId, boundAt: now() });
  },

  'qprint/getBindDevices.do': ({ db, stationId }: Call) => ({
    records: db.all(
      'SELECT id, deviceId, deviceName FROM printBox WHERE stationId = ? ORDER BY boundAt, id',
      stationId,
    ),
  }),

  'qprint/unBindQprintDevice.do'(call: Call) {
    const { changes } = call.db.run(
      "UPDATE printBox SET stationId = 0, isDefault = 0, wifiName = '' WHERE id = ? AND stationId = ?",
      call.number('id'),
      call.stationId,
    );
    if (!changes) throw new Refusal('该云打印机已解绑');
  },

  'qprint/setDefaultBindDevice.do'(call: Call) {
    const { id } = ownBox(call, call.text('deviceId'));
    call.db.run('UPDATE printBox SET isDefault = (id = ?) WHERE stationId = ?', id, call.stationId);
  },

  /** The box gets the message as it is; of its network only the name stays here. */
  'qprint/sendPrintCustMsg'(call: Call) {
    const info = call.record('info');
    const { id } = ownBox(call, info.text('deviceId'));
    if (info.text('bizInfo1') !== 'wifisetting') throw new Refusal('云打印机不支持此消息');
    call.db.update('printBox', id, { wifiName: accountOf(call.record('data').text('datas')) });
  },
};

function accountOf(text: string) {
  try {
    const { account } = Object(JSON.parse(text)) as { account?: unknown };
    if (typeof account === 'string' && account) return account;
  } catch {
    // refused below
  }
  throw new Refusal('无线网设置不正确');
}
