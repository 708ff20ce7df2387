/*
 * Shows the server's paySuccess page for the given user. Both going back and a link to the login
 * hook return to LoginPage.
 */
import { useLoad } from '@/app/hooks/useLoad';
import { useNavigation } from '@/app/navigation/hooks';
import { AppWebView } from '@/common/components/media/AppWebView';
import type { Id } from '@/business/domain/types/ids';
import { isLoginHook, registerAddress } from './registerLinks';

/** The server tells whether the registration fee has arrived. */
export default function PaySuccessPage({ userId }: { userId?: Id }) {
  const { popTo } = useNavigation();
  const { data: uri } = useLoad(() => registerAddress('paySuccess', userId));
  const backToLogin = () => void popTo({ page: 'LoginPage' });
  const onShouldStartLoadWithRequest = ({ url }: { url: string }) => {
    if (isLoginHook(url)) backToLogin();
    // The hook address is a signal to the app and not a page to show, so the web view is told not
    // to load it.
    return !isLoginHook(url);
  };
  return <AppWebView source={{ uri }} onBackPress={backToLogin} webViewProps={{ onShouldStartLoadWithRequest }} />;
}
