/*
 * Lets the station choose who gets a voice call on arrival: nobody, new users or everyone. The
 * code belongs to openIntelligentVoice, the same field from which the settings page makes the
 * label of its voice row.
 */
import { voiceNoticeRange } from '@/business/domain/codes';
import { openIntelligentVoiceAction } from '@/business/domain/setting/settingSavers';
import { NoticeChoicePage } from './NoticeChoicePage';

const choices = {
  [voiceNoticeRange.allNoNotice]: { title: '不通知', subTitle: '不会给入库包裹的用户拨打智能语音电话' },
  [voiceNoticeRange.newNotice]: {
    title: '新用户通知',
    subTitle: '入库派件的方式为自提时，新用户将收到询问自提还是派件的语音电话',
  },
  [voiceNoticeRange.allNotice]: { title: '全部通知', subTitle: '所有入库包裹的用户将收到询问自提还是派件的语音电话' },
};

export default function VoiceNoticeRangePage() {
  return (
    <NoticeChoicePage
      title="智能语音"
      field="openIntelligentVoice"
      choices={choices}
      save={(ask, userId, openIntelligentVoice) => ask(openIntelligentVoiceAction, { userId, openIntelligentVoice })}
    />
  );
}
