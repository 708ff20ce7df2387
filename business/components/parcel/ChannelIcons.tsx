import { Icon } from '@/common/components/media/Icon';
import { voiceNoticeStatus } from '@/business/domain/codes';
import { getSmsNoticeStatus, getVoiceNoticeStatus, getWeixinNoticeStatus } from '@/business/domain/statusNames';

interface ChannelIconsProps {
  /** State of each channel. Without a call there is no microphone. */
  voice?: number;
  weixin?: number;
  sms?: number;
}

/** How the recipient was told, each channel in the colour of its state. */
export function ChannelIcons({ voice = voiceNoticeStatus.notShow, weixin, sms }: ChannelIconsProps) {
  const states = {
    mic: voice === voiceNoticeStatus.notShow ? undefined : { ...getVoiceNoticeStatus(voice), channel: '语音' },
    chat: { ...getWeixinNoticeStatus(weixin), channel: '微信' },
    sms: { ...getSmsNoticeStatus(sms), channel: '短信' },
  };
  return (['mic', 'chat', 'sms'] as const).map(
    icon =>
      states[icon] && (
        <Icon
          key={icon}
          name={icon}
          size={18}
          color={states[icon].color}
          aria-label={states[icon].channel + states[icon].name}
        />
      ),
  );
}
