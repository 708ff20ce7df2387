import { useState } from 'react';
import { Card } from './Card';
import type { CardProps } from './DevicePanel';

const shownCalls = 30;
const timeOf = (time: number) => new Date(time).toLocaleTimeString('zh-CN', { hour12: false });

/** What the phone did for the app besides the other cards: shares, opened files, pages that aren't there yet. */
export function LogCard({ phone, state }: CardProps) {
  const [showsCalls, setShowsCalls] = useState(false);
  return (
    <Card icon="log" title="记录">
      <ul className="rows notes">
        {state.notes.map(note => (
          <li key={note.id}>
            <time>{timeOf(note.time)}</time>
            <span>{note.text}</span>
            {note.address && (
              <a href={note.address} target="_blank" rel="noreferrer">
                打开
              </a>
            )}
          </li>
        ))}
        {!state.notes.length && <li className="empty">分享、打开的文件和缺少的页面会记在这里</li>}
      </ul>
      <details open={showsCalls} onToggle={event => setShowsCalls(event.currentTarget.open)}>
        <summary>原生调用</summary>
        {showsCalls && (
          <ol className="calls">
            {phone.calls
              .slice(-shownCalls)
              .reverse()
              .map((call, index) => (
                <li key={phone.calls.length - index}>
                  <b>
                    {call.module}.{call.operation}
                  </b>
                  <code>{JSON.stringify(call.args).slice(1, -1).slice(0, 300)}</code>
                </li>
              ))}
          </ol>
        )}
      </details>
    </Card>
  );
}
