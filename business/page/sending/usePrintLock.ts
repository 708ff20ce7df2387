import { Mutex } from 'es-toolkit/promise';
import { useState } from 'react';
import { useSubmit } from '@/app/hooks/useSubmit';
import { keepPrinter } from '@/business/components/printing/printerConnection';
import type { SendOrder } from '@/business/domain/types/sendOperations';

type Work = () => Promise<unknown>;

/** Orders whose payment asked for a print that isn't out yet. The list and the order's own page have its buttons. */
const awaited = new Set<string>();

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
  return {
    /** For what a payment has asked for: it waits until the others are done. */
    async printPaid({ id }: SendOrder, print: Work) {
      awaited.add(String(id));
      await keepPrinter(takeTurn(print)).finally(() => awaited.delete(String(id)));
    },
    /** For a button: does nothing while a print runs or waits. */
    printIfFree: useSubmit((orders: SendOrder[], print: Work) => {
      const isFree = !turn.isLocked && !orders.some(({ id }) => awaited.has(String(id)));
      return isFree ? keepPrinter(takeTurn(print)) : undefined;
    }),
  };
}
