import { Mutex } from 'es-toolkit/promise';
import { useState } from 'react';
import { useSubmit } from '@/app/hooks/useSubmit';
import { keepPrinter } from '@/business/components/printing/printerConnection';

type Work = () => Promise<unknown>;

/** One print of orders at a time on a page. */
export function usePrintLock() {
  const [turn] = useState(() => new Mutex());
  const takeTurn = async (print: Work) => {
    await turn.acquire();
    try {
      await print();
    } finally {
      turn.release();
    }
  };
  const printInTurn = (print: Work) => keepPrinter(takeTurn(print));
  return {
    /** For what must come: it waits until the others are done. */
    printInTurn,
    /** For a button: does nothing while a print runs or waits. */
    printIfFree: useSubmit((print: Work) => (turn.isLocked ? undefined : printInTurn(print))),
  };
}
