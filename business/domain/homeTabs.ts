import { use, useEffect, useEffectEvent } from 'react';
import { PageContext } from '@/app/navigation/hooks';
import { useAppSelector } from '@/app/store/hooks';

/** The place in the middle only opens inbound and is never selected. */
export const tabPlaces = { home: 0, parcel: 1, inbound: 2, data: 3, me: 4 } as const;

/** Whether a tab of the home screen can be seen: it is chosen, and no page covers the home screen. */
export function useTabShown(tab: keyof typeof tabPlaces) {
  const { isTop } = use(PageContext);
  return useAppSelector(({ homePage }) => homePage.selectedTab === tabPlaces[tab]) && isTop;
}

/** Runs each time the tab comes into view. */
export function useTabAppear(tab: keyof typeof tabPlaces, appear: () => void) {
  const isShown = useTabShown(tab);
  const run = useEffectEvent(appear);
  useEffect(() => {
    if (isShown) run();
  }, [isShown]);
}
