/*
 * Draws a tab as a header card above groups of setting rows, with a dialog for the web address and
 * a share dialog beside them. The rows come from useMeMenu and the amounts from useAmounts, both
 * fed with the stored user id. What a row does and which tag it bears are decided here by its
 * title, so a title changed in the menu must be changed in the tables below too. A row's page is
 * used only when its title has no press of its own.
 */
import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { useGate } from '@/app/hooks/useGate';
import { useSubmit } from '@/app/hooks/useSubmit';
import { targetOf, type Target, type TargetArgs } from '@/app/navigation/targets';
import { ensurePermissions } from '@/app/device/permissions';
import { fullYuan } from '@/app/format/money';
import { useNavigation } from '@/app/navigation/hooks';
import { apiDeps } from '@/app/request/apiDeps';
import { useAppSelector } from '@/app/store/hooks';
import { navBarStyle } from '@/common/base/screen';
import { ThemeColors } from '@/common/base/theme';
import { Toast } from '@/common/base/toast';
import { AlertDialog } from '@/common/components/dialogs/CommonDialog';
import { Icon } from '@/common/components/media/Icon';
import { SettingGroup } from '@/common/components/rows/SettingGroup';
import { copyText } from '@/native/clipboard';
import { settings } from '@/settings';
import { useWebLinks } from '@/business/components/webLinks/useWebLinks';
import { updateApp } from './appVersion';
import { CardGround } from './CardGround';
import { MeHeaderCard } from './MeHeaderCard';
import { adTitle, shopTitle, type MeMenuItem } from './meMenu';
import { Tag } from './Tag';
import { useAmounts } from './useAmounts';
import { useMeMenu } from './useMeMenu';

/** The tab of the station itself: its card, and the ways to everything that is managed. */
export default function MeView() {
  // The two defaults stand in for undefined only; a null in the store would pass through as it is.
  const {
    userId = '',
    stationName,
    userName = '',
    consumeMoney,
    url,
    professional,
  } = useAppSelector(({ user }) => user.userInfo);
  const { pushTo } = useNavigation();
  const { fundMoney, exist } = useAmounts(userId);
  const { userInfoMenu, showAppUpdate } = useMeMenu(userId);
  const { webViewProps, shareModal } = useWebLinks();
  const [isAddressShown, setIsAddressShown] = useState(false);

  const update = useGate(useSubmit(updateApp));
  // Takes the page name and its params as separate arguments, as the header card's onPress does,
  // and drops the promise because nothing here waits for the navigation.
  const goPageByParams = (...target: TargetArgs) => void pushTo(targetOf(...target));
  // Keyed by row title. The rows 版本 and 网页版 carry no page, so without an entry here they would not
  // be pressable at all.
  const presses: Record<string, () => unknown> = {
    网页版: () => setIsAddressShown(true),
    版本: update,
    // The permission is asked before the page opens; a falsy answer ends the press there, and the
    // row's own page isn't tried instead.
    [adTitle]: async () => (await ensurePermissions('Location')) && goPageByParams('AdProfitPage'),
  };
  // The order of the branches matters. 点点赚 has a page too, but its own press must win or the
  // permission would be skipped. 邀请得奖励 goes the second way, its uri joined by webViewProps, which
  // the menu can't supply because it comes from a hook. 设置 goes the last way with its params
  // untouched.
  const press = (item: MeMenuItem) => {
    const ownPress = presses[item.title];
    if (ownPress) void ownPress();
    else if (item.page === 'WebviewHelper') goPageByParams(item.page, { ...item.params, webViewProps });
    else if (item.page) void pushTo({ page: item.page, params: item.params } as Target);
  };
  const copyAddress = () => {
    copyText(settings.webEdition);
    Toast.showShortBottom('复制成功~');
    setIsAddressShown(false);
  };

  // A false or missing entry draws no tag. The two plain strings show whenever their row is in the
  // menu, while 版本 and 关于 wait for loaded data.
  const tags: Record<string, string | false> = {
    版本: showAppUpdate && '点击更新',
    [adTitle]: '免费领短信',
    [shopTitle]: '新品优惠',
    关于: exist && '您有新的回复',
  };
  // A row can be pressed when it has a page or an entry in presses; 设备类型 has neither and gets a
  // null right side instead. The group's index serves as key because the groups never change
  // places.
  return (
    <View style={styles.page}>
      <CardGround />
      <ScrollView contentContainerStyle={styles.content}>
        <MeHeaderCard
          url={url}
          stationName={stationName}
          userName={apiDeps.subName ? `${userName}-${apiDeps.subName}` : userName}
          fundMoney={fundMoney}
          smsCount={fullYuan(consumeMoney)}
          userId={userId}
          professional={professional}
          onPress={goPageByParams}
        />
        {userInfoMenu.map((items, group) => (
          <View key={group} style={styles.group}>
            <SettingGroup
              hasGap={false}
              rows={items.map(item => ({
                leftEl: (
                  <Icon
                    name={item.imageUrl}
                    size={20}
                    color={ThemeColors.titleColor}
                    accentColor={ThemeColors.getThemeColor()}
                    style={styles.icon}
                  />
                ),
                title: item.title,
                value: item.content,
                contentEl: tags[item.title] && <Tag text={tags[item.title] || ''} />,
                ...(item.page || item.title in presses ? { onPress: () => press(item) } : { right: null }),
              }))}
            />
          </View>
        ))}
        <AlertDialog
          visible={isAddressShown}
          title="网页版地址"
          content={settings.webEdition}
          onCancel={() => setIsAddressShown(false)}
          button={[{ text: '取消' }, { text: '点击复制网址', onPress: copyAddress, textStyle: styles.copy }]}
        />
        {shareModal}
      </ScrollView>
    </View>
  );
}

/**
 * The top padding is read once, when the module loads. The group clips its content so that the
 * rows follow its round corners.
 */
const styles = StyleSheet.create({
  /** Nothing scrolls under the status bar. */
  page: { flex: 1, paddingTop: navBarStyle().paddingTop, backgroundColor: ThemeColors.defaultBackgroundColor },
  content: { paddingBottom: 20 },
  group: { marginTop: 10, marginHorizontal: 15, borderRadius: 10, overflow: 'hidden' },
  icon: { marginRight: 10 },
  copy: { fontWeight: '700' },
});
