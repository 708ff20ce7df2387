import { isIos } from '@/native/platform';
import { getScreenHeight } from './screen';
import { systemAlert } from './systemAlert';

/** Shows a text over everything for a time in milliseconds, at a height counted from the top of the window. */
export type ShowToast = (text: string, duration: number, position: number) => void;

let toastView: ShowToast | null = null;

/** Whoever can show toasts names itself here, and takes itself out when it no longer can. */
export function setToastView(show: ShowToast | null) {
  toastView = show;
}

const windowHeight = getScreenHeight();
const positions = { top: 100, center: windowHeight / 2, bottom: windowHeight - 200 };
const durations = { short: 1000, long: 3000 };

type ToastText = string | null | undefined;

function createToast(usualDelay: number) {
  const operation =
    (length: keyof typeof durations, place: keyof typeof positions) =>
    (text: ToastText, delay = usualDelay) => {
      setTimeout(() => {
        if (typeof text !== 'string' || !text) return; // replies may hold anything in place of a message
        if (!toastView) throw new Error('toast method not impl');
        toastView(text, durations[length], positions[place]);
      }, delay);
    };
  return {
    show: operation('short', 'center'),
    showShortTop: operation('short', 'top'),
    showShortCenter: operation('short', 'center'),
    showShortBottom: operation('short', 'bottom'),
    showLongTop: operation('long', 'top'),
    showLongCenter: operation('long', 'center'),
    showLongBottom: operation('long', 'bottom'),
  };
}

export const Toast = createToast(100);

/** For messages that would otherwise be lost under a page that is just opening or a system dialog that is closing. */
export const DelayedToast = createToast(isIos() ? 1000 : 500);

export interface AlertButton {
  text: string;
  onPress?: () => void;
}

/** The system's own alert. */
export const AppAlert = {
  alert(title?: string | null, message?: string | null, buttons?: AlertButton[]) {
    systemAlert(title ?? '', message ?? '', buttons?.length ? buttons : [{ text: '确定' }]);
  },
  /** A question without a title; "取消" does nothing. */
  confirm(question: string, onPress: () => void, yes = '确定') {
    AppAlert.alert('', question, [{ text: '取消' }, { text: yes, onPress }]);
  },
};
