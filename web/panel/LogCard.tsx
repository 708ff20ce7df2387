/*
 * Shows one of two logs in the same card: notes from the phone's state, or the latest native
 * calls. Notes arrive as props with each new state, while calls are read from the phone by a
 * timer.
 */
import { useEffect, useState } from 'react';
import type { Note } from '@/native/browser/state';
import { Card, type CardProps } from './Card';
import { Switch, Time } from './controls';

const shownCalls = 50;
const lookAgain = 500;

function Calls({ phone }: Pick<CardProps, 'phone'>) {
  const [calls, setCalls] = useState(() => phone.calls.slice(-shownCalls));
  // Polled twice a second. `slice` makes a new array each time, so React draws again even if the
  // phone appends to the same one.
  useEffect(() => {
    const timer = setInterval(() => setCalls(phone.calls.slice(-shownCalls)), lookAgain);
    return () => clearInterval(timer);
  }, [phone]);
  // Newest first. The outer slice takes the brackets off the argument array, so `[1,"a"]` shows as
  // `1,"a"`, and long arguments end after 300 characters.
  return calls.toReversed().map(({ module, operation, args }, index) => (
    <li key={index}>
      <code>
        <b>
          {module}.{operation}
        </b>{' '}
        {JSON.stringify(args).slice(1, -1).slice(0, 300)}
      </code>
    </li>
  ));
}

function Notes({ notes }: { notes: Note[] }) {
  if (!notes.length) return <li className="empty">分享、打开的文件和打不开的链接会记在这里</li>;
  // `data:` addresses are downloaded instead of opened; `undefined` leaves the attribute out for
  // the others.
  return notes.map(({ id, time, text, address }) => (
    <li key={id} className="noted">
      <Time at={time} />
      <span>{text}</span>
      {address && (
        <a href={address} target="_blank" rel="noreferrer" download={address.startsWith('data:') || undefined}>
          打开
        </a>
      )}
    </li>
  ));
}

/** What the phone did for the app besides the other cards: shares, opened files, links to unknown pages. */
export function LogCard({ phone, state: { notes } }: CardProps) {
  // `Calls` is mounted only while this is on, so its timer doesn't run behind the notes.
  const [showsCalls, setShowsCalls] = useState(false);
  return (
    <Card
      icon="log"
      title="记录"
      className="logging"
      control={<Switch label="原生调用" value={showsCalls} onChange={setShowsCalls} />}
    >
      <ul className="log scrolls">{showsCalls ? <Calls phone={phone} /> : <Notes notes={notes} />}</ul>
    </Card>
  );
}
