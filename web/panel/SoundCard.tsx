/*
 * Lists the sounds in the state's order, marks those that are playing, and offers a switch to mute
 * the phone.
 */
import { Card, type CardProps } from './Card';
import { Switch } from './controls';

/**
 * A sound without a phrase is shown as 提示音; its file name is in the tooltip.
 */
export function SoundCard({ phone, state: { sounds, settings } }: CardProps) {
  return (
    <Card
      icon="sound"
      title="声音"
      state={sounds.some(sound => sound.isPlaying) ? '正在播放' : undefined}
      isActive
      control={<Switch label="静音" value={settings.isMuted} onChange={isMuted => phone.set({ isMuted })} />}
    >
      <ul className="sounds">
        {sounds.map(({ id, phrase = '提示音', file, isPlaying }) => (
          <li key={id} className={isPlaying ? 'playing' : undefined} title={file}>
            {phrase}
          </li>
        ))}
        {!sounds.length && <li className="empty">应用说的话会列在这里，最新的在前</li>}
      </ul>
    </Card>
  );
}
