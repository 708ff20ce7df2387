import { useRef } from 'react';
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
