/*
 * Stands in for a courier's hands at the inbound pages and looks things up at the station. Input
 * goes through the `window.device` object in the page, while stock and bills go through the
 * station's console. The app is fetched anew on each call, so a desk can be set up before the app
 * has started.
 */
import type { TestApp } from './app';
import { locators } from './locators';
import { until } from './waits';

/**
 * Only the code is required; absent fields are dropped when the label is turned into JSON.
 */
export interface Label {
  code: string;
  phone?: string;
  name?: string;
  company?: string;
}

export interface StoredParcel {
  mailNo: string;
  takeCode: string;
  recipientMobile: string;
  recipientName: string;
  putPicUrl: string;
  type: number;
}

/** What flows of the inbound pages do with the phone's hardware, and read of the station. */
export function inboundDesk(app: () => TestApp) {
  const { field } = locators(app);
  const device = (operation: 'scan' | 'scanShelf' | 'speak', value: unknown) =>
    app().page.evaluate(`window.device.${operation}(${JSON.stringify(value)})`);
  return {
    scan: (label: Label) => device('scan', label),
    scanShelf: (code: string) => device('scanShelf', code),
    speak: (text: string) => device('speak', text),
    // Gives undefined for a waybill not in stock.
    stored: async (mailNo: string) =>
      (await app().console<StoredParcel[]>('parcels')).find(parcel => parcel.mailNo === mailNo),
    // An exact match, so an empty value waits for the field to be cleared.
    holds: (placeholder: string, value: string) =>
      until(`${placeholder} holds ${value}`, async () => (await field(placeholder).inputValue()) === value),
    async swipe(mailNo: string) {
      const { phone, page } = app();
      const row = phone.getByText(mailNo).filter({ visible: true });
      await row.hover(); // no dialog lies over it any more
      const { x, y } = (await row.boundingBox())!;
      // Moves 200 pixels to the left in steps, as a finger would.
      await page.mouse.move(x + 100, y + 5);
      await page.mouse.down();
      await page.mouse.move(x - 100, y + 5, { steps: 10 });
      await page.mouse.up();
    },
    /** Gives open bills, or a balance, to all couriers of a station. */
    async setBills(station: number, bills: { count: number; expMoney?: number }) {
      for (const { stationId, expId } of await app().console<{ stationId: number; expId: number }[]>('couriers'))
        if (stationId === station) await app().console('bills', { expId, ...bills });
    },
  };
}
