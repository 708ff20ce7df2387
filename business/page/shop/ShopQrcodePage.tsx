/*
 * Shows two QR cards under a pair of tabs, and a drop menu that shares the card, saves it or opens
 * a web page. The tab number decides which code is drawn, which text surrounds it and which app's
 * title and link go out when sharing. The shop's code comes from a request for the station, while
 * the other is built on the spot from the station id. Saving and sharing both take the card
 * through the same ref, so they work on whichever tab is showing. The menu is driven through its
 * handle, and presses on the page around it close it.
 */
import { useRef, useState } from 'react';
import { Pressable, ScrollView, StyleSheet, Text, View } from 'react-native';
import { useAsk } from '@/app/hooks/useAsk';
import { useLoad } from '@/app/hooks/useLoad';
import { useSubmit } from '@/app/hooks/useSubmit';
import { useNavigation } from '@/app/navigation/hooks';
import { hostURL } from '@/app/request/hosts';
import { useAppSelector, useStationId } from '@/app/store/hooks';
import { saveCard, shareCard } from '@/business/components/qrCard/cardPicture';
import { QrCard } from '@/business/components/qrCard/QrCard';
import { getShopQrcodeAction } from '@/business/domain/recipient/recipientApi';
import { getMySendLink } from '@/business/domain/shareLinks';
import { getH5Url } from '@/business/domain/webAddresses';
import { appNameAlias } from '@/common/base/edition';
import { appNameTitle, StateColors, ThemeColors } from '@/common/base/theme';
import { PictureShareSheet } from '@/common/components/dialogs/ShareModal';
import { Page } from '@/common/components/page/Page';
import { WhiteTabs } from '@/common/components/page/WhiteTabs';
import { AnimatedDropMenu, type AnimatedDropMenuHandle } from '@/common/components/pickers/AnimatedDropMenu';
import { settings } from '@/settings';
import { IconButton } from '@/common/components/inputs/IconButton';
import { sharedApp } from './sharedApps';

/**
 * The position is the tab number that the page compares with 0 and hands to sharedApp, so the
 * order here must match the order there.
 */
const tabs = ['店铺码', '合作码'];
/**
 * The const assertion keeps each type as a literal, which lets the compiler check the comparisons
 * in choose.
 */
const menuEntries = [
  { title: '分享二维码', type: 'share' },
  { title: '下载二维码', type: 'download' },
  { title: '微信关注记录', type: 'weixin' },
] as const;

/** The codes by which customers follow the shop and couriers ask to work with it. */
export default function ShopQrcodePage() {
  // One id serves as the stationId of the code request and as the userId of the signed web
  // addresses and of the couriers' code.
  const userId = useStationId();
  const userPhone = useAppSelector(({ user }) => user.userInfo.userPhone);
  const ask = useAsk();
  const { pushTo } = useNavigation();
  // An empty answer becomes an empty object, so that a finished request can be told from one that
  // is still under way.
  const { data: reply } = useLoad(async () => (await ask(getShopQrcodeAction, { stationId: userId })) ?? {});
  const card = useRef<View>(null);
  const menu = useRef<AnimatedDropMenuHandle>(null);
  // Stays undefined until a tab is pressed. The difference from 0 matters for shopCode below,
  // although both show the first tab.
  const [chosenTab, setChosenTab] = useState<number>();
  // Mirrors what the menu's handle was last told, so that the dots button can toggle. Change it
  // through showMenu only, or the two drift apart.
  const [isMenuOpen, setMenuOpen] = useState(false);
  const [isSharing, setSharing] = useState(false);

  const tab = chosenTab ?? 0;
  const isShopCode = tab === 0;
  // Until the answer arrives and while no tab has been pressed, the card holds the value '1'.
  // After that it holds the shop's own address, or the official account's link if that address is
  // missing or empty. Pressing a tab before the answer arrives also brings up the official link,
  // which gives way to the shop's address once that is loaded.
  const shopCode = !reply && chosenTab === undefined ? '1' : reply?.qrCodeUrl || settings.officialAccountLink;

  // Sets the state and moves the menu in one step. The optional calls let it run while the menu
  // isn't mounted.
  const showMenu = (isOpen: boolean) => {
    setMenuOpen(isOpen);
    if (isOpen) menu.current?.showMenu();
    else menu.current?.hiddenMenu();
  };
  // The address is completed with the user's id first, and the page is pushed only when that has
  // finished.
  const openSigned = async (url: string) =>
    pushTo({ page: 'WebviewHelper', params: { uri: await getH5Url({ url, userId }) } });
  // The ref is read at the moment of saving, so the picture is of the card as it then stands.
  const download = useSubmit(() => saveCard(card.current));
  // At most one of the three conditions holds for an entry, and the menu closes after any of them.
  // Sharing only opens the sheet here; the picture goes out from share, once a target is chosen
  // there.
  const choose = ({ type }: (typeof menuEntries)[number]) => {
    if (type === 'share') setSharing(true);
    if (type === 'download') download();
    if (type === 'weixin') void openSigned(hostURL('h5', '/h5/wechatAttentionRecord.html'));
    showMenu(false);
  };
  // The link is awaited before the card is handed over. The title follows the tab too: on the
  // second it is the couriers' app name with "APP" after it.
  const share = async (platformType: 1 | 2) => {
    const { shareTitle: title, getShareLink } = sharedApp(tab);
    await shareCard(card.current, await getShareLink(), platformType, { title });
  };

  return (
    <Page title="二维码" ground="white" hasBottomInset onPress={() => showMenu(false)}>
      <WhiteTabs
        titles={tabs}
        selected={tab}
        onSelect={index => {
          // The menu is closed first, as it would otherwise stay open over the other tab's card.
          showMenu(false);
          setChosenTab(index);
        }}
      />
      <ScrollView contentContainerStyle={styles.grow}>
        <Pressable style={styles.panel} accessible={false} focusable={false} onPress={() => showMenu(false)}>
          <View style={styles.head}>
            <Text style={styles.heading}>{tabs[tab]}</Text>
            <IconButton name="dots" style={styles.dots} onPress={() => showMenu(!isMenuOpen)} label="更多操作" />
          </View>
          <QrCard
            ref={card}
            value={isShopCode ? shopCode : getMySendLink(userId)}
            caption="微信【扫一扫】"
            footer={`联系电话:${String(userPhone ?? '')}`}
            logoSize={{ width: isShopCode ? 114 : 200, height: 40 }}
          >
            {isShopCode && (
              <View style={styles.invitation}>
                <Text style={styles.heading}>{`关注${appNameTitle()}公众号`}</Text>
                <Text style={styles.text}>寄件、取件、查件超方便</Text>
              </View>
            )}
          </QrCard>
          <View style={styles.below}>
            {isShopCode ? (
              <Text
                style={styles.link}
                accessibilityRole="link"
                onPress={() => void openSigned(hostURL('newH5', '/SaveMoney/index.html'))}
              >
                二维码省钱赚钱小妙招
              </Text>
            ) : (
              <>
                <Text style={styles.heading}>使用方法</Text>
                <Text
                  style={styles.text}
                >{`${appNameAlias}快递员APP或${appNameAlias}快递员小程序-门店合作，扫描`}</Text>
                <Text style={styles.text}>二维码即可与门店快速合作</Text>
              </>
            )}
          </View>
          <AnimatedDropMenu ref={menu} menuSelect={menuEntries} itemPress={choose} animateStyle={styles.menu} />
        </Pressable>
      </ScrollView>
      <PictureShareSheet
        visible={isSharing}
        onClose={() => setSharing(false)}
        onChoose={target => void share(target)}
      />
    </Page>
  );
}

const styles = StyleSheet.create({
  grow: { flexGrow: 1 },
  panel: { flexGrow: 1, cursor: 'auto' },
  head: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', paddingLeft: 15 },
  heading: { fontSize: 16, lineHeight: 22, fontWeight: '700', color: ThemeColors.titleColor },
  dots: { width: 54, height: 49 },
  menu: { top: 44, right: 10 },
  invitation: { alignItems: 'center', gap: 3, paddingBottom: 15 },
  text: { fontSize: 13, lineHeight: 20, textAlign: 'center', color: ThemeColors.contentColor },
  below: { alignItems: 'center', gap: 3, paddingHorizontal: 10, paddingVertical: 20 },
  link: { padding: 11, fontSize: 15, lineHeight: 22, color: StateColors.information.text },
});
