/*
 * Walks through all the app's pages and collects the faults that the walker reports for each. The
 * first test compares the list of screens with the routes, which keeps the walk complete. The last
 * one causes faults on purpose, to show that a walk without findings means something.
 */
import assert from 'node:assert/strict';
import { after, before, describe, test } from 'node:test';
import type { Browser } from 'playwright-core';
import { routeDescriptions } from '@/shell/routeDescriptions';
import { launch } from './browser';
import { screens, Walker } from './walk/Walker';

let browser: Browser;
before(async () => (browser = await launch()));
after(() => browser.close());

test('the walk leaves out no route', () => {
  // A route added without a screen for the walk is named here.
  const missing = Object.keys(routeDescriptions).filter(name => !screens.some(({ page }) => page === name));
  assert.deepEqual(missing, []);
});

describe(
  'every page opens without an error or a warning, shows something and fits the screen',
  { concurrency: true },
  () => {
    for (const dataSet of ['demo', 'empty'] as const)
      test(`on the ${dataSet} set`, async t => {
        const walker = await Walker.start(browser, { dataSet });
        t.after(() => walker.stop());
        // Faults are gathered over the whole walk, so one run reports every bad page.
        const found: string[] = [];
        for (const { page } of screens)
          found.push(...(await walker.visit(page)).faults.map(fault => `${page}: ${fault}`));
        assert.deepEqual(found, []);
      });
  },
);

test('the walk notices what it looks for', async t => {
  const walker = await Walker.start(browser, { dataSet: 'empty' });
  t.after(() => walker.stop());
  // Source text for the browser, not a value: it is spliced into the mischief below and finds the
  // front page there.
  const top = `[...document.querySelectorAll('[data-testid^="page:"]')].at(-1)`;
  for (const [mischief, fault] of [
    ['console.warn("careful")', /careful/],
    ['setTimeout(() => Promise.reject(new Error("late")), 900)', /late/],
    [`${top}.firstChild.style.display = "none"`, /blank/],
    [`${top}.firstChild.style.width = "500px"`, /Wider/],
  ] as const) {
    // A clean visit first, so that the fault found afterwards comes from the mischief.
    assert.deepEqual((await walker.visit('SettingPage')).faults, []);
    await walker.page.evaluate(mischief);
    assert.match((await walker.look('SettingPage')).faults.join(), fault);
  }
  // Nothing puts the operations back, so this has to stay the last step.
  (walker.station.platform.registry.operations as Map<string, unknown>).clear();
  assert.match((await walker.visit('ExpressCooperationPage')).faults.join(), /doesn't know .*\.do/);
});
