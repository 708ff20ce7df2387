/** While a phone shows a modal layer, the back key goes to that layer, which calls what it gets from here. */
export function useModalBack(_visible: boolean, onBack?: (() => void) | null) {
  return () => onBack?.();
}
