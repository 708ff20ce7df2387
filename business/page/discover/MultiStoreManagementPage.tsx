/*
 * Shows the web address from the settings under a fixed title.
 */
import { AppWebView } from '@/common/components/media/AppWebView';
import { settings } from '@/settings';

/** Unfinished: nothing opens it yet. */
export default function MultiStoreManagementPage() {
  return <AppWebView title="多店管理" source={{ uri: settings.multiStoreAddress }} />;
}
