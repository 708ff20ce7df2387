/*
 * Offers localSaveRow as its only switch, without needs, and leaves loading and storing to
 * SwitchesPage.
 */
import { readQuestionSetting, writeQuestionSetting } from '@/business/domain/setting/outWaySetting';
import { localSaveRow, SwitchesPage } from './SwitchesPage';

export default function QuestionPhotographOutGoodsSettingPage() {
  return (
    <SwitchesPage
      title="问题件出库设置"
      rows={[localSaveRow]}
      read={readQuestionSetting}
      write={writeQuestionSetting}
    />
  );
}
