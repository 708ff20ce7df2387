/*
 * Checks the pure list functions behind the menu editor: what is left to offer, the limit on
 * additions, and the new order. Lists go in as arguments and come back as new arrays, so no store
 * or page is needed.
 */
import { defaultMenuList } from '@/app/store/menuEntries';
import { menuLabel } from '@/business/components/menu/menuEntry';
import {
  addEntry,
  assistantsLeft,
  firstAssistants,
  isFixed,
  orderEntries,
  removeEntry,
  shownEntries,
  toolsLeft,
  type HomeMenuEntry,
} from './menuChoice';

const names = (entries: HomeMenuEntry[]) => entries.map(menuLabel);
const serverEntry: HomeMenuEntry = { functionName: '入库拦截说明', functionUrl: 'http://host/help' };
const assistants = [...firstAssistants, serverEntry];
const school = firstAssistants[0]!;

test("what stands on the home screen is left out below, and comes back once it's removed", () => {
  expect(names(toolsLeft(defaultMenuList))).toEqual(['移库', '打印取件码', '打印货架号']);
  expect(names(assistantsLeft(defaultMenuList, assistants))).toEqual(['入库拦截说明']);

  // removeEntry compares labels only, so an object with just a name is enough to take 盘库 out.
  const smaller = removeEntry(removeEntry(defaultMenuList, school), { name: '盘库' });
  expect(names(toolsLeft(smaller))).toContain('盘库');
  expect(assistantsLeft(smaller, assistants)).toEqual(assistants);
  expect(assistantsLeft([...smaller, serverEntry], assistants)).toEqual([school]);
});

test('takes eleven entries and no more; those with the mark stay', () => {
  const tools = toolsLeft([]);
  // Eight default entries and three tools make eleven, so the next addition is refused; with the
  // first one dropped, ten leave room for it.
  const full = [...defaultMenuList, ...tools.slice(0, 3)];
  expect(addEntry(full, serverEntry)).toBeUndefined();
  expect(addEntry(full.slice(1), serverEntry)?.at(-1)).toBe(serverEntry);
  expect(names(defaultMenuList.filter(isFixed))).toEqual(['批量入库', '拍照出库', '扫码取件', '问题件', '寄件业务']);
});

test('an order keeps each entry with all its fields', () => {
  const home = [{ name: '更多', page: 'MoreFunctionPage' }, ...defaultMenuList, serverEntry];
  const keys = names(shownEntries(home)).reverse();
  // 更多 is neither shown nor among the keys, so it drops out of the result.
  expect(orderEntries(home, keys)).toEqual([...defaultMenuList, serverEntry].reverse());
});
