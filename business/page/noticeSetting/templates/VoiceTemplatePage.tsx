/*
 * Lists the station's voice templates and lets one be made the default. useTemplates holds the
 * list and its refreshing, TemplateListPage draws it, and this page adds the choosing and the rule
 * for which templates are the station's own.
 */
import { useAsk } from '@/app/hooks/useAsk';
import { useSubmit } from '@/app/hooks/useSubmit';
import { usePageFocus } from '@/app/navigation/hooks';
import { useActions, useStationId } from '@/app/store/hooks';
import { refreshVoiceWayAction } from '@/business/domain/setting/settingLoaders';
import { defaultSmsTemplateAction, querySmsTemplateListAction } from '@/business/domain/template/templateApi';
import type { NoticeTemplate } from '@/business/domain/types/template';
import { TemplateListPage } from './TemplateListPage';
import { isFromPlatform } from './TemplateRow';
import { useTemplates } from './useTemplates';

export default function VoiceTemplatePage({ templateSince }: { templateSince: string; title?: string }) {
  const userId = useStationId();
  const ask = useAsk();
  const list = useTemplates(() =>
    ask(querySmsTemplateListAction, { templateCreateUser: String(userId), templateSince: String(templateSince) }),
  );

  // The voice way follows the default template, and its own page loads nothing.
  const actions = useActions({ refreshVoiceWayAction });
  const refreshVoiceWay = () => void actions.refreshVoiceWayAction({ userId });
  usePageFocus({ componentWillAppear: refreshVoiceWay });

  // The order matters: if the request throws, the list keeps its old default and the voice way
  // isn't read again. Choosing the template already in use still sends the request, but
  // markDefault then changes nothing and shows no toast.
  const choose = useSubmit(async (template: NoticeTemplate) => {
    await ask(defaultSmsTemplateAction, { templateId: template.templateId ?? '', templateSince, userId });
    list.markDefault(template);
    refreshVoiceWay();
  });
  return (
    <TemplateListPage
      title="语音模板"
      tempType="voice"
      templateSince={templateSince}
      list={list}
      canAdd
      isOwn={template => !isFromPlatform(template, 'voice')}
      choose={choose}
    />
  );
}
