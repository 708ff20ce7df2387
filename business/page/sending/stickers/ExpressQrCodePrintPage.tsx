import { useState } from 'react';
import { Linking } from 'react-native';
import { ensurePermissions } from '@/app/device/permissions';
import { useGate } from '@/app/hooks/useGate';
import { useSubmit } from '@/app/hooks/useSubmit';
import { useNavigation } from '@/app/navigation/hooks';
import { useAppSelector, useStationId } from '@/app/store/hooks';
import { hasPrinter, isCloudPrinter } from '@/business/components/printing/chosenPrinter';
import { getPrintJjApi, isEmpty } from '@/business/components/printing/printCommands';
import { getConnectStatus, printOrderUtils } from '@/business/components/printing/printerConnection';
import { usePrintRun } from '@/business/components/printing/usePrintRun';
import { Toast } from '@/common/base/toast';
import { NavRightButton } from '@/common/components/page/NavBar';
import { ScrollPage } from '@/common/components/page/Page';
import { isIos } from '@/native/platform';
import { settings } from '@/settings';
import { ActionButton, ButtonBar } from '../parts/buttons';
import { PrintCopiesStepper, PrinterRow } from '../parts/printRows';
import { QrCodeStickerPreview } from './QrCodeStickerPreview';

const stickerCount = (wanted: number) => Math.min(50, Math.max(1, wanted || 1));

/** Prints the stickers with which customers send their parcels. */
export default function ExpressQrCodePrintPage() {
  const stationId = useStationId();
  const { pushTo } = useNavigation();
  const printer = useAppSelector(state => state.print.lastPrinterInfo);
  const runPrint = usePrintRun();
  const [printCount, setPrintCount] = useState(5);

  async function isReady(say: (text: string) => void) {
    if (isCloudPrinter(printer)) return true;
    say('开始连接打印机');
    if (isIos() ? await getConnectStatus() : hasPrinter(printer)) return true;
    if (isIos()) Toast.showShortCenter('打印机未连接');
    void pushTo({ page: 'PrintListPage' });
    return false;
  }

  const printStickers = useSubmit(async () => {
    if (!(await ensurePermissions('Bluebooth'))) return;
    await runPrint(async say => {
      if (!(await isReady(say))) return;
      say('开始打印');
      const target = { codetype: printer.commandType, model: printer.name, deviceId: printer.udid };
      for (let left = printCount; left > 0; left -= 1) {
        const cmd = await getPrintJjApi({ stationId, ...target, qprintFlag: isCloudPrinter(printer) ? '1' : '0' });
        if (!isEmpty(cmd)) await printOrderUtils({ cmd, lastPrinterInfo: printer });
      }
    });
  });

  const print = useGate(printStickers);

  const footer = (
    <ButtonBar>
      <ActionButton title="购买打印纸" onPress={() => Linking.openURL(settings.stickerPaperShop).catch(() => {})} />
      <ActionButton title="打印" kind="filled" onPress={print} />
    </ButtonBar>
  );
  return (
    <ScrollPage
      title="扫码寄"
      right={<NavRightButton title="帮助" onPress={() => void pushTo({ page: 'ExpressQrCodeHelpPage' })} />}
      footer={footer}
    >
      <QrCodeStickerPreview />
      <PrinterRow title="选择打印机" />
      <PrintCopiesStepper
        title="份数"
        value={String(printCount)}
        onStep={step => setPrintCount(stickerCount(printCount + step))}
        onChangeText={text => setPrintCount(stickerCount(parseInt(text, 10)))}
      />
    </ScrollPage>
  );
}
