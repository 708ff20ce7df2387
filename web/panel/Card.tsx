import type { ReactNode } from 'react';
import { Icon, type IconName } from './Icon';

interface Props {
  icon: IconName;
  title: string;
  /** What the app is doing with this facility now. */
  state?: string;
  isActive?: boolean;
  children: ReactNode;
}

export const Card = ({ icon, title, state, isActive = false, children }: Props) => (
  <article className="card" aria-label={title}>
    <header>
      <Icon name={icon} />
      <h2>{title}</h2>
      {state && <span className={isActive ? 'state active' : 'state'}>{state}</span>}
    </header>
    {children}
  </article>
);

interface SwitchProps {
  label: string;
  isOn: boolean;
  onChange: (isOn: boolean) => void;
}

export const Switch = ({ label, isOn, onChange }: SwitchProps) => (
  <label className="switch">
    <input type="checkbox" role="switch" checked={isOn} onChange={event => onChange(event.target.checked)} />
    <span>{label}</span>
  </label>
);
