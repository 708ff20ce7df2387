/*
 * Pins down which device names count as terminals, by one row per rule.
 */
import { apiDeps } from '../request/apiDeps';
import { barGunModel, barGunModelDevice, shopBarGunModel } from './scannerModels';

// "k1s" matches because the whole name is compared in capitals, "XK1S" fails because it must be
// equal, and "dt50" fails because the search for a part minds the case.
test.each([
  // model, own name, scanner ready: terminal, pages without camera, photo hand-out
  ['YGF-20', '', '2', true, false, true],
  ['YGF-20', '', '1', true, true, true],
  ['Android', 'YGF-20', '1', true, true, true],
  ['Urovo H40', '', '2', true, true, true],
  ['k1s', '', '2', true, true, false],
  ['XK1S', '', '2', false, false, false],
  ['Urovo dt50', '', '2', false, false, false],
  ['Urovo DT50', '', '2', true, true, false],
])('%s (%s) with scanner state %s', (deviceName, deviceRealName, pdaToken, isTerminal, hasNoCamera, hasPhotoPage) => {
  Object.assign(apiDeps, { deviceName, deviceRealName, pdaToken });
  expect([barGunModelDevice(), barGunModel(), shopBarGunModel()]).toEqual([isTerminal, hasNoCamera, hasPhotoPage]);
});
