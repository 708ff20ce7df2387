import { chosenCourier, courierField, type ConsolePart } from '@/station/plumbing/console/parts';
import type { Platform } from '@/station/plumbing/platform';
import { setOpenBills } from './bills';

/** Who brings parcels to the stations, and what they owe. */
const listCouriers = ({ db }: Platform) =>
  db.all<{ expId: number; expName: string; expMoney: number; openBills: number }>(
    `SELECT stationId, expId, expName, expMoney, (SELECT count(*) FROM bill WHERE bill.expId = courier.expId AND status = 2) AS openBills,
            (SELECT group_concat(companyId) FROM courierBrand WHERE courierBrand.expId = courier.expId AND isWanted = 0) AS companyIds
     FROM courier WHERE branchState = '0' ORDER BY stationId, expId`,
  );

export const consolePart: ConsolePart = {
  title: '快递员',
  lists: { couriers: listCouriers },
  actions: {
    /** What a courier has yet to settle with a station, and the balance in fen. */
    bills(request) {
      const { stationId, expId } = chosenCourier(request);
      setOpenBills(request.db, stationId, expId, Math.min(request.number('count'), 30));
      if (request.has('expMoney'))
        request.db.run('UPDATE courier SET expMoney = ? WHERE expId = ?', request.number('expMoney'), expId);
    },
  },
  cards: [
    {
      title: '快递员账单',
      forms: [
        {
          action: 'bills',
          button: '设定',
          fields: [
            courierField,
            { name: 'count', label: '未结算账单数', value: 2 },
            { name: 'expMoney', label: '余额，以分计', isOptional: true },
          ],
        },
      ],
      rows: platform =>
        listCouriers(platform).map(({ expId, expName, expMoney, openBills }) => ({
          left: String(expId),
          right: `余额¥${(expMoney / 100).toFixed(2)}`,
          text: `${expName}：${openBills}个未结算账单`,
        })),
    },
  ],
};
