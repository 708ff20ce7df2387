/*
 * Checks where an entry leads, above all that the order of the rules counts.
 */
import { destinationOf } from './functionEntries';

const payment = '/index.php?m=Home&c=Static&a=payment';

// The first two entries have the number 2 as type and still lead somewhere, because their
// addresses are tested earlier. The string '2' doesn't block an entry.
test.each([
  [{ functionUrl: 'DiscoverViewController', appid: 'gh', type: 2 }, { page: 'LearnPage' }],
  [
    { functionUrl: `https://other.example${payment}&x=1`, type: 2 },
    { page: 'SmsRechargePage', url: `http://127.0.0.1:8080${payment}` },
  ],
  [{ appid: 'gh' }, undefined],
  [{ functionUrl: 'pages/a', appid: 'gh', type: 2 }, undefined],
  [
    { functionUrl: 'pages/a', appid: 'gh', type: '2' },
    { appId: 'gh', url: 'pages/a' },
  ],
  [
    { functionUrl: 'https://other.example', appid: '' },
    { page: 'WebviewHelper', url: 'https://other.example' },
  ],
])('%j leads to %j', (entry, destination) => {
  expect(destinationOf(entry)).toEqual(destination);
});
