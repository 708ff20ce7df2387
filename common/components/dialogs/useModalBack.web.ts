import { useEffect, useEffectEvent } from 'react';
import { onLayerBackKey } from '@/native/backKey';

/** In a browser the layer listens for the back key itself, and so keeps it from the page below. */
export function useModalBack(visible: boolean, onBack?: (() => void) | null) {
  const back = useEffectEvent(() => onBack?.());
  useEffect(() => {
    if (!visible) return;
    return onLayerBackKey(() => {
      back();
      return true;
    });
  }, [visible]);
  return () => {};
}
