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
