/*
 * Turns the app's print requests into printer commands. Each request has its codes checked, gets
 * one label drawn for each code, has that written in the printer's language, and hands all
 * commands to deliver with the codes joined by commas. Without a choice from the app, the language
 * is TSPL and the paper threefive.
 */
import { today } from '@/station/plumbing/time';
import type { Call } from '@/station/plumbing/call';
import { editionNamed } from '@/station/plumbing/layout';
import { printCommands, printerLanguages, type PrinterLanguage } from './commands';
import { drawPickupLabel, drawShelfLabel, labelPapers, type LabelPaper } from './pickupLabel';
import { deliver } from './printBoxes';
import { Refusal } from '@/station/plumbing/refusal';

const longestCode = 30;

/** The language of the printer that the app has chosen. */
export const languageOf = (call: Call) =>
  call.has('codetype') ? (call.choice('codetype', ...printerLanguages) as PrinterLanguage) : 'TSPL';

const paperOf = (call: Call) =>
  call.has('papersize') ? (call.choice('papersize', ...Object.keys(labelPapers)) as LabelPaper) : 'threefive';

/**
 * An empty list or a single code that is too long refuses the whole request, so no part of it is
 * printed.
 */
function codesOf(call: Call, name: string) {
  const codes = call.texts(name);
  if (!codes.length || codes.some(code => code.length > longestCode)) throw new Refusal('请选择要打印的编号');
  return codes;
}

/**
 * Gives an empty text when no station has this id.
 */
export const stationNameOf = ({ db, stationId }: Call) =>
  db.one<string>('SELECT stationName FROM station WHERE id = ?', stationId) ?? '';

/** Pick-up labels: one command for each code, with its waybill where those are sent along. */
function notePrint(call: Call) {
  const codes = codesOf(call, 'notecontent');
  // Waybills belong to codes by position: with codes A-1 and A-2, a barcode of ",YT1" leaves the
  // first label without one and puts YT1 on the second.
  const mailNos = call.text('barcode').split(',');
  const copies = call.number('printnumber', 1);
  // Checked before anything is drawn, since the number goes straight into the command text.
  if (!Number.isInteger(copies) || copies < 1 || copies > 100) throw new Refusal('打印份数不正确');
  // The same on each label of the request; a date of 20261226 is printed as 12/26.
  const parcel = {
    stationName: stationNameOf(call),
    date: today().replace(/^\d{4}(..)(..)$/, '$1/$2'),
    customerPage: `${call.origin}/share/${editionNamed(call.text('appType')).queuePage}?id=${call.stationId}`,
  };
  const choices = {
    paper: paperOf(call),
    hasLargeTail: call.text('tailNeedLarge') === '1',
    isReduced: call.text('bigFontPrint') === '1',
    isNewLayout: call.text('userNewApi') === '1',
  };
  // Copies are part of a command, so three copies of two codes are still two commands.
  const commands = codes.map((code, index) =>
    printCommands(
      drawPickupLabel({ code, mailNo: mailNos[index]?.trim() ?? '', ...parcel }, choices),
      languageOf(call),
      copies,
    ),
  );
  // This answer wraps each command in an object, while shelf labels return what deliver gives.
  return deliver(call, codes.join(','), commands).map(cmd => ({ cmd }));
}

export const labelPrints = {
  'NotePrintApi/noteprint.do': notePrint,
  'NotePrintNewApi/noteprint.do': notePrint,

  'ShelfNumberPrintApi/shelfnumberprint.do'(call: Call) {
    const codes = codesOf(call, 'shelfnumber');
    const name = stationNameOf(call);
    const commands = codes.map(code => printCommands(drawShelfLabel(code, name, paperOf(call)), languageOf(call)));
    return deliver(call, codes.join(','), commands);
  },
};
