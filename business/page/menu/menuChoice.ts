import type { HomeMenuEntry } from '@/app/store/menuEntries';
import { appNameAlias } from '@/common/base/edition';
import { isOffered, menuLabel } from '@/business/components/menu/menuEntry';

export type { HomeMenuEntry };

const mostEntries = 11;

const inOut = (name: string, pic: string, page: string, params?: HomeMenuEntry['params']): HomeMenuEntry => ({
  name,
  pic,
  page,
  ...(params && { params }),
  type: 'inputOutPut',
});

/** What the app itself offers for parcels. */
const tools: HomeMenuEntry[] = [
  inOut('批量入库', 'batchInput', 'BatchInputGoodsPage', { type: 'more' }),
  inOut('拍照出库', 'photograph', 'PhotographOutGoodsPage'),
  inOut('扫码取件', 'queuingForPickup', 'QueuingForPickupPage'),
  inOut('问题件', 'questionGoods', 'QuestionPhotographOutGoodsPage'),
  inOut('移库', 'moveData', 'MoveDataBasePage'),
  { ...inOut('盘库', 'plateStock', 'InventoryScopePage'), type: 'inputOutput' },
  inOut('打印取件码', 'printLabel', 'PrintLabelPage', { originPage: 'homepage' }),
  { ...inOut('打印货架号', 'printHj', 'PrintShelvesCodePage', { originPage: 'homepage' }), type: 'printgood' },
  inOut('入库拦截', 'inputIntercept', 'InputGoodsInterceptHomePage'),
];

/** Assistants before the server has added its own. */
export const firstAssistants: HomeMenuEntry[] = [inOut(`${appNameAlias}学堂`, 'learn', 'LearnPage')].filter(isOffered);

/** An entry that carries the field, whatever it says, can be moved but not removed. */
export const isFixed = (entry: HomeMenuEntry) => 'editable' in entry;

export const withoutMore = (entries: HomeMenuEntry[]) => entries.filter(({ page }) => page !== 'MoreFunctionPage');

/** The part of the home list that the editor shows. */
export const shownEntries = (home: HomeMenuEntry[]) =>
  withoutMore(home).filter(entry => entry.name !== '更多' && isOffered(entry));

export const toolsLeft = (home: HomeMenuEntry[]) => tools.filter(tool => !home.some(({ name }) => name === tool.name));

/** The server's entries are told by their function name, ours by their name. A missing one equals nothing. */
export const assistantsLeft = (home: HomeMenuEntry[], assistants: HomeMenuEntry[]) =>
  assistants.filter(
    ({ name, functionName }) =>
      !home.some(
        entry =>
          (functionName !== undefined && (entry.functionName ?? '') === functionName) || (name && entry.name === name),
      ),
  );

/** Undefined when the list is full. */
export const addEntry = (home: HomeMenuEntry[], entry: HomeMenuEntry) =>
  home.length < mostEntries ? [...home, entry] : undefined;

export const removeEntry = (home: HomeMenuEntry[], entry: HomeMenuEntry) =>
  home.filter(other => menuLabel(other) !== menuLabel(entry));

/** The shown entries in the order of the given keys. */
export const orderEntries = (home: HomeMenuEntry[], keys: string[]) =>
  keys.flatMap(key => shownEntries(home).find(entry => menuLabel(entry) === key) ?? []);
