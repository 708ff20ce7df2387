/*
 * Checks how pick-up codes are put together, where numbering resumes when a page opens, what
 * number another shelf gets and how an accepted parcel moves the counters. The helpers build
 * settings, stored records and server maxima that are spread into the calls. The date is passed as
 * `now` wherever it matters, so results don't depend on the day of the run; stored records default
 * to the same 5 December 2026.
 */
import * as numbering from './numbering';
import type { AutoNumberRecord } from './numbering';

/**
 * Months count from 0, so 11 is December. The date is made from local parts and formatted locally,
 * which gives "05" in any time zone.
 */
const on = (day: number) => new Date(2026, 11, day, 9);
const settings = (parcelEncodeType: string, noShowCharacter = false) => ({
  rkSettingData: { parcelEncodeType, noShowCharacter },
});
const picked = ['A普通', '3号货架', '2层'];

/**
 * The dash between the two parts is added here. The number doesn't depend on the letter, so the
 * second settings call leaves that flag out.
 */
const code = (type: string, choice: string[], autoNumber: string, now = on(5), isLetterHidden = false) =>
  `${numbering.getFormatSelectPickerTitle({ selectPickerValue: choice, ...settings(type, isLetterHidden) })}-${numbering.getDatePickerNumber({ autoNumber, now, ...settings(type) })}`;

// On the 5th, mode 1 reads "05" + "001" as a number, which drops the zero: 5001. Mode 5 puts the
// day before the counter as text and keeps it: "05" + "1" is "051".
test.each([
  // mode, its first code of a day, the same with the letter hidden, the number of a parcel that brings its own
  ['1', 'A-5001', '-5001', ''],
  ['2', 'A3-2-5001', '3-2-5001', ''],
  ['3', 'A3-2-5678', '3-2-5678', '5678'],
  ['4', 'A3-2-1234', '3-2-1234', '1234'],
  ['5', 'A3-2-051', '3-2-051', ''],
  ['6', 'A-051', '-051', ''],
  ['7', 'A3-2-051234', '3-2-051234', '1234'],
  ['8', 'A3-2-055678', '3-2-055678', '5678'],
])('mode %s begins a day with %s', (type, first, withoutLetter, tail) => {
  const number = tail || numbering.getDefaultNumber({ now: on(5), ...settings(type) });
  expect(code(type, picked, number)).toBe(first);
  expect(code(type, picked, number, on(5), true)).toBe(withoutLetter);
  // Modes 1 and 6 name no shelf, so hiding the letter leaves nothing before the dash.
  expect(numbering.showChar(settings(type, true).rkSettingData)).toBe(type !== '1' && type !== '6');
});

test('a choice that is no shelf gives no code, nor does a station without a mode', () => {
  // A shelf mode needs label, shelf and layer; with fewer than three entries the place is empty
  // and so is the title.
  expect(numbering.getFormatSelectPickerTitle({ selectPickerValue: ['A'], ...settings('2') })).toBe('');
  expect(numbering.getFormatSelectPickerTitle({ selectPickerValue: '', ...settings('1') })).toBe('');
  expect(numbering.getFormatSelectPickerTitle({ selectPickerValue: picked, rkSettingData: {} })).toBe('');
  expect(numbering.resumeNumbering({ stored: {}, rkSettingData: {} })).toBeUndefined();
});

/**
 * `next` serves both as the number in the field and as the counter of layer 3-2, as countAccepted
 * would store them.
 */
const stored = (
  next: string,
  saveDate = '2026-12-05',
  counters: Record<string, string> = { '3-2': next },
): AutoNumberRecord => ({
  selectPickerValue: ['A', '3', '2'],
  saveDate,
  allSelectPicker: { [saveDate]: counters },
  autoNumber: next,
});
/**
 * Layer 1-1 is where a new day starts in shelf modes, so its 7 gives 8 there. The dated map lacks
 * that layer, so mode 5 starts at 1.
 */
const serials = (highest: string) => ({
  goodShelvesSerialMap: { '3-2': highest, '1-1': '7' },
  goodShelvesDateSerialMap: { '3-2': '41' },
});

// The server's highest number is raised by one before the comparison: 5200 gives 5201, which beats
// 5100, while 5010 gives 5011, which doesn't. With 998 the server offers 999; compared as text,
// that would wrongly beat "1000".
test.each<[string, string, AutoNumberRecord, string, string]>([
  ['the device is further than the server', '2', stored('5100'), '5010', '5100'],
  ['the server is further than the device', '2', stored('5100'), '5200', '5201'],
  ['numbers are compared as numbers', '2', stored('1000'), '998', '1000'],
  ['the server knows none', '2', stored('5100'), '', '5100'],
  ['each mode has its own highest numbers', '5', stored('9'), '5200', '42'],
  ['a mode without shelves heeds no shelf', '6', stored('9'), '5200', '9'],
  ['yesterday is over, the server knows the layer', '2', stored('9999', '2026-12-04'), '5200', '8'],
  ['yesterday is over', '1', stored('9999', '2026-12-04'), '5200', '5001'],
  ['yesterday is over, the day stands in front', '5', stored('99', '2026-12-04'), '5200', '1'],
  ['yesterday is over, one counter', '6', stored('99', '2026-12-04'), '5200', '1'],
  ['the waybill brings the number', '3', stored(''), '5200', ''],
  ['the phone brings it', '4', stored('', '2026-12-04'), '5200', ''],
  ['the phone brings it, after the day', '7', stored('12'), '5200', ''],
  ['the waybill brings it, after the day', '8', stored('12', '2026-12-04'), '5200', ''],
])('an inbound page opens: %s', (_, type, record, highest, number) => {
  const state = numbering.resumeNumbering({
    stored: record,
    shelvesMax: serials(highest),
    now: on(5),
    ...settings(type),
  });
  expect(state?.autoNumber).toBe(number);
  const isToday = record.saveDate === '2026-12-05';
  // A record from another day loses its shelf as well: mode 1 restarts at the label alone, the
  // others at shelf 1, layer 1.
  expect(state?.selectPickerValue).toEqual(isToday ? ['A', '3', '2'] : type === '1' ? ['A'] : ['A', '1', '1']);
  expect(state?.allSelectPicker).toEqual(isToday ? record.allSelectPicker : undefined);
});

test('a highest number that is no text counts as none', () => {
  // The cast gets a number past the type. Were it accepted, the answer would be 5201.
  const shelvesMax = { goodShelvesSerialMap: { '3-2': 5200 as unknown as string } };
  expect(
    numbering.resumeNumbering({ stored: stored('5100'), shelvesMax, now: on(5), ...settings('2') })?.autoNumber,
  ).toBe('5100');
});

test.each([
  ['a layer used today goes on', '2', ['A', '3', '2'], '5100'],
  ['a layer not used today follows the server', '2', ['A', '1', '1'], '8'],
  ['a new layer begins', '2', ['A', '9', '1'], '5001'],
  ['a new layer begins after the day', '5', ['A', '9', '1'], '1'],
  ["another letter keeps the station's counter", '1', ['F'], '5007'],
  ['the tail in the field stays on a new layer', '3', ['A', '9', '1'], '4321'],
  ['and goes on one used today', '3', ['A', '4', '1'], ''],
])('another shelf is picked: %s', (_, type, selectPickerValue, autoNumber) => {
  // The 77 of layer 9-1 belongs to yesterday and must not be used. The empty text of 4-1 still
  // counts as used today, because the check is against undefined, so it replaces the typed 4321.
  const allSelectPicker = { '2026-12-05': { '3-2': '5100', '4-1': '', other: '5007' }, '2026-12-04': { '9-1': '77' } };
  const answer = numbering.selectPickerNumber({
    allSelectPicker,
    shelvesMax: serials('5010'),
    selectPickerValue,
    autoNumber: '4321',
    now: on(5),
    ...settings(type),
  });
  expect(answer).toEqual({ selectPickerValue, autoNumber });
});

test('an accepted parcel counts on its own layer and drops other days', () => {
  const count = (now: Date, autoNumber: string, selectPickerValue: string[], allSelectPicker?: numbering.DayCounters) =>
    numbering.countAccepted({ selectPickerValue, allSelectPicker, autoNumber, now, ...settings('2') });
  const first = count(on(5), '5099', ['A', '3', '2']);
  expect(first).toEqual({ ...stored('5100') });
  // Passing on the first result's counters keeps 3-2 at 5100 while 1-1 moves from 5001 to 5002.
  const second = count(on(5), '5001', ['A', '1', '1'], first.allSelectPicker);
  expect(second.allSelectPicker).toEqual({ '2026-12-05': { '3-2': '5100', '1-1': '5002' } });
  expect(count(on(6), '6001', ['A', '1', '1'], second.allSelectPicker).allSelectPicker).toEqual({
    '2026-12-06': { '1-1': '6002' },
  });
  // No next number comes from text that isn't a number, nor in a mode where the waybill brings it.
  expect(numbering.getAddAutoNumber({ autoNumber: '12a', ...settings('2') })).toBe('');
  expect(numbering.getAddAutoNumber({ autoNumber: '5678', ...settings('3') })).toBe('');
});
