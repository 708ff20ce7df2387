/*
 * Loads the station's shelves into an editable list, where each row pairs a shelf with a local
 * key. The editing functions work on that list by key. New codes come from the server, but their
 * rows are only added locally. Saving strips the keys and sends all the shelves as one JSON text.
 */
import { useAsk } from '@/app/hooks/useAsk';
import { useLoad } from '@/app/hooks/useLoad';
import { useSubmit } from '@/app/hooks/useSubmit';
import { useClosePage } from '@/app/navigation/useClosePage';
import { useActions, useStationId } from '@/app/store/hooks';
import { Toast } from '@/common/base/toast';
import { useQueryShelf } from '@/business/components/shelf/useShelves';
import { queryShelConfigAction } from '@/business/domain/setting/settingLoaders';
import { getShelfCodesAction, updateShelfAction } from '@/business/domain/shelf/shelfApi';
import type { ShelfInfo } from '@/business/domain/types/shelf';

/**
 * Counts on across loads, so a reload gives fresh keys and no two rows share one.
 */
let lastKey = 0;
/** Added shelves have no id, and codes are edited. */
const withKey = (shelf: ShelfInfo) => ({ key: ++lastKey, shelf });

/** The working list of shelves, which reaches the server only as a whole. */
export function useShelfList() {
  const userId = useStationId();
  const ask = useAsk();
  const close = useClosePage();
  const queryShelf = useQueryShelf();
  const { countShelves } = useActions({ countShelves: queryShelConfigAction });
  const { data: rows, hasFailed, reload, setData } = useLoad(async () => (await queryShelf()).map(withKey));
  const shelves = rows?.map(({ shelf }) => shelf);

  return {
    /** Undefined until a load has been accepted. */
    rows,
    hasFailed,
    reload,
    // Builds on the latest list rather than the rendered one, so edits made in quick succession
    // don't undo each other.
    change: (key: number, fields: Partial<ShelfInfo>) =>
      setData((last = []) => last.map(row => (row.key === key ? { key, shelf: { ...row.shelf, ...fields } } : row))),
    remove: (key: number) => setData((last = []) => last.filter(row => row.key !== key)),
    async add(shelfNum: string) {
      // The request carries the codes now on screen, unsaved edits included, along with the number
      // wanted.
      const shelfCode = (shelves ?? []).map(shelf => shelf.shelfCode).join(',');
      const reply = await ask(getShelfCodesAction, { userId, shelfCode, shelfNum });
      // Splitting an empty text gives one empty string, which `filter` drops. "A1,A2" becomes two
      // rows.
      const codes = String(reply?.shelfCode ?? '')
        .split(',')
        .filter(Boolean);
      const added = codes.map(code => withKey({ expressCompany: '无', layersNum: 0, shelfCode: code }));
      setData((last = []) => [...last, ...added]);
    },
    save: useSubmit(async () => {
      // Tests for a list that hasn't loaded. One that loaded and was then emptied is still an
      // array and goes on to the server.
      if (!shelves) return reload(); // an empty list would delete every shelf
      // If this throws, there is no success message and the page stays open with the edits.
      await ask(updateShelfAction, { userId, shelfInfo: JSON.stringify(shelves) });
      Toast.showShortCenter('保存成功～');
      close();
      void countShelves({ userId, stationId: userId });
      return 'done';
    }),
  };
}
