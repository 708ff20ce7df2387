import type { ReactNode } from 'react';
import type { Phone } from '@/native/browser/phone';
import type { PhoneState } from '@/native/browser/state';
import { Icon, type IconName } from './Icon';

export interface CardProps {
  phone: Phone;
  state: PhoneState;
}

interface Props {
  icon: IconName;
  title: string;
  /** What the app is doing with this facility now. */
  state?: string;
  isActive?: boolean;
  /** Stands at the end of the card's head. */
  control?: ReactNode;
  className?: string;
  children: ReactNode;
}

export const Card = ({ icon, title, state, isActive = false, control, className = '', children }: Props) => (
  <article className={`card ${className}`} aria-label={title}>
    <header>
      <Icon name={icon} />
      <h2>{title}</h2>
      {state && <span className={isActive ? 'state active' : 'state'}>{state}</span>}
      {control}
    </header>
    {children}
  </article>
);
