import { choices } from './choices';
import { dialogs } from './dialogs';
import { drawings } from './drawings';
import { fields } from './fields';
import { bars } from './bars';
import { lists, longList } from './lists';
import { qrCards } from './qrCards';
import { rows } from './rows';
import { viewers } from './viewers';
import { webPages } from './webPages';
import type { SampleGroup } from './sample';

/** To add a group, export a `SampleGroup` from a file of its own beside this one and name it here. */
export const groups: SampleGroup[] = [
  bars,
  rows,
  fields,
  dialogs,
  choices,
  lists,
  longList,
  webPages,
  viewers,
  qrCards,
  drawings,
];
