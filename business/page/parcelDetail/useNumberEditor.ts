/*
 * Holds the dialog in which a new number for a parcel is composed, and sends that number to the
 * station. Opening it fetches the shelves and the stored parcel first, turning and typing replace
 * the editor state, and saving turns that state into the fields of the request. After a save the
 * details are loaded anew, and the new parcel then replaces what was composed.
 */
import { useState } from 'react';
import { useAsk } from '@/app/hooks/useAsk';
import { useSubmit } from '@/app/hooks/useSubmit';
import { useStationId } from '@/app/store/hooks';
import { Toast } from '@/common/base/toast';
import { useQueryShelf } from '@/business/components/shelf/useShelves';
import { modifyParcelInfoAction } from '@/business/domain/parcel/parcelApi';
import type { ParcelRecord } from '@/business/domain/types/parcel';
import { arrivalMonth } from './arrivalMonth';
import type { ParcelDetail, ShownParcel } from './ParcelDetail';
import { codeOf, isShelfCode, openEditor, splitNumber, turnWheel, typedPart } from './numberEditor';
import { trackChange } from './parcelChanges';

const editorOf = (parcel?: ShownParcel) =>
  openEditor(splitNumber(parcel?.num, parcel?.hiddenLetter), isShelfCode(parcel?.num), []);

/** Moves a parcel to another place or number. What was composed before a cancel is there again until the parcel is loaded anew. */
export function useNumberEditor(
  { read, getDetail }: ParcelDetail,
  parcel: ShownParcel | undefined,
  arriveTimestamp: ParcelRecord['arriveTimestamp'],
  refusal = '请输入有效的编号~',
) {
  const userId = useStationId();
  const ask = useAsk();
  const queryShelf = useQueryShelf();
  const [openMenu, setOpenMenu] = useState(false);
  const [editor, setEditor] = useState(() => editorOf(parcel));
  const [edited, setEdited] = useState(parcel);
  // Setting state while rendering makes React render again at once, so the old number isn't shown
  // beside a new parcel. With the menu open a newly loaded parcel waits until it closes, so that
  // it can't overwrite what is being composed.
  if (parcel !== edited && !openMenu) {
    setEdited(parcel);
    setEditor(editorOf(parcel));
  }

  const numPress = useSubmit(async () => {
    // The menu opens only when both answers are there. Without a stored parcel the comparison is
    // skipped and the editor stays as it was.
    const [shelves, stored] = await Promise.all([queryShelf(), read()]);
    // Another phone may have moved it since: with a new number it would go back to the old shelf.
    if (stored && stored.num !== parcel?.num) {
      setEditor(editorOf(stored));
      getDetail();
    }
    // The update takes `current`, as the editor may have been replaced just above and `editor` of
    // this render would still be the old one.
    setEditor(current => openEditor(current, current.hasShelf, shelves));
    setOpenMenu(true);
  });

  const save = useSubmit(async () => {
    const code = codeOf(editor);
    // The menu stays open after a refusal, so the number can be corrected.
    if (!parcel || !code) return Toast.showShortCenter(refusal);
    setOpenMenu(false);
    const date = arrivalMonth(arriveTimestamp);
    // Tracked, so that `getChangedParcelAction` waits for this change even if the page is left
    // meanwhile.
    await trackChange(ask(modifyParcelInfoAction, { stationId: userId, parcelId: parcel.parcelId, date, ...code }));
    getDetail();
  });

  return {
    openMenu,
    editor,

    numPress,

    turn(startOthersAgain: () => void, wheel: number, text: string) {
      // The other wheels start again only if the turn changed the title, the shelf name or
      // `parcelNumRack`. Any other turn leaves them where they are.
      const next = turnWheel(editor, wheel, text);
      setEditor(next);
      if (
        next.title !== editor.title ||
        next.shelfName !== editor.shelfName ||
        next.parcelNumRack !== editor.parcelNumRack
      )
        startOthersAgain();
    },

    // `typedPart` names the field that the text goes into, which depends on the present editor.
    type: (text: string) => setEditor({ ...editor, [typedPart(editor)]: text }),

    cancel: () => setOpenMenu(false),

    save,
  };
}

export type NumberEditing = ReturnType<typeof useNumberEditor>;
