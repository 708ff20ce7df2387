import { Alert, type AlertButton } from 'react-native';
import { systemAlert } from './systemAlert';

/** As Android: a new alert closes the one before, which only tells that it is gone. */
function playAndroid() {
  let open: { title: string; buttons: AlertButton[]; onDismiss?: () => void } | undefined;
  jest.spyOn(Alert, 'alert').mockImplementation((title, _message, buttons = [], options) => {
    const before = open;
    // Takes the new alert in before telling the old one, which then sees itself replaced.
    open = { title, buttons, onDismiss: options?.onDismiss };
    before?.onDismiss?.();
  });
  return {
    shown: () => open?.title,
    closeApp() {
      const closed = open;
      open = undefined;
      closed?.onDismiss?.();
    },
    press() {
      const [button] = open?.buttons ?? [];
      // Must be cleared before the handler runs: that may open the next alert, which clearing
      // afterwards would wipe out.
      open = undefined;
      button?.onPress?.();
    },
  };
}

test('an alert that another one has closed comes back until it is answered', () => {
  const { shown, press } = playAndroid();
  const answered: string[] = [];
  const ask = (title: string, next = () => {}) =>
    systemAlert(title, '', [{ text: '确定', onPress: () => (answered.push(title), next()) }]);
  ask('红名单客户');
  ask('是否去连接打印机？', () => ask('打印机未连接'));
  // This press first brings back the customer's alert, then its handler opens the printer's, which
  // pushes the customer's out again. Hence the printer's shows first and the customer's after it.
  press();
  expect(shown()).toBe('打印机未连接');
  press();
  expect(shown()).toBe('红名单客户');
  press();
  expect([shown(), answered]).toEqual([undefined, ['是否去连接打印机？', '打印机未连接', '红名单客户']]);
});

test('one that closed with the app, or behind an equal one, is over', () => {
  const { shown, press, closeApp } = playAndroid();
  const remove = jest.fn();
  const ask = () => systemAlert('确定删除该项?', '', [{ text: '确定', onPress: remove }]);
  ask();
  // At this moment the alert's words are still the newest, so it isn't kept for later. The same
  // holds below when an equal one replaces it, which leaves a single question to answer.
  closeApp();
  ask();
  ask();
  press();
  expect([shown(), remove.mock.calls.length]).toEqual([undefined, 1]);
});
