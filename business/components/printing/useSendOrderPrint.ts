import { ensurePermissions } from '@/app/device/permissions';
import { useNavigation } from '@/app/navigation/hooks';
import { useAppSelector } from '@/app/store/hooks';
import { AppAlert, Toast } from '@/common/base/toast';
import type { Id } from '@/business/domain/types/ids';
import { hasPrinter, isCloudPrinter } from './chosenPrinter';
import { getCopyCmdPrintList, isEmpty } from './printCommands';
import { connectPrinter, getConnectStatus, printOrderUtils } from './printerConnection';
import { getWayBillCopy } from './sendOrderNumbers';
import { usePrintRun } from './usePrintRun';

interface SendOrder {
  id: Id;
  needsNumber: boolean;
}

/** Prints the waybill of a send order on the chosen printer, with a waybill number taken first where it has none. */
export function useSendOrderPrint() {
  const { pushTo } = useNavigation();
  const { userId = '', stationName } = useAppSelector(state => state.user.userInfo);
  const lastPrinterInfo = useAppSelector(state => state.print.lastPrinterInfo);
  const runPrint = usePrintRun();

  const askForPrinter = () =>
    AppAlert.alert('打印机未连接', '连接打印机', [
      { text: '取消' },
      { text: '确定', onPress: () => void pushTo({ page: 'PrintListPage' }) },
    ]);

  async function connect(say: (text: string) => void) {
    if (isCloudPrinter(lastPrinterInfo)) return true;
    say('开始连接打印机');
    if (await getConnectStatus()) return true;
    if (!hasPrinter(lastPrinterInfo)) {
      askForPrinter();
      return false;
    }
    if (!(await connectPrinter(lastPrinterInfo))) Toast.showShortCenter('打印机连接失败，请查看打印机是否开启');
    return true;
  }

  return async ({ id, needsNumber }: SendOrder) => {
    if (!(await ensurePermissions('Bluebooth'))) return;
    await runPrint(async say => {
      if (!(await connect(say))) return;
      if (needsNumber) {
        say('开始获取运单号');
        if (isEmpty(await getWayBillCopy(id))) return;
      }
      say('开始获取订单打印指令');
      const cmd = await getCopyCmdPrintList({ userId, stationName, id, lastPrinterInfo });
      if (isEmpty(cmd)) return;
      say('开始打印订单');
      await printOrderUtils({ cmd, lastPrinterInfo });
    });
  };
}
