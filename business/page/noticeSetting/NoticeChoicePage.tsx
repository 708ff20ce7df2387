/*
 * Joins a list of choices to one field of the notice settings in the store. The caller supplies
 * the choices and the request that saves a code, so pages for different fields can share the rest.
 */
import { useAsk, type Ask } from '@/app/hooks/useAsk';
import { useSubmit } from '@/app/hooks/useSubmit';
import { useClosePage } from '@/app/navigation/useClosePage';
import { useAppSelector, useStationId } from '@/app/store/hooks';
import { ChoicePage, type Choice } from '@/common/components/page/ChoicePage';
import type { Id } from '@/business/domain/types/ids';

interface NoticeChoicePageProps {
  title: string;
  field: 'outParcelNotice' | 'intelligentVoiceWay' | 'openIntelligentVoice';
  choices: Record<string, Choice>;
  save: (ask: Ask, userId: Id, code: string) => Promise<unknown>;
}

/** One field of the notice settings; the page closes when the server has taken the choice. */
export function NoticeChoicePage({ field, save, ...page }: NoticeChoicePageProps) {
  const chosen = useAppSelector(({ setting }) => setting.noticeSetData[field]);
  const userId = useStationId();
  const ask = useAsk();
  const close = useClosePage();
  const choose = useSubmit(async (code: string) => {
    // If save rejects, close isn't reached and the page stays open for another try.
    await save(ask, userId, code);
    close();
    return 'done';
  });
  // The codes are strings, so the stored value is made one before they are compared.
  return <ChoicePage {...page} isChosen={code => code === String(chosen)} choose={choose} />;
}
