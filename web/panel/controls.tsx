/*
 * Small form controls shared by the panel's cards. They hold no state: the parent passes the
 * value, gets the new value rather than the event, and must pass it back for the control to
 * change.
 */
import type { FormEvent, InputHTMLAttributes, ReactNode } from 'react';

interface Changes<Value> {
  label: string;
  value: Value;
  onChange: (value: Value) => void;
}

export const Switch = ({ label, value, onChange }: Changes<boolean>) => (
  <label className="switch">
    <input type="checkbox" role="switch" checked={value} onChange={event => onChange(event.target.checked)} />
    <span>{label}</span>
  </label>
);

/**
 * The native onChange is left out because it takes an event; other input attributes pass through
 * to the element.
 */
type FieldProps = Changes<string> & { isWide?: boolean } & Omit<InputHTMLAttributes<HTMLInputElement>, 'onChange'>;

export const Field = ({ label, onChange, isWide, ...input }: FieldProps) => (
  <label className={isWide ? 'field wide' : 'field'}>
    <span>{label}</span>
    <input {...input} onChange={event => onChange(event.target.value)} />
  </label>
);

type ChoiceProps<Key extends string> = Changes<Key> & { names: Record<Key, string> };

/**
 * The cast holds because the options are made from the keys of names.
 */
export const Select = <Key extends string>({ label, value, names, onChange }: ChoiceProps<Key>) => (
  <label className="field">
    <span>{label}</span>
    <select value={value} onChange={event => onChange(event.target.value as Key)}>
      {Object.entries<string>(names).map(([key, name]) => (
        <option key={key} value={key}>
          {name}
        </option>
      ))}
    </select>
  </label>
);

export const Tabs = <Key extends string>({ label, value, names, onChange }: ChoiceProps<Key>) => (
  <div className="tabs" role="tablist" aria-label={label}>
    {Object.entries<string>(names).map(([key, name]) => (
      <button key={key} role="tab" aria-selected={key === value} onClick={() => onChange(key as Key)}>
        {name}
      </button>
    ))}
  </div>
);

/** Fields and buttons in one line; Enter presses the first button. */
export function FormLine({ onSubmit, children }: { onSubmit: () => void; children: ReactNode }) {
  // Enter goes through the first submit button, so while that is disabled nothing is submitted.
  function submit(event: FormEvent) {
    // Without this the browser would send the form and load the panel anew, losing the phone's
    // state.
    event.preventDefault();
    onSubmit();
  }
  return (
    <form className="inline" onSubmit={submit}>
      {children}
    </form>
  );
}

/**
 * Takes milliseconds since the epoch.
 */
export const Time = ({ at }: { at: number }) => (
  <time>{new Date(at).toLocaleTimeString('zh-CN', { hour12: false })}</time>
);
