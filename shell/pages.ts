/*
 * Joins the page loaders of the features into one object keyed by route name, and makes its type
 * known to the navigation module, so that targets can be checked at compile time. The route table
 * looks up a loader here for every described name and wraps it in lazy, which calls it when the
 * page is first rendered. A description without a page therefore fails to compile.
 */
import type { PageLoader } from '@/app/navigation/targets';
import { accounts } from '@/business/page/accounts/routes';
import { accountSecurity } from '@/business/page/accountSecurity/routes';
import { adIncome } from '@/business/page/adIncome/routes';
import { arrived } from '@/business/page/arrived/routes';
import { batches } from '@/business/page/batches/routes';
import { cooperation } from '@/business/page/cooperation/routes';
import { coupons } from '@/business/page/coupons/routes';
import { customer } from '@/business/page/customer/routes';
import { discover } from '@/business/page/discover/routes';
import { feedback } from '@/business/page/feedback/routes';
import { funds } from '@/business/page/funds/routes';
import { inbound } from '@/business/page/inbound/routes';
import { inboundSettings } from '@/business/page/inboundSettings/routes';
import { intercepts } from '@/business/page/intercepts/routes';
import { labels } from '@/business/page/labels/routes';
import { map } from '@/business/page/map/routes';
import { menu } from '@/business/page/menu/routes';
import { moveParcel } from '@/business/page/moveParcel/routes';
import { noticeSetting } from '@/business/page/noticeSetting/routes';
import { parcelDetail } from '@/business/page/parcelDetail/routes';
import { parcels } from '@/business/page/parcels/routes';
import { parcelStatistics } from '@/business/page/parcelStatistics/routes';
import { photoOut } from '@/business/page/photoOut/routes';
import { pickUp } from '@/business/page/pickUp/routes';
import { printing } from '@/business/page/printing/routes';
import { queue } from '@/business/page/queue/routes';
import { registration } from '@/business/page/registration/routes';
import { runtime } from '@/business/page/runtime/routes';
import { sending } from '@/business/page/sending/routes';
import { settingsHub } from '@/business/page/settingsHub/routes';
import { shared } from '@/business/page/shared/routes';
import { shelves } from '@/business/page/shelves/routes';
import { shop } from '@/business/page/shop/routes';
import { signing } from '@/business/page/signing/routes';
import { stockCheck } from '@/business/page/stockCheck/routes';
import { team } from '@/business/page/team/routes';
import type { routeDescriptions } from './routeDescriptions';

/** The pages of all features: one for every route. */
export const pages = {
  // The one loader written out here, as its screen lies beside this module. If two features used
  // the same route name, the later spread would replace the earlier loader.
  HomePage: () => import('./HomeScreen'),
  ...accounts,
  ...accountSecurity,
  ...adIncome,
  ...arrived,
  ...batches,
  ...cooperation,
  ...coupons,
  ...customer,
  ...discover,
  ...feedback,
  ...funds,
  ...inbound,
  ...inboundSettings,
  ...intercepts,
  ...labels,
  ...map,
  ...menu,
  ...moveParcel,
  ...noticeSetting,
  ...parcelDetail,
  ...parcels,
  ...parcelStatistics,
  ...photoOut,
  ...pickUp,
  ...printing,
  ...queue,
  ...registration,
  ...runtime,
  ...sending,
  ...settingsHub,
  ...shared,
  ...shelves,
  ...shop,
  ...signing,
  ...stockCheck,
  ...team,
} satisfies Record<keyof typeof routeDescriptions, PageLoader>;

/**
 * Adds to an interface of the navigation module, so that module needs no import of the business
 * pages. Only types are declared here, and nothing of it remains at run time.
 */
declare module '@/app/navigation/targets' {
  interface Register {
    /**
     * A name counts as a route once it has a description; the route table takes its names from the
     * same place.
     */
    names: keyof typeof routeDescriptions;
    /**
     * Keeps the type of each single loader. That works because pages is checked with satisfies; an
     * annotation as a Record would widen every entry to PageLoader.
     */
    pages: typeof pages;
  }
}
