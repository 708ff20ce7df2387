import { editionOf, layout } from './layout';
import type { Page } from './topic';

/** A page to read, in the edition's colour. `markup` stands under the title as it is. */
export const textPage =
  (title: string, markup: string): Page =>
  (_, address) =>
    layout(title, `<main><article><h1>${title}</h1>${markup}</article></main>`, { colour: editionOf(address).colour });
