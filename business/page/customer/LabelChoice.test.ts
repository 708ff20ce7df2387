/*
 * Runs `LabelChoice` against a small station kept in memory, whose mocked services change its
 * labels as a server would. The tests compare the texts reported to the contact's page with the
 * state on screen, mainly where the two part: failed loads, late answers and refused deletions.
 */
import { LabelChoice } from './LabelChoice';

/**
 * The station starts with seven labels, one more than a contact may have. `labels` is replaced and
 * not mutated, so a list handed out earlier keeps its old content.
 */
async function open(recipientLabel: string, { hasLabels = true } = {}) {
  let labels = [...'abcdefg'].map(label => ({ labelId: label, label }));
  const services = {
    list: jest.fn(async () => labels),
    attach: jest.fn(async ({ label }: { label: string }) => {
      if (!labels.some(known => known.label === label)) labels = [...labels, { labelId: label, label }];
    }),
    detach: jest.fn(async () => {}),
    deleteFromStation: jest.fn(async ({ label }: { label: string }) => {
      labels = labels.filter(known => known.label !== label);
    }),
    report: jest.fn(),
    toast: jest.fn(),
  };
  const choice = new LabelChoice(services, recipientLabel);
  // Only the first load fails; later calls of `list` answer normally.
  if (!hasLabels) services.list.mockRejectedValueOnce(new Error('no reply'));
  await choice.load().catch(() => {});
  return { choice, ...services, reports: () => services.report.mock.calls.flat() };
}

const label = (text: string) => ({ labelId: text, label: text });

test('a seventh label and an empty one are refused without a request', async () => {
  // `gone` isn't a label of the station, so loading drops it and leaves six chosen. The blank text
  // gets its own message because it is checked before the limit.
  const { choice, attach, toast } = await open('a,b,c,gone,d,e,f');
  await choice.toggle(label('g'));
  await choice.addTyped('  ', () => {});
  expect(toast.mock.calls.flat()).toEqual(['最多添加6个标签', '标签不能为空～']);
  expect(attach).not.toHaveBeenCalled();
});

test('a typed label joins once, whether the station had it or not', async () => {
  const { choice, reports } = await open('c');
  // The second `a` is attached again but not reported, as it is among the reported texts already.
  for (const text of ['new', 'a', 'a']) await choice.addTyped(text, () => {});
  expect(reports()).toEqual(['c,new', 'c,new,a']);
});

test("a typed label joins the contact's own, also when the station's labels had failed to load", async () => {
  const { choice, reports } = await open('a,b', { hasLabels: false });
  // Nothing is selected on screen after the failed load, so the new text has to join the reported
  // ones, `a` and `b`.
  await choice.addTyped('new', () => {});
  expect(reports()).toEqual(['a,b,new']);
  expect(choice.state.selectLabelList).toEqual(['a', 'b', 'new'].map(label));
});

test("a typed label stays when the station's labels come late", async () => {
  const { choice, list } = await open('a', { hasLabels: false });
  const early = await list();
  let arrive = () => {};
  // Holds this load back until `arrive` is called. That happens once `new` is attached, so the old
  // list, without `new`, comes in after `addTyped` has started a newer load, and is dropped.
  list.mockReturnValueOnce(new Promise(resolve => (arrive = () => resolve(early))));
  const loading = choice.load();
  const adding = choice.addTyped('new', () => arrive());
  await Promise.all([loading, adding]);
  expect(choice.state.selectLabelList).toEqual(['a', 'new'].map(label));
});

test('a deleted label leaves the rest of the choice, and is reported only once it is gone and if it was chosen', async () => {
  const { choice, reports, deleteFromStation } = await open('a');
  await choice.toggle(label('b'));
  await choice.deleteFromStation(label('g'));
  // The refused deletion has already taken `a` off the screen, but it stays among the reported
  // texts. That is why the second attempt still reports `b`.
  deleteFromStation.mockRejectedValueOnce(new Error('refused'));
  await expect(choice.deleteFromStation(label('a'))).rejects.toThrow();
  expect(reports()).toEqual(['a,b']);
  await choice.deleteFromStation(label('a'));
  expect(reports()).toEqual(['a,b', 'b']);
  expect(choice.state.labelList).toHaveLength(5);
});
