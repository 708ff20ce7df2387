import { useRef, useState } from 'react';
import { safeParseJSON } from '../../../app/format/json';
import { useNavigation, usePageFocus } from '../../../app/navigation/hooks';
import { usePageEvent } from '../../../app/navigation/usePageEvent';
import { appScanActionName, createSendApi } from '../../../app/request/sendGateway';
import { useActions, useAppSelector } from '../../../app/store/hooks';
import { callWithLoading } from '../../../app/store/loading';
import { InternalSounds, playSound } from '../../../app/voice/playSound';
import { Toast } from '../../../common/base/toast';
import { getEntrySteps, getScanSteps, type Scan, type ScanResult, type ScanStep } from './scanSteps';

export interface ScannerParams {
  /** Route name of the opener. */
  originFrom?: string;
  callback?: (result: ScanResult) => void;
}

/** Finds the id of the send order that a customer's QR code names. */
const findSendOrderAction = callWithLoading(createSendApi<{ mailCode: string }, string>(appScanActionName));

/** What the scanner page does with what it reads. */
export function useCodeScanner({ originFrom = '', callback }: ScannerParams) {
  const { popTo, replaceRouteTo } = useNavigation();
  const { findSendOrderTo } = useActions({ findSendOrderTo: findSendOrderAction });
  const { userId } = useAppSelector(state => state.user.userInfo);
  const hasPrinter = useAppSelector(state => Object.keys(state.print.lastPrinterInfo).length > 0);
  const [isPrinting, setPrinting] = useState(false);
  const [dialog, setDialog] = useState<'number' | 'printer'>();
  const lastScan = useRef('');
  const isOnTop = useRef(false);
  const situation = { originFrom, isPrinting, hasPrinter };

  usePageFocus({
    componentWillAppear: () => {
      isOnTop.current = true;
    },
    componentWillDisappear: () => {
      isOnTop.current = false;
      lastScan.current = '';
    },
  });

  /** A reply that comes after the page was left must not replace another page. */
  const leaveFor = (page: string, params: Record<string, unknown>) => {
    if (isOnTop.current) void replaceRouteTo({ page, params });
  };
  const take = (step: ScanStep) => {
    if ('open' in step) return leaveFor(step.open, step.params);
    if ('askForPrinter' in step) return setDialog('printer');
    if ('openSendOrder' in step) {
      const open = (id: string | null) => leaveFor('SendExpressDetailPage', { id: id ?? '', isUsePop: false });
      return void findSendOrderTo({ stationId: userId, mailCode: step.openSendOrder, callback: open });
    }
    callback?.(step.hand);
    if (callback && step.closes) void popTo();
  };

  usePageEvent('scanZbarResult', text => {
    if (text && text === lastScan.current) return;
    lastScan.current = text;
    playSound(InternalSounds.beep);
    getScanSteps(readScan(text), situation).forEach(take);
  });

  return {
    isPrinting,
    dialog,
    askForNumber: () => setDialog('number'),
    closeDialog: () => setDialog(undefined),
    startPrinting: () => {
      setPrinting(true);
      if (!hasPrinter) setDialog('printer');
    },
    enterNumber: (number: string) => {
      setDialog(undefined);
      const steps = getEntrySteps(number, situation);
      if (!steps.length) Toast.showShortCenter('单号格式不正确');
      steps.forEach(take);
    },
  };
}

function readScan(text: string): Scan {
  const scan = safeParseJSON<Scan | string | null>(text);
  return scan && typeof scan === 'object' ? scan : {};
}
