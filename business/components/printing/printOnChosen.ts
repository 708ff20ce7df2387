import type { ChosenPrinter } from '@/app/store/printerRecord';
import { isCloudPrinter, isReplaced, latestPrinter } from './chosenPrinter';
import { isEmpty } from './printCommands';
import { inTurn, printNow, type PrintJob } from './printerConnection';

/** Prints what `make` has got for the printer that is chosen when the job's turn comes. Undefined when it got nothing. */
export const printOnChosen = (begunWith: ChosenPrinter, make: (printer: ChosenPrinter) => Promise<PrintJob>) =>
  inTurn(async () => {
    let cmd, printer;
    do {
      printer = latestPrinter(begunWith);
      cmd = await make(printer);
    } while (isReplaced(printer) && !isCloudPrinter(printer));
    return isEmpty(cmd) ? undefined : printNow({ cmd, lastPrinterInfo: printer });
  });
