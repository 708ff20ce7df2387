import { Toast } from '@/common/base/toast';
import type { AppDispatch } from './middleware';

/** What a long press on a page's title does: a sign for testers that the store answers. */
export const createPushStore = (dispatch: AppDispatch) => () => void dispatch(() => Toast.showLongCenter('done'));
