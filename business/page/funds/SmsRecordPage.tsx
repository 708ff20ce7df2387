/*
 * Shows one of two record lists as a web page whose address is fetched for the user. A tap changes
 * both the selected tab and a counter; the counter is the key of the load and, by way of the
 * loaded result, of the web view.
 */
import { useState } from 'react';
import { useLoad } from '@/app/hooks/useLoad';
import { useStationId } from '@/app/store/hooks';
import { AppWebView } from '@/common/components/media/AppWebView';
import { Page } from '@/common/components/page/Page';
import { PageTabs } from '@/common/components/page/PageTabs';
import { getH5Url, staticPage } from '@/business/domain/webAddresses';

const tabs = [
  { title: '充值记录', type: 'smsRechargeLog' },
  { title: '消费记录', type: 'smsConsumeLog' },
];

/** What came into the accounts that pay for SMS, and what left them. Every tap on a tab loads it anew. */
export default function SmsRecordPage() {
  const userId = useStationId();
  const [{ selected, taps }, setChoice] = useState({ selected: 0, taps: 0 });
  // `taps` travels with the address, so that the web view's key changes together with it. A second
  // tap on the same tab still raises the count, say from 1 to 2, and so gives a new key.
  const sign = async () => ({ taps, uri: await getH5Url({ url: staticPage(tabs[selected]!.type), userId }) });
  const { data: shown } = useLoad(sign, { key: taps });
  return (
    <Page title="资金明细">
      <PageTabs tabs={tabs} selected={selected} onPress={index => setChoice({ selected: index, taps: taps + 1 })} />
      <AppWebView key={shown?.taps} hideNav source={{ uri: shown?.uri }} />
    </Page>
  );
}
