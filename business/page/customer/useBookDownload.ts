/*
 * Downloads the station's contacts in pages and can show the progress in the app's loading
 * overlay.
 */
import { useAppDispatch, useStationId } from '@/app/store/hooks';
import { finishLoading, setLoadingText, startLoading } from '@/app/store/loading';
import { Toast } from '@/common/base/toast';
import { ContactsRefused, updateCustomerData } from '@/business/domain/contactBook/contactBook';

const pageSize = 1000;

type ShowProgress = (text: string) => void;

/** Downloads the contact book; `underOverlay(download)` shows how far it is. */
export function useBookDownload() {
  const stationId = useStationId();
  const dispatch = useAppDispatch();

  // A refusal is shown with its own message, yet thrown on like any other failure, so the caller
  // can't take it for a finished download.
  const download = (showProgress?: ShowProgress) =>
    updateCustomerData(1, stationId, pageSize, showProgress).catch((failure: unknown) => {
      if (failure instanceof ContactsRefused) Toast.showLongCenter(failure.message);
      throw failure;
    });

  // `finally` takes the overlay away also when the download fails, and the failure still reaches
  // the caller.
  function underOverlay(work: (showProgress: ShowProgress) => Promise<void>) {
    dispatch(startLoading());
    return work(text => void dispatch(setLoadingText(text))).finally(() => dispatch(finishLoading()));
  }

  return { download, underOverlay };
}
