/*
 * Speaks typed words to the app at a chosen volume, which the button allows only while the app
 * listens.
 */
import { useState } from 'react';
import { Card, type CardProps } from './Card';
import { Field, FormLine } from './controls';

export function SpeechCard({ phone, state: { isListening } }: CardProps) {
  const [text, setText] = useState('13857128642');
  // Text, as a range input reports strings; it becomes a number on submitting, '12' giving 12.
  const [volume, setVolume] = useState('12');
  return (
    <Card icon="voice" title="说话" state={isListening ? '应用在听' : '先点应用里的话筒'} isActive={isListening}>
      <FormLine onSubmit={() => void phone.speak(text.trim(), Number(volume))}>
        <Field isWide label="说的内容" value={text} onChange={setText} />
        <Field label="音量" type="range" min="1" max="30" value={volume} onChange={setVolume} />
        <button className="main" disabled={!isListening || !text.trim()}>
          说
        </button>
      </FormLine>
    </Card>
  );
}
