import { formatArray } from '@/app/format/json';
import { hostURL } from '@/app/request/hosts';
import type { FunctionEntry, FunctionGroup } from '@/business/domain/setting/configApi';
import { appNameAlias } from '@/common/base/edition';

/** These two have entries of their own elsewhere. */
const leftOut = ['物料商城', `${appNameAlias}学堂`];

export const listedEntries = ({ subList }: FunctionGroup) =>
  formatArray(subList).filter(({ functionName }) => !leftOut.includes(functionName));

const paymentPage = 'index.php?m=Home&c=Static&a=payment';

/** The number 2 as `type` marks an entry that does nothing. */
type Entry = Partial<Omit<FunctionEntry, 'type'>> & { type?: string | number };

type Destination =
  { page: 'LearnPage' } | { page: 'SmsRechargePage' | 'WebviewHelper'; url: string } | { appId: string; url: string };

/** Where a press on an entry leads; the first rule that fits decides. */
export function destinationOf({ functionUrl: url = '', type, appid }: Entry): Destination | undefined {
  if (url === 'DiscoverViewController') return { page: 'LearnPage' };
  if (url.includes(paymentPage)) return { page: 'SmsRechargePage', url: hostURL('h5', `/${paymentPage}`) };
  if (!url || type === 2) return undefined;
  return appid ? { appId: appid, url } : { page: 'WebviewHelper', url };
}
