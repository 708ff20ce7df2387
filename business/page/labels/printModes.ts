import type { Choice } from '@/common/components/page/ChoicePage';
import { userPrintLabelType } from '@/business/domain/codes';

const { print, noPrint, advancePrint } = userPrintLabelType;

/** When pick-up labels are printed, by `printLabel`. */
export const printLabelMode: Partial<Record<string, Choice>> = {
  [print]: { title: '入库打印', subTitle: '单件入库时自动打印包裹编号标签（需确保连接蓝牙打印机）' },
  [noPrint]: { title: '不打印', subTitle: '入库时不会打印包裹编号标签' },
  [advancePrint]: {
    title: '提前打印',
    subTitle: '提前打印包裹编号标签，入库时不再自动打印；\r\n请在"设置-打印标签"进行打印',
  },
};

/** The page of pick-up labels has its own word for printing at inbound. */
export const modeTitleAtLabels = (code = '') => (code === print ? '边入库边打印' : printLabelMode[code]?.title);
