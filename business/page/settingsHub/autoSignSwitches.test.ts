/*
 * Tests AutoSignSwitches against a fake server that holds back its answers to changes, so that the
 * moments between a press and its answer can be checked. Each test opens a page with company 1 on
 * and company 2 off, makes changes, and releases the answers one at a time. The switches shown are
 * read as a string of digits, "10" at the start.
 */
import type { AutoSignEntry } from '@/business/domain/setting/configApi';
import { AutoSignSwitches } from './autoSignSwitches';

type Outcome = 'taken' | 'refused' | 'lost' | 'lost after it was done';

/** A server whose answers to changes are given by the test, and a page that keeps what it was told to show. */
async function open() {
  const held: Record<string, string> = { 1: '1', 2: '0' };
  const waiting: ((outcome: Outcome) => void)[] = [];
  const sent: string[] = [];
  let shown: AutoSignEntry[] = [];
  // Reads answer without waiting, from what the server holds at the time of the call. The ids go
  // back to numbers, since object keys are strings and the class compares ids strictly.
  const query = jest.fn(async () =>
    Object.entries(held).map(([id, openAutoSign]) => ({ companyId: Number(id), companyName: '', openAutoSign })),
  );
  const send = async (companyId: string | number, status: string) => {
    sent.push(`${companyId}:${status}`);
    const outcome = await new Promise<Outcome>(resolve => waiting.push(resolve));
    // A change can be kept although its answer is lost. Only a new read can tell that case from a
    // plain loss.
    if (outcome === 'taken' || outcome === 'lost after it was done') held[companyId] = status;
    if (outcome.startsWith('lost')) throw new Error('网络连接异常');
    return outcome === 'taken';
  };
  const switches = new AutoSignSwitches({ query, send }, entries => (shown = entries));
  await switches.load();
  // Releases the oldest waiting change, whichever company it is for. The setImmediate lets the
  // promise steps that follow finish before the test looks.
  const answer = async (outcome: Outcome) => {
    waiting.shift()?.(outcome);
    await new Promise(setImmediate);
  };
  return {
    switches,
    answer,
    sent,
    query,
    held,
    positions: () => shown.map(({ openAutoSign }) => openAutoSign).join(''),
  };
}

// The number counts reads of the list: one from opening, and a second only where the answer was
// lost.
test.each<[Outcome, string, number]>([
  ['taken', '11', 1],
  ['refused', '10', 1],
  ['lost', '10', 2],
  ['lost after it was done', '11', 2],
])('a switch moves at once and ends where the server stands: %s', async (outcome, positions, queries) => {
  const page = await open();
  void page.switches.change(2, '1');
  expect(page.positions()).toBe('11');
  await page.answer(outcome);
  expect([page.positions(), page.query.mock.calls.length]).toEqual([positions, queries]);
});

test("of quick changes only the last follows the one under way; other companies don't wait", async () => {
  const page = await open();
  for (const status of ['1', '0', '1', '0'] as const) void page.switches.change(2, status);
  void page.switches.change(1, '0');
  expect(page.sent).toEqual(['2:1', '1:0']);
  // This answers 2:1, and the newest wish for company 2, "0", goes out. The two changes between
  // were replaced before they could be sent.
  await page.answer('taken');
  expect(page.sent).toEqual(['2:1', '1:0', '2:0']);
  // The oldest change waiting is now 1:0, so company 1 is refused and stays on; the next answer
  // accepts 2:0.
  await page.answer('refused');
  await page.answer('taken');
  expect([page.positions(), page.held]).toEqual(['10', { 1: '1', 2: '0' }]);
});

test('a list read during a change is read again', async () => {
  const page = await open();
  const reading = page.switches.load();
  void page.switches.change(1, '0');
  await page.answer('taken');
  await reading;
  // Three reads: the opening one, the one overtaken by the change, and the one that replaces it.
  expect([page.positions(), page.query.mock.calls.length]).toEqual(['00', 3]);
});
