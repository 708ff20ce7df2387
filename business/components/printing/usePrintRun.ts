import { once } from 'es-toolkit';
import { useActions } from '@/app/store/hooks';
import { finishLoading, setLoadingText, startLoading } from '@/app/store/loading';
import { keepPrinter } from './printerConnection';

const overlay = { startLoadingTo: startLoading, setLoadingTextTo: setLoadingText, finishLoadingTo: finishLoading };

/** Prints under the overlay, which says how far it is and goes away however the printing ends, or at once on `left`. */
export function usePrintRun() {
  const { startLoadingTo, setLoadingTextTo, finishLoadingTo } = useActions(overlay);
  return async (print: (say: (text: string) => void) => Promise<void>, left?: AbortSignal) => {
    const lower = once(() => void finishLoadingTo());
    void startLoadingTo();
    left?.addEventListener('abort', lower);
    if (left?.aborted) lower();
    try {
      await keepPrinter(print(text => void (left?.aborted || setLoadingTextTo(text))));
    } finally {
      lower();
    }
  };
}
