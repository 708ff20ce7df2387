/*
 * Gives the home page the views of its tabs, each loaded only when it is first rendered.
 */
import { lazy } from 'react';
import HomePage from '@/business/page/home/HomePage';
import type { TabContents } from '@/business/page/home/tabs';

/**
 * Made once, outside the component: a new `lazy` at each render would remount the tab.
 */
const contents: TabContents = {
  ParcelView: lazy(() => import('@/business/page/parcels/ParcelView')),
  DataTabView: lazy(() => import('@/business/page/data/DataTabView')),
  MeView: lazy(() => import('@/business/page/me/MeView')),
};

export default function HomeScreen() {
  return <HomePage contents={contents} />;
}
