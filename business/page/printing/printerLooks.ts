import type { PrinterLook } from './PrinterPicture';

const belt = (title: string): PrinterLook => ({ form: 'belt', title });
const desk = (title: string): PrinterLook => ({ form: 'desk', title });
const flat = (title: string): PrinterLook => ({ form: 'flat', title });

const btp = desk('BTP');
const zto = belt('ZTO');
const hm = belt('HM');
const jlp = belt('JLP');
const km118 = flat('KM118');
const km202 = desk('KM202');
const n31 = flat('N31');

/** How the models look. A device gets the first that fits its name, in this order. */
export const printImage: Record<string, PrinterLook> = {
  360: desk('360'),
  488: desk('488'),
  520: flat('520'),
  588: desk('588'),
  805: desk('805'),
  p39: btp,
  BTP: btp,
  upn80i: btp,
  '380A': belt('380A'),
  '300BU': belt('300BU'),
  '300S': belt('300S'),
  XT423: belt('XT423'),
  KDH620: belt('KDH620'),
  HDT334: belt('HDT334'),
  ZTO588: zto,
  ZTO688: zto,
  NYD: zto,
  HM: hm,
  A300: hm,
  A350: hm,
  A320: hm,
  '386A': belt('386A'),
  '386Y': belt('386Y'),
  '45BT': desk('D45'),
  JLP: jlp,
  SUR888: jlp,
  printer: desk('GP'),
  '1324d': desk('1324D'),
  A300S: belt('A300S'),
  defaultImage: { form: 'desk' },
  '486bt': desk('486'),
  n51: flat('N51'),
  n41bt: flat('N41'),
  '150bt': flat('150'),
  '368bt': flat('368'),
  '118bt': km118,
  '118mbt': km118,
  '202bt': flat('202'),
  '202m': km202,
  '202mp': km202,
  n31,
  n31bt: n31,
  '180bt': n31,
  dp30b: n31,
  '318bt': n31,
  a3bt: n31,
  '200y': flat('200Y'),
  lm301: belt('LM301'),
  '460b': desk('460B'),
  k329: belt('K329'),
  wl380: desk('WL380'),
  m322: belt('M322'),
  '236b': desk('236B'),
  '323b': belt('323B'),
};

export function getPrinterImage(deviceName = ''): PrinterLook {
  const name = deviceName.toLowerCase();
  const key = Object.keys(printImage).find(model => name.includes(model.toLowerCase())) ?? 'defaultImage';
  return printImage[key]!;
}
