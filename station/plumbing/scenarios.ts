import { makeBills, setOpenBills } from '@/station/topics/couriers/bills';
import type { Database } from './database';
import { setSetting } from '@/station/topics/settings/settings';
import { now } from './time';
import { accounts, addAccounts, type Account } from '@/station/topics/accounts/seeds';
import { addAnnouncements } from '@/station/topics/home/seeds';
import { addContacts } from '@/station/topics/contacts/seeds';
import type { Platform } from './platform';
import { soldBoxes } from '@/station/topics/printing/printBoxes';
import { platformTemplates, templateKind } from '@/station/topics/notices/templates';
import { addOrders } from '@/station/topics/sending/seeds';
import { addPartners } from '@/station/topics/couriers/seeds';
import { Random } from './random';
import { addParcels, announceParcels } from '@/station/topics/parcels/seeds';

export const scenarioNames = ['demo', 'empty', 'large'] as const;
export type ScenarioName = (typeof scenarioNames)[number];

interface Size {
  contacts: number;
  days: number;
  perDay: number;
  /** How many layers each shelf has. */
  layers: number[];
}

/** Stations that have been at work for a while, by account; all others are new. */
const sizes: Record<ScenarioName, Record<string, Size>> = {
  demo: {
    station1: { contacts: 420, days: 35, perDay: 26, layers: [4, 4, 5, 3, 0] },
    station2: { contacts: 90, days: 14, perDay: 8, layers: [3, 3] },
  },
  empty: {},
  large: { station1: { contacts: 50_000, days: 60, perDay: 333, layers: Array<number>(20).fill(5) } },
};

/** Couriers settle within days. One is late, another has used up his balance. */
function settleMostBills(db: Database, stationId: number) {
  db.run('UPDATE bill SET status = 3 WHERE stationId = ?', stationId);
  const [late, broke] = db.all<{ expId: number }>(
    "SELECT expId FROM courier WHERE stationId = ? AND branchState = '0' ORDER BY expId DESC LIMIT 2",
    stationId,
  );
  if (late) setOpenBills(db, stationId, late.expId, 4);
  if (!broke) return;
  setOpenBills(db, stationId, broke.expId, 1);
  db.run('UPDATE courier SET expMoney = 0 WHERE expId = ?', broke.expId);
}

const stationTemplates = [
  {
    templateSince: templateKind.arrival,
    templateContent: '{companyName}到啦，取件码{frameCode}，{openTime}都在，{address}',
    templateStatus: 1,
  },
  {
    templateSince: templateKind.arrival,
    templateContent: '取件码{frameCode}，到店取件满三次送鸡蛋',
    templateStatus: 2,
    remarks: '不能包含营销内容',
  },
  {
    templateSince: templateKind.retention,
    templateContent: '包裹{frameCode}等您{retentionTime}了，方便时来取，电话{mobile}',
    templateStatus: 0,
  },
  {
    templateSince: templateKind.voice,
    templateContent: '您好，{stationName}提醒您，取件码{frameCode}，请及时取件',
    templateStatus: 1,
  },
];

export function fillScenario(platform: Platform, name: ScenarioName) {
  addAccounts(platform);
  for (const template of platformTemplates) platform.db.insert('template', template);
  for (const box of soldBoxes) platform.db.insert('printBox', box);
  for (const account of accounts) {
    const random = new Random(account.id);
    addAnnouncements(platform, account.id);
    const size = sizes[name][account.userName];
    const contacts = size ? addHistory(platform, account, size, random) : [];
    if (name === 'demo' && size) setSetting(platform.db, account.id, 'printLabel', '1');
    announceParcels(platform, account.id, size ? 300 : 30, contacts, random);
    if (size) addWishes(platform, account.id, random);
  }
}

/** Waybills that the station wants to be warned of, and notice texts of its own in each state of review. */
function addWishes({ db }: Platform, stationId: number, random: Random) {
  const waybills = db.all<{ mailNo: string; companyId: number }>(
    'SELECT mailNo, companyId FROM announced WHERE stationId = ? ORDER BY id DESC LIMIT 18',
    stationId,
  );
  waybills.forEach((waybill, index) => {
    db.insert('intercept', {
      stationId,
      ...waybill,
      interceptType: random.pick([1, 2, 3, 3, 3, 7, 8]),
      createdAt: now() - index * 6 * 3600,
    });
  });
  for (const template of stationTemplates) db.insert('template', { stationId, ...template });
}

function addHistory(
  platform: Platform,
  { id: stationId, userName, station }: Account,
  { layers, ...size }: Size,
  random: Random,
) {
  const { db } = platform;
  db.update('station', stationId, { buyCount: 100_000 });
  const shelves = layers.map((layersNum, index) => ({ shelfCode: String(index + 1), layersNum }));
  shelves.forEach((shelf, position) => db.insert('shelf', { stationId, position, ...shelf }));
  addPartners(platform, stationId, random);
  const contacts = addContacts(platform, stationId, size.contacts, random, station);
  addParcels(platform, { ...size, stationId, account: userName, shelves }, contacts, random);
  addOrders(platform, { ...station, stationId, days: size.days, perDay: size.perDay / 8 }, contacts, random);
  makeBills(db, stationId);
  settleMostBills(db, stationId);
  db.update('station', stationId, { buyCount: 2_386 });
  return contacts;
}
