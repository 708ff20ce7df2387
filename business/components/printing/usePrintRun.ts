import { useActions } from '@/app/store/hooks';
import { finishLoading, setLoadingText, startLoading } from '@/app/store/loading';

const overlay = { startLoadingTo: startLoading, setLoadingTextTo: setLoadingText, finishLoadingTo: finishLoading };

/** Prints under the overlay, which says how far it is and goes away however the printing ends. */
export function usePrintRun() {
  const { startLoadingTo, setLoadingTextTo, finishLoadingTo } = useActions(overlay);
  return async (print: (say: (text: string) => void) => Promise<void>) => {
    void startLoadingTo();
    try {
      await print(text => void setLoadingTextTo(text));
    } finally {
      void finishLoadingTo();
    }
  };
}
