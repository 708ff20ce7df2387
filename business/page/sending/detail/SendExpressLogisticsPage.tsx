import { Page } from '@/common/components/page/Page';

/** Has no content: an order's way shows in a web page. */
export default function SendExpressLogisticsPage() {
  return <Page title="物流" />;
}
