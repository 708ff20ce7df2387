// Presses at random through the whole app: `npm run play -- phones`
import { fireEvent, screen } from '@testing-library/react-native/pure';
import fc from 'fast-check';
import { Alert, DeviceEventEmitter, type AlertButton } from 'react-native';
import { stackActions } from '@/app/navigation/routesReducer';
import { TestStation } from '@/station/testing';
import { complaints } from '../complaints';
import { endsLogin, hosts, inFront, labelOf } from '../doubleTaps';
import { featurePages, sampleParams } from '../features';
import { settle, stack, startAndSignIn, store } from '../operator';
import { complainOf, watchDispatches, watchRejections } from '../sweep';
import { line, lines, pass, takeOverLineAndClock } from './badLine';

const station = new TestStation();
let paramsOf: Awaited<ReturnType<typeof sampleParams>>;
/**
 * Button lists of the system's questions still open, newest last. The mocked `Alert.alert` adds to
 * it, `presses.button` takes from the end, and `play` empties it after each session.
 */
const alerts: AlertButton[][] = [];
/**
 * Jest lifts `jest.mock` above the imports and lets its factory use outer variables only when
 * their names begin with "mock", so the prefix has to stay.
 */
const mockSpoken: string[] = [];
// Phrases are recorded instead of played, whichever of the two functions speaks them; the module's
// other exports stay real.
jest.mock('@/app/voice/playSound', () => {
  const speak = (phrase: string) => void mockSpoken.push(phrase);
  return {
    ...jest.requireActual('@/app/voice/playSound'),
    playVoice: speak,
    speakPhrase: async (phrase: string) => speak(phrase),
  };
});
/**
 * Does nothing until `beforeAll` gets that far, so that `afterAll` can call it even when the setup
 * failed early.
 */
let stopWatching = () => {};

beforeAll(async () => {
  // The order matters: the dispatches are watched before the app starts, and the clock is taken
  // over only after the sign-in has settled, because from then on timers run only inside `pass`.
  await station.start('demo');
  await station.signIn();
  paramsOf = await sampleParams(station);
  watchDispatches();
  await startAndSignIn(station.address);
  await settle();
  takeOverLineAndClock();
  stopWatching = watchRejections();
  jest.spyOn(Alert, 'alert').mockImplementation((_, message, buttons = []) => void alerts.push(buttons));
});

afterAll(async () => {
  screen.unmount();
  stopWatching();
  jest.useRealTimers();
  await station.stop();
});

/**
 * Reads the table afresh at each call and keeps duplicates, which `play` needs to notice a waybill
 * that was stored twice.
 */
const inStock = () =>
  station.platform.db
    .all<{ mailNo: string }>('SELECT mailNo FROM parcel WHERE stationId = 1001 AND parcelStatus IN (0, 2, 5)')
    .map(({ mailNo }) => mailNo);

/**
 * Wraps round, so any number fits any list: 60 among 7 things gives index 4. An empty list gives
 * undefined (the remainder is NaN), which the callers have to expect.
 */
const nth = <Thing>(things: readonly Thing[], number: number) => things[number % things.length];

/** What the last press met. */
let met = '';

/** Whatever lies in front takes the press: a question of the system, a dialog or the page on top. */
const presses = {
  button(number: number) {
    // The newest question goes first, as it lies on top. It counts as answered even when it has no
    // buttons; then nothing else happens.
    const asked = alerts.pop();
    if (asked) {
      const answer = nth(asked, number);
      met = answer?.text ?? '';
      return answer?.onPress?.();
    }
    const { loadingQueue, enableLoading } = store.getState().loading;
    // The same condition under which the overlay is drawn: it would swallow the touch, so no
    // button of the page is pressed.
    if (loadingQueue > 0 && enableLoading) return void (met = 'the overlay');
    // `nth` counts only among what can be pressed and doesn't end the login; a sign-out would
    // leave the steps after it without an app to press on.
    const buttons = hosts(inFront(), ({ props }) => (props.onClick ?? props.onPress) && props.accessible !== false);
    const button = nth(
      buttons.filter(each => !endsLogin.test(labelOf(each))),
      number,
    );
    if (!button) return;
    met = labelOf(button);
    fireEvent.press(button, { nativeEvent: {} });
  },
  field(number: number) {
    const field = nth(
      hosts(inFront(), ({ type }) => String(type) === 'TextInput'),
      number,
    );
    if (!field) return;
    met = labelOf(field) || field.props.placeholder;
    // `changeText` hands over any text, so the field's limit is applied here: a maxLength of 4
    // gives "1995", none gives all eleven digits.
    fireEvent.changeText(field, '19955550001'.slice(0, field.props.maxLength));
  },
  label(number: number) {
    // Only five codes exist, so that a session often scans one twice: 7 and 12 both give
    // 78202600100002. The same scan is then sent under both event names, each with its own shape.
    const code = { data: `7820260010000${number % 5}`, type: 'barcode', baiduResult: '{"reciverOne":"19955550001"}' };
    met = code.data;
    DeviceEventEmitter.emit('ScanView_result', JSON.stringify(code));
    DeviceEventEmitter.emit('scanZbarResult', JSON.stringify({ code: code.data, type: 'barcode' }));
  },
  back() {
    const { onRequestClose } = inFront().props; // of a dialog
    if (onRequestClose) onRequestClose();
    else DeviceEventEmitter.emit('hardwareBackPress');
  },
  wait: () => pass(5000),
  line(number: number) {
    // Counts for the POST requests sent from now on; those under way keep the state they started
    // with. 7 gives index 2, "refusing".
    met = line.state = nth(lines, number)!;
  },
};

/** Leaves the page as somebody would who wants nothing but out. Some questions need an answer. */
async function leave() {
  // Gives up after 20 rounds, so a page that can't be left ends in a broken rule and not in an
  // endless loop.
  for (let press = 0; press < 20 && stack().length > 1; press++) {
    // An open question isn't backed out of; it gets its first button below, as does a dialog that
    // is still in front after the step back.
    if (!alerts.length) presses.back();
    await pass(1000);
    if (alerts.length || inFront().props.onRequestClose) presses.button(0);
    await pass(1000);
  }
}

/**
 * Which press, the number that picks its target, and the milliseconds of app time to let pass
 * afterwards.
 */
type Step = [keyof typeof presses, number, number];

/** The page that shows, which the stack may have left already. */
const shownPage = () =>
  screen
    .queryAllByTestId(/^page:/, { includeHiddenElements: false })
    .at(-1)
    ?.props.testID.slice('page:'.length);

/** Returns what it did, in words. */
async function take([name, number, pause]: Step) {
  // Read before the press, which may lead to another page.
  const page = shownPage();
  met = '';
  try {
    await presses[name](number);
  } catch (failure) {
    // A handler that throws is noted and the session goes on, so later steps still run and the
    // failure is reported with all of them.
    complainOf(failure);
  }
  await pass(pause);
  // Empty parts drop out: a `wait` on AboutPage with no pause reads "AboutPage: wait".
  return [`${page}:`, name, met && `"${met}"`, pause && `then ${pause} ms`].filter(Boolean).join(' ');
}

/** What a session broke, and the steps that led there. The station's data are the same again afterwards. */
async function play(page: string, steps: Step[]) {
  const { db } = station.platform;
  // Everything the station writes from here on is undone at the end, so each session starts from
  // the same data and a failing one can be repeated with fewer steps.
  db.run('SAVEPOINT session');
  const before = inStock();
  mockSpoken.length = 0;
  store.dispatch({ type: stackActions.push, routeName: page, params: paramsOf.get(page) });
  await pass(1000);
  const taken: string[] = [];
  for (const step of steps) taken.push(await take(step));
  // With the line good again, requests that the app still sends get their replies. The loop then
  // gives those under way up to 30 seconds of app time before anything is judged.
  line.state = 'good';
  for (let wait = 0; wait < 30 && line.underWay; wait++) await pass(1000);
  await pass(1000);
  // Taken before `leave`, whose own presses may start or end loads.
  const isBusy = store.getState().loading.loadingQueue > 0;
  await leave();
  const after = inStock();
  // The last rule asks for one new waybill at least when the success phrase was heard; it doesn't
  // count phrases against parcels.
  const rules = {
    'no overlay stays': !isBusy,
    'the page can always be left': stack().length === 1,
    'no waybill is stored twice': new Set(after).size === after.length,
    'nothing that sounded taken is lost':
      !mockSpoken.includes('入库成功') || after.some(mailNo => !before.includes(mailNo)),
  };
  const broken = [
    ...Object.entries(rules)
      .filter(([, isKept]) => !isKept)
      .map(([rule]) => rule),
    ...complaints,
  ];
  complaints.clear();
  alerts.length = 0;
  // Rolling back to a savepoint undoes the writes but leaves it open; the release takes it away,
  // so that savepoints don't pile up over the sessions.
  db.run('ROLLBACK TO session');
  db.run('RELEASE session');
  // A page that `leave` couldn't close is taken off by dispatch, or it would lie under the next
  // session's page.
  const [, second] = stack();
  if (second) store.dispatch({ type: stackActions.back, key: second.key });
  await pass(1000);
  return { broken, taken };
}

/**
 * Of 18 parts, 12 go to buttons and 3 to the line; the other four presses share 3, so each comes
 * about once in 24 steps. A pause of 0 lets no app time pass, which makes two button steps in a
 * row a quick double tap.
 */
const step = fc.tuple(
  fc.oneof(
    { weight: 12, arbitrary: fc.constant('button' as const) },
    { weight: 3, arbitrary: fc.constantFrom('field' as const, 'label' as const, 'wait' as const, 'back' as const) },
    { weight: 3, arbitrary: fc.constant('line' as const) },
  ),
  fc.nat({ max: 60 }),
  fc.constantFrom(0, 100, 500, 2000),
);

test('whatever is pressed on a bad line, the rules hold', async () => {
  const pages = featurePages.map(({ page }) => page);
  await fc.assert(
    fc.asyncProperty(fc.constantFrom(...pages), fc.array(step, { maxLength: 25, size: 'max' }), async (page, steps) => {
      const { broken, taken } = await play(page, steps);
      // Thrown and not merely returned, because fast-check then looks for a shorter list of steps
      // that still fails.
      if (broken.length) throw new Error([...broken, `${page} was opened`, ...taken].join('\n'));
    }),
    {
      ...(JSON.parse(process.env.PLAY ?? '{}') as object),
      // Stands after the spread, so settings from PLAY, such as {"seed":5}, can't replace it. It
      // swaps fast-check's long report for the seed and the steps in words.
      reporter({ failed, seed, errorInstance }) {
        if (failed) throw new Error(`With --seed=${seed}: ${(errorInstance as Error).message}`);
      },
    },
  );
});
