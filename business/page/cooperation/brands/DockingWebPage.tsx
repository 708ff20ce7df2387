import { AppWebView, type AppWebViewProps } from '@/common/components/media/AppWebView';

interface Props extends Pick<AppWebViewProps, 'onBackPress'> {
  uri: string;
  /** The web page has done its work. */
  onDone: () => void;
}

const sentinel = 'http://gobackandrefresh/';

/** A docking page of the server, which tells of its end by loading an address that doesn't exist. */
export function DockingWebPage({ uri, onDone, onBackPress }: Props) {
  const onShouldStartLoadWithRequest = ({ url }: { url: string }) => {
    if (!url.startsWith(sentinel)) return true;
    onDone();
    return false;
  };
  return <AppWebView source={{ uri }} webViewProps={{ onShouldStartLoadWithRequest }} onBackPress={onBackPress} />;
}
