import { pushRoute } from '@/app/navigation/actions';
import { callableNotLoading } from '@/app/store/middleware';
import type { RootState } from '@/app/store/slices';
import { AppAlert, Toast } from '@/common/base/toast';
import { userPrintLabelType } from '@/business/domain/codes';
import { withoutLetter } from '@/business/domain/pickupCode/storedCode';
import { BLUETOOTH, hasPrinter, isCloudPrinter } from './chosenPrinter';
import { getLabelCmdPrintList } from './printCommands';
import { connectPrinter, getConnectStatus, keepPrinter } from './printerConnection';
import { printOnChosen } from './printOnChosen';

/** A parcel as its label shows it. */
export interface LabelledParcel {
  /** The pick-up code as printed. */
  code: string;
  mailNo?: string;
}

const printsAtInbound = ({ setting }: RootState) => setting.rkSettingData.printLabel === userPrintLabelType.print;

/** The label's text for a parcel that was saved. A hidden letter is saved but not printed. */
export function getLabelText(
  { frameCode = '', num = '' }: { frameCode?: string; num?: string },
  noShowCharacter = false,
) {
  const shelf = noShowCharacter ? withoutLetter(frameCode) : frameCode;
  return noShowCharacter && !shelf ? num : `${shelf}-${num}`;
}

/** For a page that takes in single parcels, when it opens: connects the chosen printer ahead of the first label. */
export const initConnectPrint = () =>
  callableNotLoading(async (state: RootState) => {
    const { lastPrinterInfo } = state.print;
    if (!printsAtInbound(state) || lastPrinterInfo.printerType !== BLUETOOTH || (await getConnectStatus())) return;
    if (!(await connectPrinter(lastPrinterInfo))) Toast.showShortCenter('打印机连接失败，请查看打印机是否开启');
  });

/** One request for all labels. */
function getLabelJob({ user, setting, print }: RootState, parcels: LabelledParcel[]) {
  const { userId = '', stationName } = user.userInfo;
  const { rkSettingData } = setting;
  return getLabelCmdPrintList({
    userId,
    stationName,
    rkSettingData,
    lastPrinterInfo: print.lastPrinterInfo,
    printCodeValue: parcels.map(({ code }) => code).join(','),
    barcode: parcels.map(({ mailNo = '' }) => mailNo).join(','),
    printBarcode: rkSettingData.printBarcode || '0',
    papersize: rkSettingData.labelPrintPageSize,
    tailNeedLarge: rkSettingData.tailNeedLarge || '0',
  });
}

const askForPrinter = () =>
  new Promise(resolve =>
    AppAlert.alert('温馨提示', '当前开启了入库打印，是否去连接打印机？', [
      { text: '取消', onPress: () => resolve(undefined) },
      { text: '确定', onPress: () => resolve(pushRoute({ page: 'PrintListPage' })) },
    ]),
  );

/** Labels leave the printer in the order in which the parcels were saved, however fast the next one follows. */
const printLabel = (state: RootState, parcel: LabelledParcel) =>
  printOnChosen(state.print.lastPrinterInfo, lastPrinterInfo =>
    getLabelJob({ ...state, print: { lastPrinterInfo } }, [parcel]),
  );

const printOrAsk = (state: RootState, parcel: LabelledParcel) =>
  hasPrinter(state.print.lastPrinterInfo) ? keepPrinter(printLabel(state, parcel)) : askForPrinter();

/**
 * The label of a single parcel that has just been saved, when the station prints at inbound. Tells the user how it went;
 * the parcel stays saved either way, so nobody waits for this.
 */
export const printLabelCmd = (code: string, mailNo = '') =>
  callableNotLoading((state: RootState) => (printsAtInbound(state) ? printOrAsk(state, { code, mailNo }) : []));

/** A label that the user asks for, whatever the station does at inbound. */
export const reprintLabel = (parcel: LabelledParcel) =>
  callableNotLoading((state: RootState) => printOrAsk(state, parcel));

/** The labels of a batch that was saved, in the order given. Only cloud boxes print batches. */
export const printBatchLabels = (parcels: LabelledParcel[]) =>
  callableNotLoading(async (state: RootState) => {
    if (parcels.length && printsAtInbound(state) && isCloudPrinter(state.print.lastPrinterInfo))
      await getLabelJob(state, parcels);
  });
