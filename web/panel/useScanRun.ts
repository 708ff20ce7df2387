import { useEffect, useRef, useState } from 'react';

const interval = 200;
/** So many intervals after the last label the app may still have to ask about one, or has turned it away for good. */
const patience = 25;

const screen = () => document.querySelector('iframe')?.contentDocument;
/** The app's own dialogs, the system's alerts, and what the phone asks over the app. */
const isAsking = () => [screen(), document].some(page => page?.querySelector('[aria-modal], [role="alertdialog"]'));
const isOnForm = (code: string) => [...(screen()?.querySelectorAll('input') ?? [])].some(({ value }) => value === code);

/**
 * Scans label after label, five a second, for as long as something reads them. Like a person, it waits while the app
 * asks something, and then holds up again the label that the question turned away.
 */
export function useScanRun<Label extends { code: string }>(scan: (label: Label) => Promise<boolean>) {
  const [left, setLeft] = useState(0);
  const timer = useRef<ReturnType<typeof setInterval>>(undefined);
  useEffect(() => () => clearInterval(timer.current), []);

  function stop() {
    clearInterval(timer.current);
    setLeft(0);
  }

  function start(labels: Label[], fillsForm: boolean) {
    const waiting = [...labels];
    let held: Label[] = [];
    let idle = 0;
    setLeft(waiting.length);
    timer.current = setInterval(async () => {
      // Those up to the one on the form have been taken.
      held = held.slice(held.findLastIndex(({ code }) => isOnForm(code)) + 1);
      if (isAsking()) return void waiting.unshift(...held.splice(0));
      const label = waiting.shift();
      if (!label) return held.length && ++idle < patience ? undefined : stop();
      idle = 0;
      if (fillsForm) held.push(label);
      setLeft(waiting.length + held.length);
      if (!(await scan(label))) stop();
    }, interval);
  }

  return { left, start, stop };
}
