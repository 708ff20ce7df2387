import { PagedRecords } from './pagedRecords';

/** Two rows a page; each request waits until the case answers it. */
function createList() {
  const waiting: { name: string; answer: (rows: string[] | Error) => void }[] = [];
  const records = new PagedRecords({
    pageSize: 2,
    keyOf: row => row,
    fetchPage: (page, query: string) =>
      new Promise<{ rows: string[] }>((resolve, reject) => {
        waiting.push({
          name: query + page,
          answer: rows => (rows instanceof Error ? reject(rows) : resolve({ rows })),
        });
      }),
  });
  const take = async (name: string, rows: string[] | Error, isNewest = false) => {
    const index = waiting[isNewest ? 'findLastIndex' : 'findIndex'](request => request.name === name);
    if (index < 0) throw new Error(`${name} was not asked for`);
    waiting.splice(index, 1)[0]!.answer(rows);
    await new Promise(setImmediate);
  };
  return { records, take, underWay: () => waiting.map(request => request.name) };
}

type Step = (list: ReturnType<typeof createList>) => unknown;
const open =
  (query: string): Step =>
  ({ records }) =>
    void records.open(query);
const openLive =
  (...queries: string[]): Step =>
  ({ records }) =>
    void records.openLive(() => queries.shift()!);
const ask =
  (page: string): Step =>
  ({ records }) =>
    void records.fetchNextData(page);
const reply =
  (name: string, ...rows: string[]): Step =>
  ({ take }) =>
    take(name, rows);
const replyToNewest =
  (name: string, ...rows: string[]): Step =>
  ({ take }) =>
    take(name, rows, true);
const fail =
  (name: string): Step =>
  ({ take }) =>
    take(name, new Error('offline'));

const remove =
  (row: string): Step =>
  ({ records }) =>
    records.update(rows => rows.filter(other => other !== row));

/** The first page is read again beside the second. */
const second = (...rows: string[]) => [reply('a1', 'a1', 'a2'), reply('a2', ...rows)];

const firstPage = [open('a'), reply('a1', 'a1', 'a2')];
const twoPages = [...firstPage, ask('2'), ...second('a3', 'a4')];

test.each<[string, Step[], string[], string, boolean]>([
  ['a first page', firstPage, ['a1', 'a2'], '1', false],
  [
    'rows that new ones have pushed onto the next page stand once',
    [...firstPage, ask('2'), reply('a1', 'new', 'a1'), reply('a2', 'a2', 'a3')],
    ['a1', 'a2', 'a3'],
    '2',
    false,
  ],
  [
    'a short page ends the list',
    [...twoPages, ask('3'), reply('a2', 'a3', 'a4'), reply('a3', 'a5')],
    ['a1', 'a2', 'a3', 'a4', 'a5'],
    '3',
    true,
  ],
  [
    'a page asked for twice is taken once',
    [...firstPage, ask('2'), ask('2'), ...second('a3', 'a4'), ...second('a3', 'a4')],
    ['a1', 'a2', 'a3', 'a4'],
    '2',
    false,
  ],
  [
    'a failed page changes nothing and can be asked for again',
    [...firstPage, ask('2'), reply('a1', 'a1', 'a2'), fail('a2'), ask('2'), ...second('a3')],
    ['a1', 'a2', 'a3'],
    '2',
    true,
  ],
  [
    'a row that is removed meanwhile stays away',
    [...firstPage, ask('2'), remove('a2'), ...second('a3', 'a4')],
    ['a1', 'a3', 'a4'],
    '2',
    false,
  ],
  [
    'rows that are emptied meanwhile are not looked for on the pages before',
    [...twoPages, ask('3'), ({ records }) => records.clear(), reply('a2', 'a3', 'a4'), reply('a3', 'a5')],
    [],
    '1',
    false,
  ],
  ['a refresh replaces the rows', [...twoPages, ask('1'), reply('a1', 'b', 'a1')], ['b', 'a1'], '1', false],
  [
    'a page asked for before a refresh is not added to the fresh rows',
    [...firstPage, ask('2'), ask('1'), replyToNewest('a1', 'b', 'a1'), ...second('a3', 'a4')],
    ['b', 'a1'],
    '1',
    false,
  ],
  [
    'after a failed refresh the old rows go on',
    [...firstPage, ask('1'), fail('a1'), ask('2'), ...second('a3')],
    ['a1', 'a2', 'a3'],
    '2',
    true,
  ],
  [
    'an older refresh, answered last, is dropped',
    [...firstPage, ask('1'), ask('1'), replyToNewest('a1', 'new', 'a1'), reply('a1', 'a1', 'a2')],
    ['new', 'a1'],
    '1',
    false,
  ],
  [
    'a late reply of an old query is dropped',
    [open('a'), open('b'), reply('b1', 'b1'), reply('a1', 'a1', 'a2')],
    ['b1'],
    '1',
    true,
  ],
  [
    'a late further page of an old query is dropped',
    [...firstPage, ask('2'), open('b'), reply('b1', 'b1', 'b2'), ...second('a3')],
    ['b1', 'b2'],
    '1',
    false,
  ],
  ['rows go when another query fails', [...twoPages, open('b'), fail('b1')], [], '1', false],
  [
    'rows stay when their own query fails once more',
    [...twoPages, open('a'), fail('a1')],
    ['a1', 'a2', 'a3', 'a4'],
    '2',
    false,
  ],
  [
    'old rows are never continued with a new query',
    [...twoPages, open('b'), fail('b1'), ask('3'), reply('b1', 'b1')],
    ['b1'],
    '1',
    true,
  ],
  [
    'a live query is told anew for a refresh; when that is lost, the rows go on with the one they began with',
    [openLive('a', 'b'), reply('a1', 'a1', 'a2'), ask('1'), fail('b1'), ask('2'), ...second('a3')],
    ['a1', 'a2', 'a3'],
    '2',
    true,
  ],
])('%s', async (_, steps, data, page, resolve) => {
  const list = createList();
  for (const step of steps) await step(list);
  expect(list.records.state).toMatchObject({ data, page, resolve });
  expect(list.underWay()).toEqual([]);
});

/** The rows as each page finds them. A list asks for the next one only while it grows. */
test.each([
  ['some rows have left', ['abcdefgh', 'bdefgh'], 'abcdefgh'],
  ['all that were read have left', ['abcdefghijk', 'abcdefghijk', 'ghijk'], 'abcdefghijk'],
  ['those behind them end on a page that was read', ['abcdef', 'def'], 'abcdef'],
  ['new ones have come, and others left', ['abcdefgh', 'xbdefgh'], 'abcdefgh'],
  ['new ones fill a page', ['abcdefgh', 'xyzabcdefgh'], 'abcdefgh'],
  ['new ones fill more than a page', ['abcdefgh', 'wxyzabcdefgh'], 'abcdefgh'],
  ['one has moved down', ['abcdefgh', 'bcdeafgh'], 'abcdefgh'],
  ['the last one has moved down', ['abcdefgh', 'abdefcgh'], 'abcdefgh'],
  ['one has moved up over a new one', ['abcdefgh', 'bxacdefgh'], 'abcxdefgh'],
])('no row is missed when %s', async (_, states, shown) => {
  let rows = states.shift()!;
  const records = new PagedRecords({
    pageSize: 3,
    keyOf: row => row,
    fetchPage: async page => ({ rows: [...rows].slice(3 * Number(page) - 3, 3 * Number(page)) }),
  });
  await records.open('');
  for (let length = 0; records.state.data.length > length;) {
    ({ length } = records.state.data);
    rows = states.shift() ?? rows;
    await records.fetchNextData(String(Number(records.state.page) + 1));
  }
  expect(records.state.data.join('')).toBe(shown);
});

test('a server that answers each page with the same rows is not asked without end', async () => {
  const fetchPage = jest.fn(async () => ({ rows: ['a', 'b'] }));
  const records = new PagedRecords({ pageSize: 2, keyOf: row => row, fetchPage });
  await records.open('');
  await records.fetchNextData('2');
  expect(records.state.data).toEqual(['a', 'b']);
  expect(fetchPage).toHaveBeenCalledTimes(3); // the second page comes with the first
});

test('a row stands once, whether its id comes as a number or as text', async () => {
  const answers: (string | number)[][] = [[1, 2], ['1', '2'], ['3']];
  const records = new PagedRecords({
    pageSize: 2,
    keyOf: row => row,
    fetchPage: async () => ({ rows: answers.shift()! }),
  });
  await records.open('');
  await records.fetchNextData('2');
  expect(records.state.data).toEqual([1, 2, '3']);
});

test('keeps the last reply taken, and tells its listeners of changed rows', async () => {
  const records = new PagedRecords({
    pageSize: 20,
    fetchPage: async (_, count: number) => ({ rows: [{ id: 7, isSelected: false }], count }),
    keyOf: ({ id }) => id,
  });
  const listener = jest.fn();
  const stop = records.subscribe(listener);
  await records.open(1286);
  records.update(rows => rows.map(row => ({ ...row, isSelected: true })));
  stop();
  records.update(() => []);
  expect(records.state.reply?.count).toBe(1286);
  expect(listener).toHaveBeenCalledTimes(2);
});
