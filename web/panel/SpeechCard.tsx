import { useState, type FormEvent } from 'react';
import { Card } from './Card';
import type { CardProps } from './DevicePanel';

export function SpeechCard({ phone, state }: CardProps) {
  const [text, setText] = useState('13857128642');
  const [volume, setVolume] = useState(12);

  function submit(event: FormEvent) {
    event.preventDefault();
    void phone.speak(text.trim(), volume);
  }

  return (
    <Card
      icon="voice"
      title="说话"
      state={state.isListening ? '应用在听' : '应用没有在听'}
      isActive={state.isListening}
    >
      <form className="inline" onSubmit={submit}>
        <label className="field wide">
          <span>说的内容</span>
          <input value={text} onChange={event => setText(event.target.value)} />
        </label>
        <label className="field">
          <span>音量</span>
          <input
            type="range"
            min="1"
            max="30"
            value={volume}
            onChange={event => setVolume(Number(event.target.value))}
          />
        </label>
        <button className="main" disabled={!state.isListening || !text.trim()}>
          说
        </button>
      </form>
    </Card>
  );
}
