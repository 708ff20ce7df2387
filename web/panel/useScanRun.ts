import { useEffect, useRef, useState } from 'react';

const interval = 200;

/** Scans label after label, five a second, for as long as something reads them. */
export function useScanRun<Label>(scan: (label: Label) => Promise<boolean>) {
  const [left, setLeft] = useState(0);
  const timer = useRef<ReturnType<typeof setInterval>>(undefined);
  useEffect(() => () => clearInterval(timer.current), []);

  function stop() {
    clearInterval(timer.current);
    setLeft(0);
  }

  function start(labels: Label[]) {
    const waiting = [...labels];
    setLeft(waiting.length);
    timer.current = setInterval(async () => {
      const label = waiting.shift();
      setLeft(waiting.length);
      if (!waiting.length) stop();
      if (label && !(await scan(label))) stop();
    }, interval);
  }

  return { left, start, stop };
}
