import type { Phone } from '../../native/browser/phone';
import type { PhoneState } from '../../native/browser/state';
import { LogCard } from './LogCard';
import { PhoneCard } from './PhoneCard';
import { PrinterCard } from './PrinterCard';
import { ScanCard } from './ScanCard';
import { SoundCard } from './SoundCard';
import { SpeechCard } from './SpeechCard';

export interface CardProps {
  phone: Phone;
  state: PhoneState;
}

/** Plays what a phone's cameras, printers and other hardware would do. */
export function DevicePanel(props: CardProps) {
  return (
    <main className="panel" aria-label="设备">
      <div className="column">
        <ScanCard {...props} />
        <SpeechCard {...props} />
        <LogCard {...props} />
      </div>
      <div className="column">
        <PrinterCard {...props} />
        <SoundCard {...props} />
        <PhoneCard {...props} />
      </div>
    </main>
  );
}
