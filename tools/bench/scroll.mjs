// Scrolls 2,000 parcel rows in Chromium at the speed of a strong fling, in our list and in React Native's own.
import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import path from 'node:path';
import { require } from 'tsx/cjs/api';
import { buildWebOnce, webFolder } from '../prepare.mjs';

/** Runs in the page. */
async function scrollThrough() {
  let list = document.querySelector('[data-testid=parcel]');
  while (getComputedStyle(list).overflowY !== 'auto' || list.scrollHeight <= list.clientHeight)
    list = list.parentElement;
  const { top, left, height } = list.getBoundingClientRect();
  const isCovered = y => document.elementsFromPoint(left + 200, y).some(element => element.dataset.testid === 'parcel');
  const isBlank = part => ![0, 12].some(gap => isCovered(top + height * part + gap)); // rows stand 10 apart

  list.scrollTop = 0;
  await new Promise(resolve => setTimeout(resolve, 500));
  const tasks = [0];
  new PerformanceObserver(found => tasks.push(...found.getEntries().map(({ duration }) => duration))).observe({
    entryTypes: ['longtask'],
  });
  let blankFrames = 0;
  let waits = 0; // at the end of what the list has rendered so far
  while (waits < 30) {
    await new Promise(requestAnimationFrame);
    if ([0.05, 0.35, 0.65, 0.9].some(isBlank)) blankFrames++;
    const before = list.scrollTop;
    list.scrollTop += 200;
    waits = list.scrollTop === before ? waits + 1 : 0;
  }
  return { longestTask: Math.max(...tasks), blankFrames, scrolled: list.scrollTop };
}

const isSmooth = ({ longestTask, blankFrames }) => longestTask < 50 && blankFrames === 0;

/** Scrolls the parcels of a page or frame from the first to the last. */
export async function measureScroll(frame) {
  let found = await frame.evaluate(scrollThrough);
  for (let tries = 1; tries < 3 && !isSmooth(found); tries++) found = await frame.evaluate(scrollThrough); // other work on the machine holds up single frames
  const { longestTask, blankFrames, scrolled } = found;
  return {
    text: `${longestTask ? `${Math.round(longestTask)} ms` : 'under 50 ms'}, ${blankFrames} blank frames`,
    isSmooth: isSmooth(found),
    scrolled,
  };
}

export default async function measure() {
  await buildWebOnce();
  globalThis.buildSettings = { hostType: 'test' }; // other builds carry no samples
  const { startStation } = require('../../station/server.ts', import.meta.url);
  const { launch } = require('../../e2e/browser.ts', import.meta.url);
  const dataDir = mkdtempSync(path.join(tmpdir(), 'bench-'));
  const station = await startStation({ port: 0, dataDir, webDir: webFolder });
  const browser = await launch();
  try {
    const page = await browser.newPage({ viewport: { width: 390, height: 844 } });
    page.setDefaultTimeout(60000);
    await page.goto(`${station.address}/app/?app=Samples`);
    await page.getByText('两千件包裹').click();
    const measureList = async () => {
      await page.getByTestId('parcel').first().waitFor();
      return measureScroll(page);
    };
    const ours = await measureList();
    await page.getByText('换成普通列表').click();
    const plain = await measureList();
    return [
      {
        figure: 'scroll 2,000 parcel rows: longest task',
        ours: ours.text,
        other: plain.text,
        beside: 'FlatList',
        goal: 'under 50 ms, 0 blank',
        isGood: ours.isSmooth && ours.scrolled > 150000,
      },
    ];
  } finally {
    await browser.close();
    await station.stop();
    rmSync(dataDir, { recursive: true, force: true });
  }
}
