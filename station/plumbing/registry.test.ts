/*
 * Checks that topics can be put together into one station and that what they bring works there.
 * The first tests add a topic to the shared list and start or restart a station with it, once for
 * each kind of clash and once with a topic that uses many extension points together. The others
 * walk through the console tabs and try the ledger. They share one running station, so a test that
 * depends on its data resets it first.
 */
import { book, held } from '@/station/topics/money/ledger';
import { parcelMoved, parcelTakenIn } from '@/station/topics/parcels/events';
import { call, onConsole, save, station } from '../demoStation';
import { startStation } from '../server';
import { topics } from '../topicList';
import { Refusal } from './refusal';
import type { Topic } from './topic';

/**
 * The same object under a wider type, so that `added` can be set and deleted while the server
 * still sees the change.
 */
const list: Record<string, Topic> = topics;
const nothing = () => undefined;

afterEach(() => {
  // The list outlives each test: a topic left in it would take part in later starts and in the
  // loop over the console tabs.
  delete list.added;
});

// Each row has the name to be refused and a topic that repeats it. "new.do" clashes within the
// added topic itself, the others with names that the listed topics already hold.
test.each<[string, Topic]>([
  ['shelfApi/queryShelf.do', { operations: [{ 'shelfApi/queryShelf.do': nothing }] }],
  ['new.do', { operations: [{ 'new.do': nothing }, { 'new.do': nothing }] }],
  ['userApi/login.do', { operations: [{ 'userApi/login.do': nothing }] }],
  ['tvSendAppApi/post', { operations: [{ 'tvSendAppApi/post': nothing }] }],
  ['scanCode/print', { gatewayActions: { 'tvSendAppApi/post': [{ 'scanCode/print': nothing }] } }],
  ['/Statistics', { routes: { '/Statistics': nothing } }],
  ['reset', { console: { title: '', actions: { reset: nothing } } }],
])('"%s" given twice stops the start', async (name, topic) => {
  list.added = topic;
  // Only the end of the message is compared, because the kind before it differs from row to row,
  // such as "page" or "console action".
  await expect(startStation({ port: 0, dataDir: station.platform.folder, webDir: '' })).rejects.toThrow(
    `"${name}" is given twice`,
  );
});

test("a new topic brings its table, account, data set, entry and page, and reacts to other topics' events", async () => {
  list.added = {
    tables: 'CREATE TABLE seen (what TEXT);',
    accounts: [
      {
        id: 2001,
        userName: 'added',
        what: '',
        inEnglish: '',
        station: { userMobile: '13800020001', stationName: '新店' },
      },
    ],
    dataSets: { marked: { title: '', basedOn: 'empty', finish: ({ db }) => db.insert('seen', { what: 'marked' }) } },
    functionList: () => [{ position: 2, group: '助手', functionName: '新功能', page: 'NewPage', icon: 'bell' }],
    pages: { '/share/seen': ({ db }) => db.one<string>('SELECT group_concat(what) FROM seen') },
    reactions: [
      parcelTakenIn.on(({ db }, { parcel }) => db.insert('seen', { what: parcel.num })),
      parcelMoved.on((_, { parcel }) => {
        // Refuses for the added account alone, so that parcels of other stations still move.
        if (parcel.stationId === 2001) throw new Refusal('不能出库');
      }),
    ],
  };
  // The order matters: the data set "marked" and the account exist only after the restart, and the
  // reset empties the tables, so the parcel has to be saved after it.
  await station.restart();
  await onConsole('reset', { scenario: 'marked' });
  await station.signIn('added');
  const { parcelId } = await save({ num: '77' }, { companyId: 0 });

  // "marked" was written by the data set's `finish` during the reset, "77" by the reaction when
  // the parcel was saved.
  expect(await (await fetch(`${station.address}/share/seen`)).text()).toBe('marked,77');
  await expect(call('parcelApi/pickPacket.do', { packetIds: [parcelId] })).rejects.toThrow('不能出库');
  // The reaction's refusal also undoes the change of the parcel, though another topic made it.
  expect(station.platform.db.one('SELECT parcelStatus FROM parcel WHERE id = ?', parcelId)).not.toBe(1);
  const groups = await call<{ labelName: string; subList: object[] }[]>('configApi/queryFunctionList.do', {
    position: '2',
  });
  expect(groups.find(({ labelName }) => labelName === '助手')?.subList).toContainEqual(
    expect.objectContaining({ page: 'NewPage', icon: `${station.address}/banners/icons/FF5E24/bell.png` }),
  );
});

test('every console tab answers, and its forms and buttons name actions that exist', async () => {
  await onConsole('reset', { scenario: 'demo' });
  const { platform } = station;
  for (const [name, topic] of Object.entries(list)) {
    expect((await fetch(`${station.address}/console/view?tab=${name}`)).status).toBe(200);
    // Rows are built from the platform's data, so buttons are checked only as far as the demo data
    // set yields them.
    for (const { forms = [], rows } of topic.console?.cards ?? [])
      for (const { action } of [...forms, ...(rows?.(platform) ?? []).flatMap(row => row.buttons ?? [])])
        expect([...platform.registry.consoleActions.keys()]).toContain(action);
  }
});

test("a topic's own account holds what was booked, and never less than nothing", () => {
  const income = { name: 'income', title: '收益' };
  book(station.platform, 1001, income, 5, '观看');
  // 5 - 6 would leave -1, so the booking throws and the 5 stays. Station 1002, without any
  // booking, holds 0.
  expect(() => book(station.platform, 1001, income, -6, '转出')).toThrow('收益不足');
  expect([1001, 1002].map(stationId => held(station.platform, stationId, income))).toEqual([5, 0]);
});
