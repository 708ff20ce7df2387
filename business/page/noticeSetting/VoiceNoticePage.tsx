/*
 * Offers the two ways a voice notice can work, asking about pick-up or delivery or just notifying,
 * and saves the chosen code unchanged as intelligentVoiceWay through NoticeChoicePage.
 */
import { voiceNotice } from '@/business/domain/codes';
import { intelligentVoiceWayAction } from '@/business/domain/setting/settingSavers';
import { NoticeChoicePage } from './NoticeChoicePage';

const choices = {
  [voiceNotice.selfSelect]: { title: '询问自提/派件', subTitle: '系统默认模板，无需自主设置' },
  [voiceNotice.onlyNotice]: { title: '仅通知', subTitle: '自定义语音通知模板' },
};

export default function VoiceNoticePage() {
  return (
    <NoticeChoicePage
      title="语音通知方式"
      field="intelligentVoiceWay"
      choices={choices}
      save={(ask, userId, intelligentVoiceWay) => ask(intelligentVoiceWayAction, { intelligentVoiceWay, userId })}
    />
  );
}
