import { safeParseJSON } from '@/app/format/json';
import { createApi } from '@/app/request/createApi';
import { callWithoutLoading } from '@/app/store/loading';
import { callableNotLoading } from '@/app/store/middleware';
import type { HomeMenuEntry } from '@/app/store/menuEntries';
import type { Id } from '../types/ids';

interface MenuRequest {
  /** The user whose menu it is. */
  relationId: Id;
  /** The kind of configuration: the home menu. */
  type: 1;
}

/** `jsonData` is the JSON text of the entries in their order. */
export const updateConfigureMenuApi = createApi<MenuRequest & { jsonData: string }>(
  'systemCustomConfigureApi/updateConfigure.do',
);
export const updateConfigureMenuAction = callWithoutLoading(updateConfigureMenuApi);

export const queryOneCustomConfigureByRelationIdAndTypeApi = createApi<MenuRequest, { jsonData?: string } | undefined>(
  'systemCustomConfigureApi/queryOneCustomConfigureByRelationIdAndType.do',
);
/** @public */
export const queryOneCustomConfigureByRelationIdAndTypeAction = callWithoutLoading(
  queryOneCustomConfigureByRelationIdAndTypeApi,
);

export const setMenuList = (payload: HomeMenuEntry[] = []) => ({ type: 'menu/menuList', payload });

/** Takes the user's saved menu over. Without one the list stays; a record that holds no list leaves an empty one. */
async function loadSavedMenu(userId: Id) {
  const saved = await queryOneCustomConfigureByRelationIdAndTypeApi({
    relationId: userId,
    type: 1,
    _options: { shouldHandleError: false },
  });
  if (!saved || !Object.keys(saved).length) return [];
  const entries: unknown = safeParseJSON(saved.jsonData ?? '[]');
  return setMenuList(Array.isArray(entries) ? (entries as HomeMenuEntry[]) : []);
}

/** Without the overlay. */
export const loadSavedMenuAction = (userId: Id) => [callableNotLoading(loadSavedMenu(userId))];
