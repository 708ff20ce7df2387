/*
 * Holds what the menu editor works with: a local copy of the stored list, the assistants on offer
 * and whether editing is on. Adding, removing and reordering touch the copy alone. Confirming
 * sends the copy to the server first and hands it to the store only after the request has
 * succeeded.
 */
import { useState } from 'react';
import { useAsk } from '@/app/hooks/useAsk';
import { useLoad } from '@/app/hooks/useLoad';
import { useSubmit } from '@/app/hooks/useSubmit';
import { useActions, useAppSelector, useStationId } from '@/app/store/hooks';
import { Toast } from '@/common/base/toast';
import { setMenuList, updateConfigureMenuAction } from '@/business/domain/menu/homeMenu';
import { configFunctionAction, configPosition } from '@/business/domain/setting/configApi';
import { addEntry, firstAssistants, orderEntries, removeEntry, withoutMore, type HomeMenuEntry } from './menuChoice';

/** A copy of the home menu to work on. It replaces the menu when it's saved; leaving the page drops it. */
export function useMenuEditor() {
  const userId = useStationId();
  const menuList = useAppSelector(({ menu }) => menu.menuList);
  // The initialiser runs once, so later changes of the stored list don't reach the copy. The entry
  // for MoreFunctionPage is taken out and uses up none of the eleven places.
  const [homeMenuList, setHomeMenuList] = useState(() => withoutMore(menuList));
  const [editMenu, setEditMenu] = useState(false);
  const ask = useAsk();
  const { show } = useActions({ show: setMenuList });

  const { data: moreMenuList = firstAssistants } = useLoad(async () => {
    const groups = await ask(configFunctionAction, { version: '3', position: configPosition.dataCenter });
    const assistants = Array.isArray(groups) ? groups.find(({ labelName }) => labelName === '助手') : undefined;
    return [...firstAssistants, ...(assistants?.subList ?? [])];
  });

  const addReduce = ({ type, item }: { type: 'add' | 'reduce'; item: HomeMenuEntry }) => {
    // Only addEntry can give undefined, at eleven entries; a removal gives a list even when
    // nothing is left in it.
    const changed = type === 'add' ? addEntry(homeMenuList, item) : removeEntry(homeMenuList, item);
    if (changed) setHomeMenuList(changed);
    else Toast.showShortCenter('最多只能添加11个功能');
  };
  const confirmData = useSubmit(async () => {
    await ask(updateConfigureMenuAction, { relationId: userId, type: 1, jsonData: JSON.stringify(homeMenuList) });
    Toast.showShortCenter('保存成功');
    void show(homeMenuList);
    setHomeMenuList(homeMenuList); // what was changed while the answer was awaited isn't saved
    setEditMenu(false);
  });
  return {
    homeMenuList,
    moreMenuList,
    editMenu,
    edit: () => setEditMenu(true),
    addReduce,
    // Starts from the current copy, not from the one this callback was rendered with. An entry
    // whose key isn't given falls out.
    reorder: (keys: string[]) => setHomeMenuList(current => orderEntries(current, keys)),
    confirmData,
  };
}
