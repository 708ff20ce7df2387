import { ensurePermissions } from '@/app/device/permissions';
import { useSubmit } from '@/app/hooks/useSubmit';
import { useNavigation } from '@/app/navigation/hooks';
import { usePageLeft } from '@/app/navigation/usePageLeft';
import { useAppSelector } from '@/app/store/hooks';
import { Toast } from '@/common/base/toast';
import { isAndroid } from '@/native/platform';
import { hasPrinter, isCloudPrinter } from './chosenPrinter';
import { getConnectStatus } from './printerConnection';
import { usePrintRun } from './usePrintRun';

export interface Run {
  /** Writes on the overlay. */
  say: (text: string) => void;
  /** The user has left the page. */
  left: AbortSignal;
}

interface Job {
  /** Comes before anything is checked; its failure ends the run. */
  record?: () => Promise<unknown>;
  print: (run: Run) => Promise<void>;
}

/** One print run at a time: the permission, then under the overlay the printer's check and the job. */
export function useLabelRun(permissionHint?: string) {
  const { pushTo } = useNavigation();
  const { userId = '', stationName } = useAppSelector(({ user }) => user.userInfo);
  const lastPrinterInfo = useAppSelector(({ print }) => print.lastPrinterInfo);
  const runPrint = usePrintRun();
  const left = usePageLeft();

  async function isPrinterReady({ say }: Run) {
    if (isCloudPrinter(lastPrinterInfo)) return true;
    say('开始连接打印机');
    const isReady = isAndroid() ? hasPrinter(lastPrinterInfo) : await getConnectStatus();
    if (isReady || left.aborted) return !left.aborted;
    if (!isAndroid()) Toast.showShortCenter('打印机未连接');
    void pushTo({ page: 'PrintListPage' });
    return false;
  }

  const start = useSubmit(async ({ record, print }: Job) => {
    await record?.();
    if (left.aborted || !(await ensurePermissions('Bluebooth', permissionHint)) || left.aborted) return;
    await runPrint(async say => {
      if (await isPrinterReady({ say, left })) await print({ say, left });
    }, left);
  });

  return { start, customer: { userId, stationName, lastPrinterInfo } };
}
