/*
 * Lists the SMS templates of one kind, arrival or reminder, with one tab for the system's and one
 * for the station's own. SmsTemplatePage holds the tab index and remounts TemplateTab when it
 * changes, so each tab starts with fresh state. The guided template is fetched beside the list and
 * kept in a state of its own. Choosing from the list and switching the guided template share
 * setDefault, but each updates its own state afterwards.
 */
import { useState } from 'react';
import { passOnFault } from '@/app/hooks/failures';
import { useAsk } from '@/app/hooks/useAsk';
import { useSubmit } from '@/app/hooks/useSubmit';
import { useStationId } from '@/app/store/hooks';
import { Toast } from '@/common/base/toast';
import { PageTabs } from '@/common/components/page/PageTabs';
import {
  getGuidedSmsTemplateAction,
  queryNewSmsTemplateListAction,
  setDefaultSmsTemplateAction,
} from '@/business/domain/template/templateApi';
import type { NoticeTemplate } from '@/business/domain/types/template';
import { GuidedBlock } from './GuidedBlock';
import { TemplateListPage } from './TemplateListPage';
import { isInUse } from './TemplateRow';
import { templateKind } from './templateTexts';
import { useTemplates } from './useTemplates';

const tabs = [{ title: '系统模板' }, { title: '自定义' }];

interface SmsTemplateParams {
  /** "1" arrival, "2" reminder. */
  smsType: string;
  title?: string;
  /** "1" opens the station's own templates first. */
  defaultTemplateType?: string;
}

export default function SmsTemplatePage({ defaultTemplateType, ...params }: SmsTemplateParams) {
  // Read once, for the first tab: "1" opens 自定义, while any other value or none opens 系统模板.
  const [tab, setTab] = useState(defaultTemplateType === '1' ? 1 : 0);
  // With the key no reply for one tab reaches the other.
  return <TemplateTab key={tab} {...params} tab={tab} onTab={setTab} />;
}

interface TemplateTabProps extends SmsTemplateParams {
  tab: number;
  onTab: (tab: number) => void;
}

function TemplateTab({ smsType, title, tab, onTab }: TemplateTabProps) {
  const userId = useStationId();
  const ask = useAsk();
  const [guided, setGuided] = useState<NoticeTemplate>();
  const isArrival = smsType === '1';
  const isCustom = tab === 1;
  const hasGuided = isArrival && !isCustom;

  const list = useTemplates(() => {
    // An empty reply keeps the guided template already shown, so reloading can't make its block
    // vanish.
    const keep = (loaded?: NoticeTemplate) => setGuided(last => (Object.keys(loaded ?? {}).length ? loaded : last));
    // Not awaited, so the list neither waits for the guided template nor fails with it. A
    // rejection goes to passOnFault instead.
    if (hasGuided) void ask(getGuidedSmsTemplateAction, { userId: String(userId) }).then(keep, passOnFault);
    return ask(queryNewSmsTemplateListAction, {
      userId: String(userId),
      smsTemplateType: smsType,
      isDefault: String(tab),
    });
  });

  const setDefault = ({ templateId = '' }: NoticeTemplate) =>
    ask(setDefaultSmsTemplateAction, { templateId, smsTemplateType: smsType, userId });
  // A template already in use costs no request. The mark moves after the await, so a failed
  // request leaves it where it was.
  const choose = useSubmit(async (template: NoticeTemplate) => {
    if (isInUse(template)) return;
    await setDefault(template);
    list.markDefault(template);
  });
  // Unlike choose, this sends the request for a template in use as well, then flips the local
  // flag: in use becomes 0, otherwise 1.
  const switchGuided = useSubmit(async (template: NoticeTemplate) => {
    await setDefault(template);
    setGuided({ ...template, isDefault: isInUse(template) ? 1 : 0 });
    Toast.showShortBottom('设置成功~');
  });

  return (
    <TemplateListPage
      title={title || (isArrival ? '到站短信模板' : '催提短信模板')}
      tempType="sms"
      templateSince={isArrival ? templateKind.arrival : templateKind.retention}
      list={list}
      canAdd={isCustom}
      isOwn={() => isCustom}
      choose={choose}
      tabs={<PageTabs tabs={tabs} selected={tab} onPress={onTab} />}
    >
      {hasGuided && guided && <GuidedBlock template={guided} onSwitch={() => switchGuided(guided)} />}
    </TemplateListPage>
  );
}
