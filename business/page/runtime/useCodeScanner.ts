/*
 * Turns scan events and typed numbers into what the scanner page does: call back, navigate, open a
 * dialog or print a send order. A scan first passes two filters, lastLabel for repeats from the
 * camera and underWay for orders still being worked on. The rules in scanSteps then name the
 * steps, and take carries them out. Work on a send order runs on its own and tells at its end
 * whether it was done, which decides if the label may be scanned again.
 */
import { useRef, useState } from 'react';
import { LastLabel } from '@/app/device/LastLabel';
import { passOnFault } from '@/app/hooks/failures';
import { useAsk } from '@/app/hooks/useAsk';
import { targetOf, type TargetArgs } from '@/app/navigation/targets';
import { formatObject, safeParseJSON } from '@/app/format/json';
import { useNavigation, usePageFocus } from '@/app/navigation/hooks';
import { usePageEvent } from '@/app/navigation/usePageEvent';
import { appScanActionName, scanAndPrintActionName, createSendAction } from '@/business/domain/sendOrder/sendApi';
import { useAppSelector } from '@/app/store/hooks';
import { InternalSounds, playSound } from '@/app/voice/playSound';
import { Toast } from '@/common/base/toast';
import { hasPrinter } from '@/business/components/printing/chosenPrinter';
import { useSendOrderPrint } from '@/business/components/printing/useSendOrderPrint';
import { getEntrySteps, getScanSteps, type Scan, type ScanResult, type ScanStep } from './scanSteps';

export interface ScannerParams {
  /** Route name of the opener. */
  originFrom?: string;
  /**
   * Without a callback a handed result is dropped and the page stays open.
   */
  callback?: (result: ScanResult) => void;
}

/** What the scanner page does with what it reads. */
export function useCodeScanner({ originFrom = '', callback }: ScannerParams) {
  const { popTo, replaceRouteTo } = useNavigation();
  const ask = useAsk();
  const printOrder = useSendOrderPrint('scanner');
  const { userId } = useAppSelector(state => state.user.userInfo);
  const isPrinterChosen = useAppSelector(state => hasPrinter(state.print.lastPrinterInfo));
  const [isPrinting, setPrinting] = useState(false);
  const [dialog, setDialog] = useState<'number' | 'printer'>();
  // Created once per mounted page and kept across renders; changing it causes no render.
  const [lastLabel] = useState(() => new LastLabel());
  /** Labels whose orders are being opened or printed. */
  const [underWay] = useState(() => new Set<string>());
  // A ref, because a reply that arrives late must see whether the page is on top now, not at the
  // render in which the request began.
  const isOnTop = useRef(false);
  const situation = { originFrom, isPrinting, hasPrinter: isPrinterChosen };

  usePageFocus({
    componentWillAppear: () => {
      isOnTop.current = true;
    },
    // Forgetting the labels here lets the same code count again when the page is next shown.
    componentWillDisappear: () => {
      isOnTop.current = false;
      lastLabel.forgetAll();
    },
  });

  /** A reply that comes after the page was left must not replace another page. */
  const leaveFor = (...target: TargetArgs) => {
    if (isOnTop.current) void replaceRouteTo(targetOf(...target));
  };
  /** Both return whether it was done. */
  const openSendOrder = async (mailCode: string) => {
    const id = await ask(createSendAction(appScanActionName), { stationId: userId, mailCode });
    leaveFor('SendExpressDetailPage', { id: id ?? '', isUsePop: false });
    return true;
  };
  const printSendOrder = async (mailCode: string) => {
    const order = await ask(createSendAction(scanAndPrintActionName), { stationId: userId, mailCode });
    const printed = await printOrder([{ id: order?.id ?? '', needsNumber: String(order?.expressNumStatus) === '5' }]);
    // An empty list means that nothing was printed, so the label gets another chance.
    return printed.length > 0;
  };
  // The label is the whole text of the scan event, the same key that both filters use. A typed
  // number has none, and its steps never reach run.
  const take = (step: ScanStep, label = '') => {
    // Keeps the label under way until the work has ended. A failure goes through passOnFault and
    // arrives in the next handler as not done, so it clears the label too.
    const run = (work: Promise<boolean>) => {
      underWay.add(label);
      void work.catch(passOnFault).then(isDone => {
        underWay.delete(label);
        if (!isDone) lastLabel.letComeBack(label);
      });
    };
    if ('open' in step) return leaveFor(...([step.open, step.params] as TargetArgs));
    if ('askForPrinter' in step) {
      // Nothing was printed yet, so the same label must work once a printer has been chosen.
      lastLabel.letComeBack(label);
      return setDialog('printer');
    }
    if ('openSendOrder' in step) return run(openSendOrder(step.openSendOrder));
    if ('printSendOrder' in step) return run(printSendOrder(step.printSendOrder));
    // Only the hand step is left here. The callback gets its result before the page closes, and a
    // send order leaves the page open.
    callback?.(step.hand);
    if (callback && step.closes) void popTo();
  };

  usePageEvent('scanZbarResult', text => {
    if (text && lastLabel.isRepeated(text)) return;
    // Recorded before the check for work under way. A label seen again during its own print is
    // thereby taken, and isn't printed once more as soon as that print ends.
    lastLabel.takeOnce(text);
    if (underWay.has(text)) return; // the camera had only lost sight of it
    // Sounds before the steps are known, so a code that leads to nothing beeps as well.
    playSound(InternalSounds.beep);
    const steps = getScanSteps(formatObject(safeParseJSON<Scan>(text)), situation);
    steps.forEach(step => take(step, text));
  });

  return {
    isPrinting,
    dialog,
    askForNumber: () => setDialog('number'),
    closeDialog: () => setDialog(undefined),
    // Printing mode starts even without a printer; the dialog then asks for one at once, ahead of
    // the first scan.
    startPrinting: () => {
      setPrinting(true);
      if (!isPrinterChosen) setDialog('printer');
    },
    enterNumber: (number: string) => {
      setDialog(undefined);
      const steps = getEntrySteps(number, situation);
      // The list is empty just when the number fails the waybill check, since a valid number
      // yields one step.
      if (!steps.length) Toast.showShortCenter('单号格式不正确');
      steps.forEach(step => take(step));
    },
  };
}
