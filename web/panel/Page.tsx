import { useState, useSyncExternalStore } from 'react';
import type { Phone } from '@/native/browser/phone';
import { DevicePanel } from './DevicePanel';
import { PhoneFrame } from './PhoneFrame';

/** Below this width the app fills the window, as on a phone. */
export const panelQuery = matchMedia('(min-width: 860px)');

function watchWidth(listener: () => void) {
  panelQuery.addEventListener('change', listener);
  return () => panelQuery.removeEventListener('change', listener);
}

export function Page({ phone }: { phone: Phone }) {
  const hasPanel = useSyncExternalStore(watchWidth, () => panelQuery.matches);
  const state = useSyncExternalStore(phone.subscribe, phone.getState);
  // The app comes first: rendering the panel would only hold it up.
  const [isAppLoaded, setAppLoaded] = useState(false);
  return (
    <div className={hasPanel ? 'page' : 'page full'}>
      <PhoneFrame phone={phone} state={state} hasBody={hasPanel} onLoad={() => setAppLoaded(true)} />
      {hasPanel && isAppLoaded && <DevicePanel phone={phone} state={state} />}
    </div>
  );
}
