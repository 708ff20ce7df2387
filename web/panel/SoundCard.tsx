import { Card, Switch } from './Card';
import type { CardProps } from './DevicePanel';

const shownSounds = 6;

export function SoundCard({ phone, state }: CardProps) {
  const { sounds, settings } = state;
  const isPlaying = sounds.some(sound => sound.isPlaying);
  return (
    <Card icon="sound" title="声音" state={isPlaying ? '正在播放' : undefined} isActive>
      <Switch label="静音" isOn={settings.isMuted} onChange={isMuted => phone.set({ isMuted })} />
      <ul className="rows">
        {sounds.slice(0, shownSounds).map(sound => (
          <li key={sound.id} className={sound.isPlaying ? 'playing' : undefined}>
            <b>{sound.phrase ?? '提示音'}</b>
            <span>{sound.file}</span>
            <span>{sound.isPlaying ? '播放中' : '已播完'}</span>
          </li>
        ))}
        {!sounds.length && <li className="empty">还没有播放过声音</li>}
      </ul>
    </Card>
  );
}
