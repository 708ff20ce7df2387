import { codePartOf, shelfWheels, type ShelfWheel } from '@/business/components/parcel/shelfWheels';
import { splitCode } from '@/business/domain/pickupCode/storedCode';
import { labelTypeNames } from '@/business/domain/shelf/labelTypes';
import type { ShelfInfo } from '@/business/domain/types/shelf';

/** A pick-up code in parts. A code without a shelf has its number in `parcelNumRack`. */
export interface NumberParts {
  /** The label's letter, empty while the station hides it and no other is chosen. */
  parcelNumType: string;
  hiddenLetter: string;
  parcelNumRack: string;
  parcelNumLayer: string;
  parcelNum: string;
  /** How long the parcel's own number is, whatever is typed in its place. */
  storedLength: number;
}

export interface NumberEditor extends NumberParts {
  hasShelf: boolean;
  shelves: ShelfWheel[];
  /** What the first two wheels stand on: they start anew each time the editor opens, whatever the code is. */
  title: string;
  shelfName: string;
}

export const isShelfCode = (num = '') => num.includes('-');

export function splitNumber(num = '', hiddenLetter = ''): NumberParts {
  const [letter = '', parcelNumRack = '', parcelNumLayer = '', ...rest] = splitCode(hiddenLetter + num);
  const parcelNumType = hiddenLetter ? '' : letter;
  const parcelNum = rest.join('-');
  const storedLength = (parcelNum || parcelNumRack).length;
  return { parcelNumType, hiddenLetter, parcelNumRack, parcelNumLayer, parcelNum, storedLength };
}

export function openEditor(parts: NumberParts, hasShelf: boolean, shelfInfoList: ShelfInfo[]): NumberEditor {
  const shelves = shelfWheels(shelfInfoList);
  return { ...parts, hasShelf, shelves, title: labelTypeNames[0]!, shelfName: shelves[0]?.name ?? '' };
}

const layerNames = ({ shelves, shelfName }: NumberEditor) =>
  shelves.find(({ name }) => name === shelfName)?.layers ?? [];

/** Without shelves there is nothing to turn, only the number to type. */
export function createPickerData(editor: NumberEditor): { value: readonly string[] }[] {
  const { hasShelf, shelves } = editor;
  if (!shelves.length) return [];
  return [
    { value: labelTypeNames },
    ...(hasShelf ? [{ value: shelves.map(({ name }) => name) }, { value: layerNames(editor) }] : []),
  ];
}

/** The shelf that its wheel stands on, with the first of its layers. */
function withShelf(editor: NumberEditor, shelfName: string): NumberEditor {
  const chosen = { ...editor, shelfName };
  return {
    ...chosen,
    parcelNumRack: codePartOf(shelfName),
    parcelNumLayer: codePartOf(layerNames(chosen)[0]!),
  };
}

/** Wheels: 0 label, 1 shelf, 2 layer. Another label starts again at the first shelf, another shelf at its first layer. */
export function turnWheel(editor: NumberEditor, wheel: number, text: string): NumberEditor {
  if (wheel === 2) return { ...editor, parcelNumLayer: codePartOf(text) };
  if (wheel === 1) {
    const isSame = text === editor.shelfName && codePartOf(text) === editor.parcelNumRack;
    return isSame ? editor : withShelf(editor, text);
  }
  const labelled = { ...editor, title: text, parcelNumType: text.charAt(0) };
  return editor.hasShelf && text !== editor.title ? withShelf(labelled, editor.shelves[0]!.name) : labelled;
}

/** The field that the typed number belongs to. */
export const typedPart = ({ hasShelf }: Pick<NumberEditor, 'hasShelf'>) => (hasShelf ? 'parcelNum' : 'parcelNumRack');

const isValid = (part: string) => part !== '' && !part.includes('.');

/** What to save, or undefined when a part is missing. */
export function codeOf({ hasShelf, parcelNumRack, parcelNumLayer, parcelNum, ...letters }: NumberEditor) {
  if (!isValid(parcelNumRack) || (hasShelf && !isValid(parcelNum))) return undefined;
  const letter = letters.parcelNumType || letters.hiddenLetter;
  return hasShelf
    ? { frameCode: `${letter}${parcelNumRack}-${parcelNumLayer}`, num: parcelNum }
    : { frameCode: letter, num: parcelNumRack };
}
