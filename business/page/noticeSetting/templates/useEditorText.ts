import { useRef } from 'react';
import { formatObject, safeParseJSON } from '@/app/format/json';
import { useDeviceEvent } from '@/app/navigation/usePageEvent';
import { SmstemplateViewManager } from '@/native/modules';
import { isIos } from '@/native/platform';
import { useTimeout } from '@/app/hooks/useTimeout';

const startDelay = 500;

/** Returns the reader of the native editor's text. Android reports each change; iOS is started and asked by calls, and may return none. */
export function useEditorText(options: { templateContent: string }) {
  const reported = useRef(options.templateContent);
  useDeviceEvent('sms_edit_content', payload => {
    const { content } = formatObject(safeParseJSON<{ content?: unknown }>(payload));
    if (typeof content === 'string') reported.current = content;
  });

  useTimeout(() => SmstemplateViewManager.initSmsTempView(options), startDelay, isIos());

  return async () => (isIos() ? (await SmstemplateViewManager.getContent({}))?.content : reported.current);
}
