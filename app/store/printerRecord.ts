/** The printer that the user has chosen; empty while there is none. */
export interface ChosenPrinter {
  /** Bluetooth name, or name of the cloud box. */
  name?: string;
  /** Device identifier, or id of the cloud box. */
  udid?: string;
  /** Of a cloud box: its binding to the station. */
  id?: string | number;
  /** "ly" Bluetooth, also when absent, or "cloud". */
  printerType?: string;
  /** What a Bluetooth printer understands. */
  commandType?: 'CPCL' | 'TSPL';
  /** The rest is for the native printer module. */
  [field: string]: unknown;
}
