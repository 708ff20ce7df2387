import { useState } from 'react';
import { useLoad } from '@/app/hooks/useLoad';
import { useTimeout } from '@/app/hooks/useTimeout';
import { Toast } from '@/common/base/toast';
import type { NoticeTemplate } from '@/business/domain/types/template';
import { isInUse } from './TemplateRow';

const pullDelay = 1000;

/** A list of templates, read each time its page is on top, and a moment after a pull. */
export function useTemplates(load: () => Promise<NoticeTemplate[]>) {
  const [isRefreshing, setRefreshing] = useState(false);
  const [pulls, setPulls] = useState(0);
  useTimeout(() => setPulls(count => count + 1), pullDelay, isRefreshing);

  const { data: templates = [], setData } = useLoad(
    async () => {
      const loaded = await load();
      setRefreshing(false);
      return loaded;
    },
    { key: pulls, onEachAppear: true },
  );

  /** After the server has taken the choice. */
  function markDefault(chosen: NoticeTemplate) {
    if (isInUse(chosen)) return;
    setData((shown = []) => shown.map(one => ({ ...one, isDefault: one.templateId === chosen.templateId ? 0 : 1 })));
    Toast.showShortBottom('设置成功~');
  }

  return { templates, isRefreshing, refresh: () => setRefreshing(true), markDefault };
}
