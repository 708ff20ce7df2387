import type { LinkedChoice } from '@/common/components/pickers/wheels';
import type { ShelfInfo } from '@/business/domain/types/shelf';

/** A shelf as wheels offer it: "2号货架" with "1层", "2层". */
export interface ShelfWheel {
  name: string;
  layers: string[];
}

export const shelfName = (shelf: string | number) => `${shelf}号货架`;
export const layerName = (layer: string | number) => `${layer}层`;

/** The shelf's or the layer's part of a pick-up code. */
export const codePartOf = (name: string) => name.replace(/(号货架|层)$/, '');

/** A shelf without a code of its own goes by its place, one without layers has layer 0. */
export const shelfWheels = (shelves: ShelfInfo[]): ShelfWheel[] =>
  shelves.map(({ shelfCode, layersNum }, place) => {
    const layers = Array.from({ length: Number(layersNum) }, (_, index) => layerName(index + 1));
    return { name: shelfName(shelfCode || place + 1), layers: layers.length ? layers : [layerName(0)] };
  });

/** Shelves and their layers for the picker. */
export const shelfColumns = (shelves: ShelfInfo[]): LinkedChoice[] => [
  { 全部: [''] },
  ...shelfWheels(shelves).map(({ name, layers }) => ({ [name]: layers })),
];

/** The picker's "2号货架" and "3层" as "2-3"; empty for all shelves. */
export const frameCodeOf = ([shelf = '', layer = '']: string[]) => layer && `${codePartOf(shelf)}-${codePartOf(layer)}`;

/** What the picker opens on. */
export function shelfChoiceOf(frameCode: string) {
  const [shelf = '', layer] = frameCode.split('-');
  return layer ? [shelfName(shelf), layerName(layer)] : [];
}
