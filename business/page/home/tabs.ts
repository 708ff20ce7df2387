import type { ComponentType } from 'react';

/** What other features show in the home screen; each loads when its tab is first chosen. */
export type TabContents = Record<'ParcelView' | 'DataTabView' | 'MeView', ComponentType>;

export const selectTab = (payload: number) => ({ type: 'homePage/selectTab', payload });

/** What the parcel tab shows first: 0 waiting, 1 handed out, 2 problem parcels. */
export type ParcelFilter = 0 | 1 | 2;
