import type { Page } from 'playwright-core';

/** Opens a page by its route, for flows whose own entry isn't what the test is about. */
export async function openPage(page: Page, routeName: string, params: Record<string, unknown> = {}) {
  const app = page.frames().find(frame => frame.url().includes('/app/'));
  await app?.evaluate(
    ([name, given]) => {
      interface Fiber {
        memoizedProps?: { store?: { dispatch(action: object): void } };
        child?: Fiber;
        sibling?: Fiber;
      }
      const root = document.getElementById('root') as unknown as Record<string, Fiber>;
      const waiting = Object.keys(root)
        .filter(key => key.startsWith('__reactContainer'))
        .map(key => root[key]);
      for (let fiber = waiting.pop(); fiber; fiber = waiting.pop()) {
        const store = fiber.memoizedProps?.store;
        if (store) return store.dispatch({ type: 'Navigation/PUSH', routeName: name, params: given });
        waiting.push(...[fiber.sibling, fiber.child].filter(next => next !== undefined && next !== null));
      }
      throw new Error('The app has no store yet.');
    },
    [routeName, params] as const,
  );
}
