export type CommandType = 'CPCL' | 'TSPL';

/** How a printer model is spoken to. All of it travels to the native printer module, which alone reads most of it. */
export interface SupportedPrinter {
  vendor?: number;
  /** Occurs in the Bluetooth names of its devices. */
  model: string;
  /** The maker. */
  name: string;
  brand?: string[];
  notCommandBrand: string[];
  isSupportCommand: boolean;
  commandType: CommandType;
  commandSize: number;
  printInterval: number;
  qrcodePrintInterval: number;
  maxSetmagX?: number;
  maxSetmagY?: number;
  protocol?: string;
}

const brands = {
  Z3: ['zt', 'sto', 'other'],
  Z4: ['zt', 'sto', 'ane', 'other'],
  Z5: ['zt', 'sto', 'ane', 'se', 'other'],
  T3: ['sto', 'zt', 'other'],
  T5: ['sto', 'zt', 'ane', 'se', 'other'],
  S1: ['se'],
};

// Model, maker, vendor, language, command size, print interval, the same for QR codes, protocol, brands.
type Row = [
  string,
  string,
  number | null,
  CommandType,
  number,
  number,
  number,
  string | null,
  keyof typeof brands | null,
];

/** A device gets the first row that fits its name, so their order counts. */
const rows: Row[] = [
  ['380A', '启锐', 0, 'CPCL', 120, 3, 3, null, 'Z3'],
  ['386A', '启锐', 1, 'CPCL', 150, 3, 3, null, 'Z3'],
  ['300BU', '快麦', 2, 'TSPL', 150, 3, 3, null, 'Z3'],
  ['300S', '快麦', 3, 'CPCL', 120, 3, 3, null, 'Z3'],
  ['XT423', '芝柯', 4, 'CPCL', 150, 3, 3, null, 'Z3'],
  ['KDH620', '芝柯', 5, 'CPCL', 150, 3, 3, null, 'Z3'],
  ['HDT334', '芝柯', 6, 'CPCL', 150, 3, 3, null, null],
  ['ZTO588', '芝柯', 7, 'CPCL', 150, 3, 3, null, 'Z3'],
  ['A350', '汉印', 8, 'CPCL', 120, 4, 3, null, 'Z3'],
  ['A320', '汉印', 12, 'CPCL', 150, 4, 3, '', 'Z3'],
  ['488', '启锐', 13, 'TSPL', 500, 0.6, 3, 'ble', 'Z4'],
  ['A300', '汉印', 14, 'CPCL', 100, 2, 3, '', 'Z3'],
  ['SUR888', '济强', 15, 'TSPL', 150, 3, 3, 'ble', 'S1'],
  ['D45BT', '汉印', 16, 'TSPL', 500, 3, 3, 'ble', 'Z5'],
  ['A300S', '汉印', 17, 'TSPL', 150, 4, 3, '', 'Z3'],
  ['upn80i', '新北洋', 19, 'TSPL', 150, 3, 3, 'ble', 'T3'],
  ['486bt', '启锐', 20, 'TSPL', 500, 3, 3, 'ble', 'T5'],
  ['n41bt', '汉印', 21, 'TSPL', 100, 3, 3, 'ble', 'T5'],
  ['150bt', '打印猿', 22, 'CPCL', 150, 3, 3, 'ble', 'T5'],
  ['368bt', '启锐', 23, 'TSPL', 500, 3, 2, 'ble', 'T5'],
  ['n31bt', '汉印', null, 'CPCL', 100, 3, 3, 'ble', 'T5'],
  ['180bt', '汉印', null, 'TSPL', 100, 3, 3, 'ble', 'T5'],
  ['dp30b', '汉印', null, 'TSPL', 100, 3, 3, 'ble', 'T5'],
  ['318bt', '汉印', null, 'TSPL', 100, 3, 3, 'ble', 'T5'],
  ['a3bt', '汉印', null, 'TSPL', 100, 3, 3, 'ble', 'T5'],
  ['x7', '汉印', null, 'TSPL', 100, 3, 3, 'ble', 'T5'],
  ['n31', '汉印', 24, 'TSPL', 100, 3, 3, 'ble', 'T5'],
  ['588', '启锐', 25, 'TSPL', 500, 3, 2, 'ble', 'T5'],
  ['118bt', '快麦', 26, 'TSPL', 500, 3, 3, 'ble', 'T5'],
  ['360', '快麦', 27, 'TSPL', 150, 3, 3, 'ble', 'T5'],
  ['202bt', '快麦', 28, 'TSPL', 500, 3, 3, 'ble', 'T5'],
  ['202m', '快麦', 29, 'TSPL', 500, 3, 3, 'ble', 'T5'],
  ['202mp', '快麦', 29, 'TSPL', 500, 3, 3, 'ble', 'T5'],
  ['NYD', '芝柯', 30, 'CPCL', 150, 3, 3, 'ble', 'T5'],
  ['386y', '启瑞', 31, 'TSPL', 150, 3, 3, 'ble', 'T5'],
  ['118mbt', '快麦', 32, 'TSPL', 500, 3, 3, 'ble', 'T5'],
  ['805', '鹭岛宸芯', 37, 'TSPL', 120, 3, 3, 'ble', 'T5'],
  ['pdd520', '打印猿', 33, 'CPCL', 500, 3, 3, 'ble', 'T5'],
  ['200y', '打印猿', 34, 'CPCL', 500, 3, 3, 'ble', 'T5'],
  ['printer', '佳博', 35, 'TSPL', 120, 1, 3, 'ble', 'T5'],
  ['1324d', '佳博', 36, 'TSPL', 120, 3, 3, 'ble', 'T5'],
  ['lm301', '志美', 38, 'TSPL', 150, 3, 3, 'ble', 'T5'],
  ['460b', '芯烨', 39, 'TSPL', 150, 3, 3, 'ble', 'T5'],
  ['k320', '优博讯', 40, 'TSPL', 150, 3, 3, 'ble', 'T5'],
  ['wl380', '快麦', 41, 'TSPL', 150, 3, 3, 'ble', 'T5'],
  ['m322', '佳博', 42, 'TSPL', 120, 1, 3, 'ble', 'T5'],
  ['236b', '芯烨', 43, 'TSPL', 150, 1, 3, 'ble', 'T5'],
  ['A318', '汉印', 44, 'CPCL', 100, 2, 3, '', 'Z3'],
  ['323b', '芯烨', 45, 'TSPL', 150, 1, 3, 'ble', 'T5'],
  ['ZTO688', '芝柯', 46, 'CPCL', 150, 3, 3, null, 'Z3'],
  ['k329', '优博讯', 47, 'TSPL', 150, 3, 3, 'ble', 'T5'],
  ['p39', '新北洋', 48, 'CPCL', 150, 3, 3, 'ble', 'T3'],
  ['btp', '新北洋', 49, 'TSPL', 150, 3, 3, 'ble', 'T3'],
  ['dlk200', '打印猿', 50, 'CPCL', 150, 3, 3, 'ble', 'T5'],
];

const enlargementLimits: Record<string, object> = { '386A': { maxSetmagX: 4, maxSetmagY: 4 } };

/** The printers that the app works with. */
export const supportPrintName = (): SupportedPrinter[] =>
  rows.map(([model, name, vendor, commandType, commandSize, printInterval, qrcodePrintInterval, protocol, brand]) => ({
    ...(vendor !== null && { vendor }),
    model,
    name,
    ...(brand && { brand: [...brands[brand]] }),
    notCommandBrand: [],
    isSupportCommand: true,
    commandType,
    commandSize,
    printInterval,
    qrcodePrintInterval,
    ...enlargementLimits[model],
    ...(protocol !== null && { protocol }),
  }));

/** The model that a Bluetooth device is by its name; undefined for a device that the app can't print on. */
export function getPrinterInfo(deviceName = '') {
  const key = deviceName.replaceAll('-', '').toLowerCase();
  return supportPrintName().find(({ model }) => key.includes(model.toLowerCase()));
}
