import { useRef } from 'react';
import { formatObject, parseJson } from '@/app/format/json';
import { useNavigation, usePageFocus } from '@/app/navigation/hooks';
import type { Target } from '@/app/navigation/targets';

/** Opens a page after a wait, unless the user has left this one meanwhile: no overlay keeps them on it. */
export function usePushFromHere() {
  const { pushTo } = useNavigation();
  const isOnTop = useRef(false);
  usePageFocus({
    componentWillAppear: () => void (isOnTop.current = true),
    componentWillDisappear: () => void (isOnTop.current = false),
  });
  return (target: Target) => isOnTop.current && pushTo(target);
}

/** One text of a scan's event; empty when it has none. */
export function scanField(message: string, name: 'code' | 'barcode' | 'type') {
  const value = formatObject(parseJson(message) as Record<string, unknown>)[name];
  return typeof value === 'string' ? value.trim() : '';
}
