import { iosBottom } from '@/common/base/screen';
import { isIos } from '@/native/platform';

export const courierRowHeight = (isSingle: boolean) => (isSingle ? 60 : 44);

interface Panel {
  isSingle: boolean;
  hasCouriers: boolean;
  /** 0 while it is hidden. */
  keyBoardHeight: number;
  /** On iOS the bottom bar sinks behind the keyboard. */
  sinksOnIos?: boolean;
}

/** Height of the form over the camera. With the keyboard up, a batch shows its fields without the rows. */
export function getPanelHeight({ isSingle, hasCouriers, keyBoardHeight, sinksOnIos = true }: Panel) {
  // On Android, the keyboard's height leaves out the system's bar below it.
  const hidden = isIos() ? keyBoardHeight : keyBoardHeight + iosBottom;
  if (!isSingle && keyBoardHeight) return hidden + (hasCouriers ? 150 + courierRowHeight(isSingle) : 180);
  const height = isSingle ? 250 + keyBoardHeight + (hasCouriers ? courierRowHeight(isSingle) : 0) : 400;
  return sinksOnIos && isIos() && keyBoardHeight ? height - 50 : height + iosBottom;
}
