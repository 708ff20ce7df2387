import { accounts } from '@/station/topics/accounts/topic';
import { adIncome } from '@/station/topics/adIncome/topic';
import { brands } from '@/station/topics/brands/topic';
import { coDistribution } from '@/station/topics/coDistribution/topic';
import { contacts } from '@/station/topics/contacts/topic';
import { coupons } from '@/station/topics/coupons/topic';
import { couriers } from '@/station/topics/couriers/topic';
import { feedback } from '@/station/topics/feedback/topic';
import { help } from '@/station/topics/help/topic';
import { home } from '@/station/topics/home/topic';
import { intercepts } from '@/station/topics/intercepts/topic';
import { learning } from '@/station/topics/learning/topic';
import { map } from '@/station/topics/map/topic';
import { money } from '@/station/topics/money/topic';
import { notices } from '@/station/topics/notices/topic';
import { outsideLogins } from '@/station/topics/outsideLogins/topic';
import { parcels } from '@/station/topics/parcels/topic';
import { payments } from '@/station/topics/payments/topic';
import { pickQueue } from '@/station/topics/pickQueue/topic';
import { pictures } from '@/station/topics/pictures/topic';
import { practice } from '@/station/topics/practice/topic';
import { printing } from '@/station/topics/printing/topic';
import { registration } from '@/station/topics/registration/topic';
import { sending } from '@/station/topics/sending/topic';
import { settings } from '@/station/topics/settings/topic';
import { shelves } from '@/station/topics/shelves/topic';
import { shop } from '@/station/topics/shop/topic';
import { signing } from '@/station/topics/signing/topic';
import { statistics } from '@/station/topics/statistics/topic';
import { stockCheck } from '@/station/topics/stockCheck/topic';
import { team } from '@/station/topics/team/topic';

/** By their folders' names. Seeds, reactions, function-list entries and console tabs follow this order. */
export const topics = {
  accounts,
  registration,
  team,
  outsideLogins,
  money,
  payments,
  settings,
  shelves,
  brands,
  couriers,
  coDistribution,
  contacts,
  notices,
  parcels,
  intercepts,
  pickQueue,
  signing,
  statistics,
  stockCheck,
  pictures,
  printing,
  sending,
  coupons,
  shop,
  map,
  adIncome,
  learning,
  help,
  feedback,
  home,
  practice,
};
