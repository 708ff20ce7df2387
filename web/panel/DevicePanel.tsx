/*
 * Lays out the controls for the simulated phone beside the app. The phone and its current state
 * come in as props and are handed on unchanged to the cards, so the panel itself holds nothing but
 * the chosen view. One view has the hardware that is used while working, the other the phone's
 * settings.
 */
import { useState } from 'react';
import { AccountsCard } from './AccountsCard';
import type { CardProps } from './Card';
import { Tabs } from './controls';
import { Icon } from './Icon';
import { LogCard } from './LogCard';
import { PrinterCard } from './PrinterCard';
import { ScanCard } from './ScanCard';
import { BluetoothCard, ContactsCard, PermissionsCard, PhoneCard, PositionCard, PushCard } from './SettingCards';
import { SoundCard } from './SoundCard';
import { SpeechCard } from './SpeechCard';

/**
 * The keys are the values of `view`, and the texts are the names on the tabs. A new key also needs
 * its own block of columns below.
 */
const views = { hardware: '设备', settings: '手机设置' };

/** Plays what a phone's cameras, printers and other hardware would do. */
export function DevicePanel(props: CardProps) {
  const [view, setView] = useState<keyof typeof views>('hardware');
  // Both views stay mounted and `hidden` only covers one, so drafts and other local state in the
  // cards outlive a change of tab. The accounts are the exception: they are mounted only while the
  // state has no station id.
  return (
    <main className="panel" aria-label="设备">
      <header>
        <div>
          <h1>驿站练习台</h1>
          <p>左边是应用，这里代替手机的相机、麦克风和打印机。</p>
        </div>
        <Tabs label="面板" names={views} value={view} onChange={setView} />
        <a className="button" href="/console" target="_blank" title="短信验证码、云打印，以及客户和快递员的操作">
          驿站控制台
          <Icon name="outside" />
        </a>
      </header>
      <div className="columns" hidden={view !== 'hardware'}>
        <div className="column">
          {props.state.stationId === undefined && <AccountsCard />}
          <ScanCard {...props} />
        </div>
        <div className="column">
          <SpeechCard {...props} />
          <PrinterCard {...props} />
          <SoundCard {...props} />
          <LogCard {...props} />
        </div>
      </div>
      <div className="columns" hidden={view !== 'settings'}>
        <div className="column">
          <PhoneCard {...props} />
          <PushCard {...props} />
          <PermissionsCard {...props} />
        </div>
        <div className="column">
          <BluetoothCard {...props} />
          <PositionCard {...props} />
          <ContactsCard {...props} />
        </div>
      </div>
    </main>
  );
}
