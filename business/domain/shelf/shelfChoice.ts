import type { ShelfInfo } from '../types/shelf';

export interface ShelfChoice {
  /** A letter, or a whole name such as "A普通". */
  labelType: string;
  shelf: string;
  layer: string;
}

/** What a picker value stands for. One that names no shelf and layer leaves both to be chosen. */
export function choiceOf(value: readonly string[] = []): ShelfChoice {
  const [labelType, shelf, layer] = value;
  return {
    labelType: labelType || 'A',
    ...(value.length === 3 ? { shelf: shelf ?? '', layer: layer ?? '' } : { shelf: '', layer: '0' }),
  };
}

/** The layers to offer: 1 up to the shelf's number of them, or 0 alone for a shelf without. */
export function layersOf(shelves: ShelfInfo[], shelfCode: string) {
  const shelf = shelves.find(entry => String(entry.shelfCode) === shelfCode);
  const count = shelf ? shelf.layersNum : 0;
  if (count === 0) return ['0'];
  return Array.from({ length: Math.max(0, Math.floor(Number(count)) || 0) }, (_, index) => String(index + 1));
}

export const choiceWithShelf = (choice: ShelfChoice, { shelfCode, layersNum }: ShelfInfo): ShelfChoice => ({
  ...choice,
  shelf: String(shelfCode),
  layer: Number(layersNum) > 0 ? '1' : '0',
});
