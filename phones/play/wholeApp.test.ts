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
import { watchDispatches, watchRejections } from '../sweep';
import { line, lines, pass, takeOverLineAndClock } from './badLine';

const station = new TestStation();
let paramsOf: Awaited<ReturnType<typeof sampleParams>>;
const alerts: AlertButton[][] = [];
const mockSpoken: string[] = [];
jest.mock('@/app/voice/playSound', () => {
  const speak = (phrase: string) => void mockSpoken.push(phrase);
  return {
    ...jest.requireActual('@/app/voice/playSound'),
    playVoice: speak,
    speakPhrase: async (phrase: string) => speak(phrase),
  };
});
let stopWatching = () => {};

beforeAll(async () => {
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

const inStock = () =>
  station.platform.db
    .all<{ mailNo: string }>('SELECT mailNo FROM parcel WHERE stationId = 1001 AND parcelStatus IN (0, 2, 5)')
    .map(({ mailNo }) => mailNo);

const nth = <Thing>(things: readonly Thing[], number: number) => things[number % things.length];

/** Whatever lies in front takes the press: a question of the system, a dialog or the page on top. */
const presses = {
  button(number: number) {
    const asked = alerts.pop();
    if (asked) return nth(asked, number)?.onPress?.();
    const { loadingQueue, enableLoading } = store.getState().loading;
    if (loadingQueue > 0 && enableLoading) return; // the overlay takes it
    const buttons = hosts(inFront(), ({ props }) => (props.onClick ?? props.onPress) && props.accessible !== false);
    const button = nth(
      buttons.filter(each => !endsLogin.test(labelOf(each))),
      number,
    );
    if (button) fireEvent.press(button, { nativeEvent: {} });
  },
  field(number: number) {
    const field = nth(
      hosts(inFront(), ({ type }) => String(type) === 'TextInput'),
      number,
    );
    if (field) fireEvent.changeText(field, '19955550001'.slice(0, field.props.maxLength));
  },
  label(number: number) {
    const code = { data: `7820260010000${number % 5}`, type: 'barcode', baiduResult: '{"reciverOne":"19955550001"}' };
    DeviceEventEmitter.emit('ScanView_result', JSON.stringify(code));
    DeviceEventEmitter.emit('scanZbarResult', JSON.stringify({ code: code.data, type: 'barcode' }));
  },
  back() {
    const { onRequestClose } = inFront().props; // of a dialog
    if (onRequestClose) onRequestClose();
    else DeviceEventEmitter.emit('hardwareBackPress');
  },
  wait: () => pass(5000),
};

/** Leaves the page as somebody would who wants nothing but out. Some questions need an answer. */
async function leave() {
  for (let press = 0; press < 20 && stack().length > 1; press++) {
    if (!alerts.length) presses.back();
    await pass(1000);
    if (alerts.length || inFront().props.onRequestClose) presses.button(0);
    await pass(1000);
  }
}

/** What a session broke. The station's data are the same again afterwards. */
async function play(page: string, steps: [keyof typeof presses | (typeof lines)[number], number, number][]) {
  const { db } = station.platform;
  db.run('SAVEPOINT session');
  const before = inStock();
  mockSpoken.length = 0;
  store.dispatch({ type: stackActions.push, routeName: page, params: paramsOf.get(page) });
  await pass(1000);
  for (const [name, number, pause] of steps) {
    if (name in presses) await presses[name as keyof typeof presses](number);
    else line.state = name as (typeof lines)[number];
    await pass(pause);
  }
  line.state = 'good';
  for (let wait = 0; wait < 30 && line.underWay; wait++) await pass(1000);
  await pass(1000);
  const isBusy = store.getState().loading.loadingQueue > 0;
  await leave();
  const after = inStock();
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
  db.run('ROLLBACK TO session');
  db.run('RELEASE session');
  const [, second] = stack();
  if (second) store.dispatch({ type: stackActions.back, key: second.key });
  await pass(1000);
  return broken;
}

const step = fc.tuple(
  fc.oneof(
    { weight: 12, arbitrary: fc.constant('button' as const) },
    { weight: 3, arbitrary: fc.constantFrom('field' as const, 'label' as const, 'wait' as const, 'back' as const) },
    { weight: 3, arbitrary: fc.constantFrom(...lines) },
  ),
  fc.nat({ max: 60 }),
  fc.constantFrom(0, 100, 500, 2000),
);

test('whatever is pressed on a bad line, the rules hold', async () => {
  const pages = featurePages.map(({ page }) => page);
  await fc.assert(
    fc.asyncProperty(fc.constantFrom(...pages), fc.array(step, { maxLength: 25, size: 'max' }), async (page, steps) => {
      expect(await play(page, steps)).toEqual([]);
    }),
    JSON.parse(process.env.PLAY ?? '{}') as object,
  );
});
