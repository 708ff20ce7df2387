/** Shelf and layer ("3-2") to the highest running number given out there today. */
export type ShelfMaxima = Record<string, string>;

export interface ShelvesMax {
  goodShelvesSerialMap?: ShelfMaxima;
  goodShelvesDateSerialMap?: ShelfMaxima;
}
