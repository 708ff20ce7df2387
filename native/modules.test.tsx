/*
 * Checks the module handles, the label scanner views and the speech functions against fake native
 * modules. The fakes are put into NativeModules first and the tested code is loaded afterwards
 * with requireActual, so the order of the top-level statements matters. The tests share one
 * mutable platform name.
 */
import { act, create } from 'react-test-renderer';
import { NativeModules } from 'react-native';

/**
 * Jest hoists jest.mock above the other statements and lets its factory use outer variables only
 * if their names begin with "mock". As an object it can be changed by a test, and isIos sees the
 * change at its next call.
 */
const mockPlatform = { name: 'android' };
jest.mock('./platform', () => ({
  isIos: () => mockPlatform.name === 'ios',
  isAndroid: () => mockPlatform.name === 'android',
}));

const makeManager = () => ({
  stopScan: jest.fn(),
  initScanView: jest.fn(),
  changeScanModel: jest.fn(),
  shutterCamera: jest.fn(),
});
const modules = NativeModules as Record<string, unknown>;
const labelManager = (modules.ScanViewManager = makeManager());
const frameManager = (modules.HHScanViewManager = makeManager());
const speech = (modules.SpeechRecognitionUtils = {
  startRecognition: jest.fn(async () => {}),
  stopRecognition: jest.fn(async () => '{"sentence":"你好"}'),
});

// After the modules above are there: each handle is looked up once.
const { PrinterUtils, UMPushModule, UserInfoUtils } = jest.requireActual<typeof import('./modules')>('./modules');
const { FrameScanCameraView, ScanCameraView } =
  jest.requireActual<typeof import('./ScanCameraView')>('./ScanCameraView');
const { speechRecogtion, stopRecognition } = jest.requireActual<typeof import('./speech')>('./speech');
type Operations = import('./ScanCameraView').ScanCameraOperations;

test('operations of a module that the build lacks fail as promises do, the push module is absent', async () => {
  // Neither module has a fake here. The call itself must not throw; the failure of startScan
  // arrives as a rejection that names the module.
  expect(() => UserInfoUtils.setPrivaryModal('true')).not.toThrow();
  await expect(PrinterUtils.startScan({})).rejects.toThrow('当前版本不支持该功能（PrinterUtils）');
  expect(UMPushModule).toBeUndefined();
});

function mount(View: typeof ScanCameraView) {
  let operations: Operations | null = null;
  // act flushes the render, so the ref is filled before mount returns.
  act(() => void create(<View ref={mounted => void (operations = mounted)} />));
  return operations as unknown as Operations;
}

test('the two label scanners differ in how they are told the scan model', () => {
  mount(ScanCameraView).changeScanModel({ model: 'all' });
  mount(FrameScanCameraView).changeScanModel({ model: 'all' });
  expect(labelManager.changeScanModel).toHaveBeenCalledWith({ model: 'all' });
  expect(frameManager.changeScanModel).toHaveBeenCalledWith('all');
});

test('only iOS stops the scanner through its manager', () => {
  const camera = mount(ScanCameraView);
  camera.stopScan();
  expect(labelManager.stopScan).not.toHaveBeenCalled();
  // The camera stays mounted while the platform changes, which shows that stopScan asks for it at
  // each call.
  mockPlatform.name = 'ios';
  camera.stopScan();
  expect(labelManager.stopScan).toHaveBeenCalledWith();
  // Set back, because the other tests use the same object.
  mockPlatform.name = 'android';
  camera.initScanView();
  expect(labelManager.initScanView).toHaveBeenCalledWith({ scanType: '' });
});

test('speech recognition never fails, and gives its result only when asked', async () => {
  await speechRecogtion({ endTime: '1800' });
  expect(speech.startRecognition).toHaveBeenCalledWith({ endTime: '1800', type: '' });
  // Without true the recognised text is dropped, although the fake module has one to give.
  expect(await stopRecognition()).toEqual({ sentence: '' });
  expect(await stopRecognition(true)).toBe('{"sentence":"你好"}');
  // From here on both native calls reject, yet the functions must resolve, the stop with an empty
  // sentence.
  speech.startRecognition.mockRejectedValue(new Error('no microphone'));
  speech.stopRecognition.mockRejectedValue(new Error('no microphone'));
  await speechRecogtion({ endTime: '1800' });
  expect(await stopRecognition(true)).toEqual({ sentence: '' });
});
