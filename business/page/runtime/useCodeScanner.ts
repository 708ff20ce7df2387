import { useRef, useState } from 'react';
import { formatObject, safeParseJSON } from '../../../app/format/json';
import { useNavigation, usePageFocus } from '../../../app/navigation/hooks';
import { usePageEvent } from '../../../app/navigation/usePageEvent';
import { appScanActionName, createSendApi, scanAndPrintActionName } from '../../../app/request/sendGateway';
import { useActions, useAppSelector } from '../../../app/store/hooks';
import { callWithLoading } from '../../../app/store/loading';
import { InternalSounds, playSound } from '../../../app/voice/playSound';
import { Toast } from '../../../common/base/toast';
import { useSendOrderPrint } from '../../components/printing/useSendOrderPrint';
import { getEntrySteps, getScanSteps, type Scan, type ScanResult, type ScanStep } from './scanSteps';

export interface ScannerParams {
  /** Route name of the opener. */
  originFrom?: string;
  callback?: (result: ScanResult) => void;
}

/** Finds the id of the send order that a customer's QR code names. */
const findSendOrderAction = callWithLoading(createSendApi<{ mailCode: string }, string>(appScanActionName));

interface ScannedOrder {
  id?: string | number;
  /** "5" while the order has no waybill number. */
  expressNumStatus?: string | number;
}

const findOrderToPrintAction = callWithLoading(createSendApi<{ mailCode: string }, ScannedOrder | undefined>(scanAndPrintActionName));

/** What the scanner page does with what it reads. */
export function useCodeScanner({ originFrom = '', callback }: ScannerParams) {
  const { popTo, replaceRouteTo } = useNavigation();
  const { findSendOrderTo, findOrderToPrintTo } = useActions({ findSendOrderTo: findSendOrderAction, findOrderToPrintTo: findOrderToPrintAction });
  const printOrder = useSendOrderPrint();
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
    if ('printSendOrder' in step) {
      const print = (order?: ScannedOrder | null) => void printOrder({ id: order?.id ?? '', needsNumber: String(order?.expressNumStatus) === '5' });
      return void findOrderToPrintTo({ stationId: userId, mailCode: step.printSendOrder, callback: print });
    }
    callback?.(step.hand);
    if (callback && step.closes) void popTo();
  };

  usePageEvent('scanZbarResult', text => {
    if (text && text === lastScan.current) return;
    lastScan.current = text;
    playSound(InternalSounds.beep);
    getScanSteps(formatObject(safeParseJSON<Scan>(text)), situation).forEach(take);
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

