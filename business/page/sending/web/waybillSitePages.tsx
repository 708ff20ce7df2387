/*
 * Leads through a web site's set-up as a chain of app pages, each with its own web view. One
 * component does the work for a table of steps: it opens its address and watches each load that
 * the web view asks about. A load that matches the step's prefix is stopped here, and its address
 * is handed to the next page, which opens with it. The exported pages only bind a step to an
 * address.
 */
import { useRef, type ReactNode } from 'react';
import { useNavigation } from '@/app/navigation/hooks';
import { useStationId } from '@/app/store/hooks';
import type { Id } from '@/business/domain/types/ids';
import { AppWebView } from '@/common/components/media/AppWebView';
import { NavRightButton } from '@/common/components/page/NavBar';
import { Page } from '@/common/components/page/Page';
import type { WebViewHandle } from '@/native/webViewTypes';
import { settings } from '@/settings';
import { orderPriceAddress, pricePageQuery } from '../orderActions';
import { leadsOn } from './interception';

/**
 * One link of the chain. A step without a next page lets every address load in place.
 */
interface Step {
  title: string;
  /** An address that begins with the prefix opens the next page. */
  next?: {
    prefix: keyof typeof settings.pinduoduo;
    page: 'PingDuoDuoWebview' | 'PinDuoDuoLogin' | 'PinDuoDuoShopLogin';
  };
  /** Of the site's pages, which are made for a computer. */
  scale?: number;
  /** The bar's arrow goes back in the web page first. */
  followsHistory?: boolean;
}

/**
 * The chain runs from sources to authorisation, siteLogin and shopLogin. The first two watch for
 * the same prefix, so authorisation is opened with an address that matches its own rule; it loads
 * only because leadsOn exempts the address a page was opened with.
 */
const steps = {
  sources: { title: '单号源设置', next: { prefix: 'waybillSite', page: 'PingDuoDuoWebview' }, followsHistory: true },
  authorisation: { title: '拼多多授权', next: { prefix: 'waybillSite', page: 'PinDuoDuoLogin' }, scale: 0.5 },
  siteLogin: { title: '登录电子面单', next: { prefix: 'merchantLogin', page: 'PinDuoDuoShopLogin' }, scale: 0.3 },
  shopLogin: { title: '店铺登录' },
} satisfies Record<string, Step>;

/**
 * The lowest and highest scale are the same number, which pins the zoom: a step with 0.3 can't be
 * pinched to another size.
 */
const viewportScript = (scale: number) => `(function () {
  var meta = document.createElement('meta');
  meta.name = 'viewport';
  meta.content = 'width=device-width, initial-scale=0.5, maximum-scale=${scale},minimum-scale=${scale}, user-scalable=0';
  document.head.appendChild(meta);
})();`;

function StepPage({
  step: { title, next, scale, followsHistory },
  url,
  right,
}: {
  step: Step;
  url: string;
  right?: ReactNode;
}) {
  const { pushTo, popTo } = useNavigation();
  const webView = useRef<WebViewHandle>(null);
  // A ref, as the value is read only when the arrow is pressed and needs no new render.
  const canGoBack = useRef(false);

  // Answers whether the web view may load an address. False cancels the load here, so this page
  // stays where it was beneath the one that is pushed.
  const mayLoad = ({ url: address }: { url: string }) => {
    if (!next || !leadsOn(address, url, settings.pinduoduo[next.prefix])) return true;
    void pushTo({ page: next.page, params: { url: address } });
    return false;
  };
  const goBack = () => {
    if (followsHistory && canGoBack.current) webView.current?.goBack();
    else void popTo();
    // Cleared until the web view reports its state again. A second press before that report leaves
    // the page, rather than asking for another step back.
    canGoBack.current = false;
  };
  return (
    <Page title={title} right={right} onBackPressed={goBack}>
      <AppWebView
        hideNav
        source={{ uri: url }}
        getRef={webView}
        webViewProps={{
          injectedJavaScript: scale ? viewportScript(scale) : undefined,
          onShouldStartLoadWithRequest: mayLoad,
          onNavigationStateChange: state => {
            canGoBack.current = state.canGoBack;
          },
        }}
      />
    </Page>
  );
}

export function PriceSetPage({ uri }: { uri: string; userId?: Id; appType?: string; appTime?: number }) {
  const userId = useStationId();
  const { pushTo } = useNavigation();
  // The address is made first and the page pushed after, so the help doesn't open without one.
  const openHelp = async () =>
    pushTo({
      page: 'WebviewHelper',
      params: { uri: await orderPriceAddress(userId, pricePageQuery(userId), '#/help') },
    });
  return (
    <StepPage step={steps.sources} url={uri} right={<NavRightButton title="帮助" onPress={() => void openHelp()} />} />
  );
}

export const PingDuoDuoWebview = ({ url }: { url: string }) => <StepPage step={steps.authorisation} url={url} />;
export const PinDuoDuoLogin = ({ url }: { url: string }) => <StepPage step={steps.siteLogin} url={url} />;
export const PinDuoDuoShopLogin = ({ url }: { url: string }) => <StepPage step={steps.shopLogin} url={url} />;
