// Every page under odd replies and double taps. One page: `npm run phones -- -t "sweep.*AboutPage"`
import { screen } from '@testing-library/react-native/pure';
import { finishLoading } from '@/app/store/loading';
import { tabPlaces } from '@/business/domain/homeTabs';
import { selectTab } from '@/business/page/home/tabs';
import { TestStation } from '@/station/testing';
import { complaints } from './complaints';
import { tapEverythingTwice, undoWrites } from './doubleTaps';
import { featurePages, sampleParams } from './features';
import { oddAnswers } from './oddAnswers';
import { settle as settleInRealTime, startAndSignIn, store } from './operator';
import { closeAll, line, open, resetTo, settle, takeOverClockAndLine, watchDispatches, watchRejections } from './sweep';

const station = new TestStation();
let paramsOf: Awaited<ReturnType<typeof sampleParams>>;
/**
 * Takes the inbound tab out of those that the home test visits.
 */
const { inbound: _, ...tabs } = tabPlaces;
/** Asks for nothing when it is on top again, as the home page would. */
const idlePage = 'AboutPage';
let stopWatching = () => {};

// One test may open its page once for each odd answer.
jest.setTimeout(240_000);

beforeAll(async () => {
  await station.start('demo');
  await station.signIn();
  paramsOf = await sampleParams(station);
  watchDispatches();
  await startAndSignIn(station.address);
  // Timers are still real here; the `settle` of './sweep' works only after the clock has been
  // taken over.
  await settleInRealTime();
  takeOverClockAndLine();
  undoWrites(station);
  stopWatching = watchRejections();
});

afterAll(async () => {
  screen.unmount();
  stopWatching();
  jest.useRealTimers();
  await station.stop();
});

/**
 * Walks the rendered tree and notes texts that a user should never see; it throws nothing, so one
 * pass finds them all.
 */
function readTexts(node: ReturnType<typeof screen.toJSON> | string): void {
  if (!node || typeof node === 'string') return;
  if (Array.isArray(node)) return node.forEach(readTexts);
  const { value, defaultValue, placeholder } = node.type === 'TextInput' ? node.props : ({} as typeof node.props);
  // React keeps the pieces of a text as separate children; joined, a complaint shows the whole,
  // such as "1 of 2".
  const text = node.children?.filter(child => typeof child === 'string').join('');
  if (text && !/Text|TSpan/.test(node.type)) complaints.add(`"${text}" outside <Text>`);
  if (typeof value === 'number') complaints.add(`a field is given the number ${value}, which a phone doesn't show`);
  // `join` turns missing values into nothing, so "undefined" is found only where the page itself
  // wrote it into a text.
  const shown = [text, value, defaultValue, placeholder].join('');
  if (/undefined|null|NaN|Invalid Date|\[object|页面出错了/.test(shown)) complaints.add(`shows "${shown}"`);
  node.children?.forEach(readTexts);
}

/** Closes the page and gives what was wrong with it. */
async function findings() {
  readTexts(screen.toJSON());
  // Each dispatch ends one load, so the overlay is gone before the next page is opened.
  while (store.getState().loading.loadingQueue > 0) {
    complaints.add('the overlay stays');
    store.dispatch(finishLoading());
  }
  // Closing comes before the complaints are read, so that a fault on the way out still counts for
  // this page.
  await closeAll();
  // Rows that lack their id share a key, and are drawn all the same.
  const found = [...complaints].filter(complaint => !/same key|unique "key"/.test(complaint));
  complaints.clear();
  return found;
}

async function underOddAnswers(visit: () => Promise<void>) {
  const found = [];
  for (const [name, answer] of Object.entries(oddAnswers)) {
    // The count starts at 0 for each answer, so that it tells whether this visit sent anything.
    Object.assign(line, { answer, sent: 0 });
    await visit();
    found.push(...(await findings()).map(finding => `${name}: ${finding}`));
    // A page that asked for nothing would look the same under the other answers, so they are
    // skipped.
    if (line.sent === 0) break;
  }
  line.answer = undefined;
  return found;
}

async function startAfresh() {
  await resetTo('HomePage');
  await resetTo(idlePage);
}

describe('sweep: odd replies break nothing', () => {
  test('home', async () => {
    const visitTabs = async () => {
      await resetTo('HomePage');
      for (const place of Object.values(tabs).reverse()) {
        store.dispatch(selectTab(place));
        await settle();
        // Read at each tab, since `findings` sees only what is on the screen at the end.
        readTexts(screen.toJSON());
      }
    };
    expect(await underOddAnswers(visitTabs)).toEqual([]);
  });

  describe('on', () => {
    beforeAll(startAfresh);
    for (const { feature, page } of featurePages)
      test(`${feature}: ${page}`, async () => {
        expect(await underOddAnswers(() => open(page, paramsOf.get(page)))).toEqual([]);
      });
  });
});

describe('sweep: a double tap writes once on', () => {
  beforeAll(startAfresh);
  for (const { feature, page } of featurePages)
    test(`${feature}: ${page}`, async () => {
      await open(page, paramsOf.get(page));
      // The page has to stay for all its buttons to be tapped, so the watching middleware drops
      // stack actions meanwhile. They must be let through again even after a failure: `findings`
      // closes the page with one, and the next test opens its own with another.
      line.mayNavigate = false;
      await tapEverythingTwice().finally(() => (line.mayNavigate = true));
      expect(await findings()).toEqual([]);
    });
});
