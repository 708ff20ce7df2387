import assert from 'node:assert/strict';
import { isDeepStrictEqual } from 'node:util';
import type { Locator } from 'playwright-core';
import { until } from '../waits';

/** Waits until the places read as expected, and else fails with the difference. A "…" stands for any text. */
export async function reads(places: Locator, expected: string[]) {
  let seen: string[] = [];
  await until('the texts', async () => {
    const texts = await places.allInnerTexts().catch(() => []); // a web page that is just changing
    seen = texts.map((text, index) => {
      const line = text.replace(/\s+/g, ' ').trim();
      return fits(line, expected[index] ?? '') ? expected[index]! : line;
    });
    return isDeepStrictEqual(seen, expected);
  }).catch(() => assert.deepEqual(seen, expected));
}

const fits = (line: string, pattern: string) =>
  new RegExp(`^${pattern.replace(/[.*+?^${}()|[\]\\]/g, '\\$&').replaceAll('…', '.*')}$`).test(line);
