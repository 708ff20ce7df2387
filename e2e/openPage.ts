import type { Page } from 'playwright-core';
import type { TargetArgs } from '@/app/navigation/targets';
import type {} from '@/shell/pages';

/** Opens a page by its route, for flows whose own entry isn't what the test is about. Params travel as JSON. */
export async function openPage(page: Page, ...[routeName, params = {}]: TargetArgs) {
  await page.waitForFunction(() => Boolean(window.device?.openPage));
  await page.evaluate(([name, given]) => window.device.openPage?.(name, JSON.parse(given) as object), [
    routeName as string,
    JSON.stringify(params),
  ] as const);
}
