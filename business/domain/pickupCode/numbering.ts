import dayjs from 'dayjs';
import type { RkSettingData } from '@/app/store/settingRecords';
import type { ShelvesMax } from '@/app/store/shelfRecords';
import { modeOf, serialNumberMapKey } from './modes';
import { letterOf } from './storedCode';

/** Label type, shelf and layer as the shelf picker gives them; the label type alone where codes name no shelf. */
export type PickerValue = string[];

/** The next number of each counter used on a day, by date. Only today's are kept. */
export type DayCounters = Record<string, Record<string, string>>;

/** What the device remembers of a day's numbering, for each numbering mode. */
export interface AutoNumberRecord {
  selectPickerValue?: PickerValue;
  saveDate?: string;
  allSelectPicker?: DayCounters;
  /** The next number; empty where the number comes from the parcel. */
  autoNumber?: string;
}

type InboundSettings = Pick<RkSettingData, 'parcelEncodeType' | 'noShowCharacter'>;

interface Settings {
  rkSettingData: InboundSettings;
}
interface Clock {
  now?: Date;
}
interface Choice extends Settings {
  selectPickerValue?: PickerValue | '';
}

const dateText = (now?: Date) => dayjs(now).format('YYYY-MM-DD');
const dayText = (now?: Date) => dayjs(now).format('DD');

/** The next after a number; what isn't a number has none. */
const next = (number: string) => (Number.isNaN(Number(number)) ? '' : String(Number(number) + 1));

/** "3-2"; empty where codes name no shelf, undefined without a choice. */
export function getFormatNoCharSelectPickerTitle({ selectPickerValue, rkSettingData }: Choice) {
  if (!selectPickerValue?.length) return undefined;
  if (!modeOf(rkSettingData.parcelEncodeType)?.hasShelf || selectPickerValue.length < 3) return '';
  const [, shelf = '', layer = ''] = selectPickerValue;
  return `${shelf.replace('号货架', '')}-${layer.replace('层', '')}`;
}

/** The part of a pick-up code before its number: "A3-2", "A", or without the letter where the station hides it. */
export function getFormatSelectPickerTitle({ selectPickerValue, rkSettingData }: Choice) {
  const mode = modeOf(rkSettingData.parcelEncodeType);
  const place = getFormatNoCharSelectPickerTitle({ selectPickerValue, rkSettingData });
  if (!mode || !selectPickerValue || place === undefined || (mode.hasShelf && !place)) return '';
  return (rkSettingData.noShowCharacter ? '' : (selectPickerValue[0]?.charAt(0) ?? '')) + place;
}

/** The part before the number as the server gets it: a shelf's own first letter would count as the label's if that were left out. */
export function getFrameCode(choice: Choice) {
  const title = getFormatSelectPickerTitle(choice);
  const isHidden = choice.rkSettingData.noShowCharacter && letterOf(title);
  return isHidden ? `${choice.selectPickerValue?.[0]?.charAt(0) || 'A'}${title}` : title;
}

/** Without a shelf in it, the code is one counter's for the whole station. */
const hasNoShelf = ({ parcelEncodeType }: InboundSettings) => modeOf(parcelEncodeType)?.hasShelf === false;

/** False where nothing is left of the part before the number. */
export const showChar = (rkSettingData: InboundSettings) =>
  !(rkSettingData.noShowCharacter && hasNoShelf(rkSettingData));

export const showDateNumber = (rkSettingData: InboundSettings) =>
  Boolean(modeOf(rkSettingData.parcelEncodeType)?.hasDay);

export function getNumberPlaceholder({ rkSettingData }: Settings) {
  const tailOf = modeOf(rkSettingData.parcelEncodeType)?.tailOf;
  return tailOf ? `${tailOf}后四位` : '输入编号';
}

/** How many characters the number's field takes. */
export const getNumberLength = ({ parcelEncodeType }: InboundSettings) => (parcelEncodeType === '1' ? 6 : 5);

/** Every shelf layer counts for itself; without shelves the station has one counter. */
export function getCounterKey({ selectPickerValue, rkSettingData }: Choice) {
  if (!selectPickerValue?.length) return '';
  return hasNoShelf(rkSettingData)
    ? 'other'
    : (getFormatNoCharSelectPickerTitle({ selectPickerValue, rkSettingData }) ?? '');
}

/** The number after the highest that the server gave out on this layer; empty when it knows none. */
function serverNextNumber({ shelvesMax, ...choice }: Choice & { shelvesMax?: ShelvesMax }) {
  const maxima = serialNumberMapKey[String(choice.rkSettingData.parcelEncodeType)];
  const highest: unknown = maxima && shelvesMax?.[maxima]?.[getCounterKey(choice)];
  return typeof highest === 'string' && highest ? next(highest) : '';
}

/** The server's number unless the device is further. */
const further = (fromServer: string, stored: string) =>
  fromServer && !(Number(stored) > Number(fromServer)) ? fromServer : stored;

/** The first number of a day: 5001 on the 5th, or 1 where the day stands in front anyway. */
export function getDefaultNumber({ rkSettingData, now }: Settings & Clock) {
  const mode = modeOf(rkSettingData.parcelEncodeType);
  if (!mode || mode.tailOf) return '';
  return mode.hasDay ? '1' : String(Number(`${dayText(now)}001`));
}

/** The number as it is shown, printed and sent. */
export function getDatePickerNumber({ autoNumber, rkSettingData, now }: Settings & Clock & { autoNumber: string }) {
  const mode = modeOf(rkSettingData.parcelEncodeType);
  if (!mode) return '';
  return mode.hasDay ? dayText(now) + autoNumber : autoNumber;
}

/** The number after an accepted parcel. */
export function getAddAutoNumber({ autoNumber, rkSettingData }: Settings & { autoNumber: string }) {
  const mode = modeOf(rkSettingData.parcelEncodeType);
  return mode && !mode.tailOf ? next(autoNumber) : '';
}

interface StartState {
  selectPickerValue: PickerValue;
  autoNumber: string;
  allSelectPicker?: DayCounters;
}

/** Where numbering goes on when an inbound page opens. Undefined where the station hasn't chosen a mode. */
export function resumeNumbering({
  stored,
  rkSettingData,
  shelvesMax,
  now,
}: Settings & Clock & { stored: AutoNumberRecord; shelvesMax?: ShelvesMax }): StartState | undefined {
  const mode = modeOf(rkSettingData.parcelEncodeType);
  if (!mode) return undefined;
  if (stored.saveDate === dateText(now) && stored.selectPickerValue) {
    const { selectPickerValue, allSelectPicker = {}, autoNumber = '' } = stored;
    const fromServer = serverNextNumber({ shelvesMax, selectPickerValue, rkSettingData });
    return {
      selectPickerValue,
      allSelectPicker,
      autoNumber: mode.tailOf ? '' : further(fromServer, String(autoNumber)),
    };
  }
  const selectPickerValue = String(rkSettingData.parcelEncodeType) === '1' ? ['A'] : ['A', '1', '1'];
  const fromServer = serverNextNumber({ shelvesMax, selectPickerValue, rkSettingData });
  return { selectPickerValue, autoNumber: fromServer || getDefaultNumber({ rkSettingData, now }) };
}

/** The number after another label type, shelf or layer was picked. */
export function selectPickerNumber({
  allSelectPicker,
  shelvesMax,
  selectPickerValue = '',
  autoNumber = '',
  rkSettingData,
  now,
}: Choice & Clock & { allSelectPicker?: DayCounters; shelvesMax?: ShelvesMax; autoNumber?: string }) {
  const usedToday = allSelectPicker?.[dateText(now)]?.[getCounterKey({ selectPickerValue, rkSettingData })];
  const fromServer = serverNextNumber({ shelvesMax, selectPickerValue, rkSettingData });
  if (usedToday !== undefined) return { selectPickerValue, autoNumber: further(fromServer, usedToday) };
  const isTyped = modeOf(rkSettingData.parcelEncodeType)?.tailOf;
  return {
    selectPickerValue,
    autoNumber: isTyped ? autoNumber : fromServer || getDefaultNumber({ rkSettingData, now }),
  };
}

/** The counters after a parcel was accepted, to be stored and to go on with. */
export function countAccepted({
  selectPickerValue,
  allSelectPicker,
  autoNumber,
  rkSettingData,
  now,
}: Settings &
  Clock & {
    selectPickerValue: PickerValue;
    allSelectPicker?: DayCounters;
    autoNumber: string;
  }): Required<AutoNumberRecord> {
  const saveDate = dateText(now);
  const nextNumber = getAddAutoNumber({ autoNumber, rkSettingData });
  const today = { ...allSelectPicker?.[saveDate], [getCounterKey({ selectPickerValue, rkSettingData })]: nextNumber };
  return { selectPickerValue, saveDate, allSelectPicker: { [saveDate]: today }, autoNumber: nextNumber };
}
