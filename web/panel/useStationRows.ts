import { useEffect, useState } from 'react';

const pause = 2000;

/** A list of the station's console, kept fresh; undefined before its first answer. With an id, only that station's rows. */
export function useStationRows<Row>(name: string, stationId: string | number = 0) {
  const address = `/console/api/${name}?stationId=${stationId}`;
  const [list, setList] = useState<{ address: string; rows: Row[] }>();

  useEffect(() => {
    const end = new AbortController();
    let known = '';
    async function read() {
      const response = await fetch(address, { signal: end.signal });
      const text = await response.text();
      if (!response.ok || text === known) return;
      known = text;
      setList({ address, rows: JSON.parse(text) as Row[] });
    }
    void (async () => {
      while (!end.signal.aborted) {
        if (!known || !document.hidden) await read().catch(() => undefined); // the station may be starting again
        await new Promise(resolve => setTimeout(resolve, pause));
      }
    })();
    return () => end.abort();
  }, [address]);

  return list?.address === address ? list.rows : undefined;
}
