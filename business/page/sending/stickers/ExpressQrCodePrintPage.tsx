/*
 * Lets a station choose a number of stickers and prints them one after another. The number lives
 * in page state, and both the stepper and typed text pass through the same clamp before they reach
 * it. A press goes through the gate to the label run, which calls the print loop with a way to
 * report progress and a signal to stop.
 */
import { useState } from 'react';
import { Linking } from 'react-native';
import { useGate } from '@/app/hooks/useGate';
import { useNavigation } from '@/app/navigation/hooks';
import { isCloudPrinter } from '@/business/components/printing/chosenPrinter';
import { getPrintJjApi, isEmpty } from '@/business/components/printing/printCommands';
import { isSilent, printOrderUtils } from '@/business/components/printing/printerConnection';
import { useLabelRun, type Run } from '@/business/components/printing/useLabelRun';
import { NavRightButton } from '@/common/components/page/NavBar';
import { ScrollPage } from '@/common/components/page/Page';
import { settings } from '@/settings';
import { ActionButton, ButtonBar } from '../parts/buttons';
import { PrintCopiesStepper, PrinterRow } from '../parts/printRows';
import { QrCodeStickerPreview } from './QrCodeStickerPreview';

/**
 * Keeps the number within 1 to 50. Text that doesn't parse gives NaN, which `||` turns into 1, so
 * an emptied field shows 1; -3 is raised to 1 and 80 becomes 50.
 */
const stickerCount = (wanted: number) => Math.min(50, Math.max(1, wanted || 1));

/** Prints the stickers with which customers send their parcels. */
export default function ExpressQrCodePrintPage() {
  const { pushTo } = useNavigation();
  const { start, customer } = useLabelRun();
  const { userId: stationId, lastPrinterInfo: printer } = customer;
  const [printCount, setPrintCount] = useState(5);

  // Each sticker has its own command, and its print is awaited before the next one is asked for.
  // The loop holds the count and printer of the render that made it.
  const printStickers = async ({ say, left }: Run) => {
    say('开始打印');
    const target = { codetype: printer.commandType, model: printer.name, deviceId: printer.udid };
    // The signal is looked at between stickers, so one that is under way is still finished.
    for (let done = 0; done < printCount && !left.aborted; done += 1) {
      const cmd = await getPrintJjApi({ stationId, ...target, qprintFlag: isCloudPrinter(printer) ? '1' : '0' });
      // An empty command isn't sent to the printer, and the loop goes on; a silent printer ends
      // the whole run.
      if (!isEmpty(cmd) && isSilent(await printOrderUtils({ cmd, lastPrinterInfo: printer }))) return;
    }
  };
  const print = useGate(() => start({ print: printStickers }));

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
