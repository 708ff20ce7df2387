/*
 * Simulates Bluetooth label printers on the phone's shared state. A scan raises a flag and starts
 * a loop that emits one `scanResult` for each printer found. Connecting and printing look the
 * printer up again after a pause, so one that is switched off meanwhile fails. Print jobs land in
 * the state's `prints` list.
 */
import type { PrinterRecord } from '../moduleTypes';
import type { ModuleTwins } from './moduleTwins';
import type { Phone } from './phone';

const foundAfter = 400;
const printTime = 300;
const wait = (ms: number) => new Promise(resolve => setTimeout(resolve, ms));

interface PrintRequest {
  cmd: string[];
  printInfo: PrinterRecord;
}

/** Bluetooth label printers: those that the panel has switched on are near. */
export function printerTwins(phone: Phone): ModuleTwins {
  // Number of the current search. Each start or stop raises it, so a loop still asleep from an
  // earlier search finds a number other than its own and ends.
  let search = 0;
  const nearby = () => phone.state.settings.printers.filter(printer => printer.isOn);
  const find = ({ udid, name }: PrinterRecord) =>
    nearby().find(printer => printer.udid === udid || printer.name === name);

  async function reportPrinters(ownSearch: number) {
    const reported = new Set<string>();
    while (search === ownSearch && phone.state.isSearchingPrinters) {
      await wait(foundAfter);
      const next = nearby().find(printer => !reported.has(printer.udid));
      // Checked again because the search may have ended during the wait. With nothing new nearby
      // the loop keeps polling, so a printer switched on later is still found. Three that are on
      // from the start are reported after about 400, 800 and 1200 ms.
      if (!next || search !== ownSearch || !phone.state.isSearchingPrinters) continue;
      reported.add(next.udid);
      phone.emit('scanResult', { name: next.name, udid: next.udid });
    }
  }

  function stopSearch() {
    search++;
    phone.update({ isSearchingPrinters: false });
  }

  return {
    PrinterUtils: {
      async startScan() {
        stopSearch();
        phone.update({ isSearchingPrinters: true });
        // Not awaited: the scan call settles at once and the finds follow as events.
        void reportPrinters(search);
      },
      stopScan: async () => stopSearch(),
      async connectPrinter(printer) {
        await wait(foundAfter);
        const found = find(printer);
        // A failed attempt also clears the printer that was connected before.
        phone.update({ connectedPrinter: found?.name });
        return found ? { status: 'true', type: 'success' } : { status: 'false', type: 'fail' };
      },
      disconnectPrinter: async () => phone.update({ connectedPrinter: undefined }),
      async printData(job) {
        const { cmd, printInfo } = job as PrintRequest;
        await wait(printTime);
        const printer = find(printInfo);
        phone.update({ connectedPrinter: printer?.name });
        if (!printer) return { type: 'fail' };
        phone.add('prints', { id: phone.newId(), printer: printer.name, commands: [...cmd], time: Date.now() });
        return { type: 'success' };
      },
    },
  };
}
