import type { ShelvesMax } from '@/app/store/shelfRecords';
import { settingParcelEncodeType } from '../codes';

export type EncodeType = (typeof settingParcelEncodeType)[keyof typeof settingParcelEncodeType];

interface Mode {
  title: string;
  /** The code begins with shelf and layer, each layer with a counter of its own. */
  hasShelf: boolean;
  /** The day of the month stands in front of the number. */
  hasDay?: true;
  /** Where the number comes from when it isn't counted. */
  tailOf?: '手机号' | '运单号';
}

/** What a pick-up code is made of, by the station's choice. */
export const modes: Record<EncodeType, Mode> = {
  '1': { title: '按序编号（旧版本）', hasShelf: false },
  '2': { title: '货架+按序编号', hasShelf: true },
  '3': { title: '货架+运单号后四位', hasShelf: true, tailOf: '运单号' },
  '4': { title: '货架+手机号后四位', hasShelf: true, tailOf: '手机号' },
  '5': { title: '货架+日期+按序编号', hasShelf: true, hasDay: true },
  '6': { title: '日期+按序编号', hasShelf: false, hasDay: true },
  '7': { title: '货架+日期+手机号后四位', hasShelf: true, hasDay: true, tailOf: '手机号' },
  '8': { title: '货架+日期+运单号后四位', hasShelf: true, hasDay: true, tailOf: '运单号' },
};

export const encodeTypes = Object.keys(modes) as EncodeType[];

/** Titles by code; a station that hasn't chosen yet has none. */
export const serialNumberModel: Partial<Record<string, string>> = Object.fromEntries(
  encodeTypes.map(code => [code, modes[code].title]),
);

/** Where the highest numbers stand that the server gave out; the other modes need none. */
export const serialNumberMapKey: Partial<Record<string, keyof ShelvesMax>> = {
  '2': 'goodShelvesSerialMap',
  '5': 'goodShelvesDateSerialMap',
};

export const modeOf = (code: unknown): Mode | undefined => modes[String(code) as EncodeType];
