/*
 * Shows the checkout in a web view and, four seconds after mounting, asks whether the fee was
 * paid. Yes opens PaySuccessPage; no closes this page, just as going back does.
 */
import { useAfterMount } from '@/app/hooks/useTimeout';
import { useNavigation } from '@/app/navigation/hooks';
import { useClosePage } from '@/app/navigation/useClosePage';
import { AppWebView } from '@/common/components/media/AppWebView';
import { askWhetherPaid, checkoutSource } from '@/business/components/payment/checkoutLinks';

/**
 * Milliseconds, counted from the page's mounting and not from the payment.
 */
const timeToPay = 4000;

/** WeChat Pay's checkout for the registration fee. */
export default function PayResultPage({ uri }: { uri: string; headers?: Record<string, string> }) {
  const { pushTo } = useNavigation();
  const close = useClosePage();
  useAfterMount(() => askWhetherPaid({ onNo: close, onYes: () => pushTo({ page: 'PaySuccessPage' }) }), timeToPay);
  return <AppWebView source={checkoutSource(uri)} onBackPress={close} />;
}
