import { getPrinterImage, printImage } from './printerLooks';
import { getPrinterInfo, supportPrintName } from './supportedPrinters';

test.each([
  ['HM-A300S-1234', '300S', 'CPCL', '300S'],
  ['HM-A300-1234', 'A300', 'CPCL', 'HM'],
  ['Printer_9F', 'printer', 'TSPL', 'GP'],
  ['D-45BT', 'D45BT', 'TSPL', 'D45'],
  ['Mi Band 8', undefined, undefined, undefined],
])('%s is a %s', (name, model, commandType, title) => {
  expect(getPrinterInfo(name)).toEqual(model ? expect.objectContaining({ model, commandType }) : undefined);
  expect(getPrinterImage(name).title).toBe(title);
});

test('the tables hold every printer and picture', () => {
  expect(supportPrintName()).toHaveLength(54);
  expect(new Set(Object.values(printImage)).size).toBe(39);
});
