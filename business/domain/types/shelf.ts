import type { Id } from './ids';

export interface ShelfInfo {
  /** Absent until the server has saved it. */
  id?: Id;
  shelfCode: Id;
  /** 0: a shelf without layers. A text once it was typed. */
  layersNum?: number | string;
  /** Free text: whose parcels go there. */
  expressCompany?: string;
}
