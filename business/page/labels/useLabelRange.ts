/*
 * Keeps the range of pick-up labels and prints it in chunks. The range shown is the stored one, or
 * a first range until that is loaded, with the user's entries laid over it. A press checks the
 * range and then starts a run that records it with the server and prints it. While the run goes
 * on, progress is stored chunk by chunk; at its end the next range replaces the stored and the
 * typed one.
 */
import { useState } from 'react';
import { succeeds } from '@/app/hooks/failures';
import { useAsk } from '@/app/hooks/useAsk';
import { useGate } from '@/app/hooks/useGate';
import { useLoad } from '@/app/hooks/useLoad';
import { printLabelAction } from '@/app/request/commonApi';
import { useAppSelector } from '@/app/store/hooks';
import { useReleasePrinter } from '@/business/components/printing/printerHooks';
import { useLabelRun, type Run } from '@/business/components/printing/useLabelRun';
import { Toast } from '@/common/base/toast';
import { getLabelCmdPrintList, isEmpty } from '@/business/components/printing/printCommands';
import { printOrderUtils, type PrintJob } from '@/business/components/printing/printerConnection';
import { getFormatSelectPickerTitle } from '@/business/domain/pickupCode/numbering';
import {
  codesOf,
  faultOf,
  firstRange,
  keepStored,
  printInChunks,
  rangeAfter,
  restoreRange,
  storeRange,
  type LabelRange,
} from './labelRange';
import { useToday } from './useToday';

const pressInterval = 3000;

/** The range of pick-up labels that is printed next, and its print press. */
export function useLabelRange() {
  const rkSettingData = useAppSelector(({ setting }) => setting.rkSettingData);
  const { parcelEncodeType = '', labelPrintPageSize: papersize, tailNeedLarge = '0' } = rkSettingData;
  const ask = useAsk();
  const { start, customer } = useLabelRun('-开启蓝牙、定位权限');
  useReleasePrinter();
  const { userId, lastPrinterInfo } = customer;
  const today = useToday();
  // The day is part of the key, so at midnight another range is loaded and the entries of the day
  // before no longer apply.
  const series = `${parcelEncodeType} ${today}`;
  const { data, setData } = useLoad(() => restoreRange(userId, parcelEncodeType), { key: series, onEachAppear: true });
  /** What was typed and chosen in each series, until it is printed. */
  const [typed, setTyped] = useState<Partial<Record<string, Partial<LabelRange>>>>({});
  // Entries win over stored values field by field: a typed end number leaves the stored start
  // number as it is.
  const range = { ...(data ?? firstRange(parcelEncodeType)), ...typed[series] };

  // The two steps that printInChunks needs for each chunk: fetch the commands for its codes, then
  // send them to the printer chosen last.
  const printer = {
    async getCommands(codes: string[]) {
      const job = await getLabelCmdPrintList({
        ...customer,
        rkSettingData,
        printCodeValue: codes.join(','),
        papersize,
        tailNeedLarge,
      });
      // An empty job is passed on as undefined, so that it can be told from one that can be
      // printed.
      return isEmpty(job) ? undefined : job;
    },
    print: async (cmd: PrintJob) => (await printOrderUtils({ cmd, lastPrinterInfo })).type === 'success',
  };
  const printData = async (run: Run) => {
    const store = (next: LabelRange) => storeRange(userId, parcelEncodeType, next);
    // Has to come before the first chunk, because onChunk overwrites the stored range that
    // takeBack brings back.
    const takeBack = await keepStored(userId, parcelEncodeType);
    // Whoever leaves a run and comes back, or starts the app again, must not print its labels a second time.
    const onChunk = (count: number) => succeeds(store(rangeAfter(range, count)));
    const { sent, printed } = await printInChunks(codesOf(range, rkSettingData), { ...printer, onChunk }, run);
    // The entries are still there, so the same range can be printed again.
    if (!printed) return void (await takeBack());
    // A run that was left goes on after the labels sent: 7001 to 7150 with 100 sent continues at
    // 7101. A full run passes no count.
    const next = rangeAfter(range, run.left.aborted ? sent : undefined);
    // Entries lie over the loaded range, so a typed start of 7001 would otherwise hide the new
    // one.
    setTyped(last => ({ ...last, [series]: undefined }));
    setData(() => next);
    await store(next);
  };
  const startPrintLabel = () => {
    const fault = faultOf(range);
    // A faulty range ends here, before anything is recorded or printed.
    if (fault) return Toast.showShortCenter(fault);
    // Without a title for the chosen values, the record gets the type A.
    const type = getFormatSelectPickerTitle({ selectPickerValue: range.selectPickerValue, rkSettingData }) || 'A';
    start({
      record: () =>
        ask(printLabelAction, { startNum: range.startNumber, endNum: range.endNumber, type, stationId: userId }),
      print: printData,
    });
  };

  return {
    range,
    dayOfMonth: today.slice(-2),
    // Merges the fields into the entries of the current series, so changing the end number keeps a
    // start number typed before.
    change: (fields: Partial<LabelRange>) => setTyped(last => ({ ...last, [series]: { ...last[series], ...fields } })),
    print: useGate(startPrintLabel, pressInterval),
  };
}
