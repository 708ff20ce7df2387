/*
 * Tells a station that it can open express brands for sending, either in a banner above the orders
 * or in place of an empty list. Both views lead to the same web page through `useOpenSources`.
 * Whether the banner shows is kept in storage, which `useBanner` reads and writes.
 */
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { useLoad } from '@/app/hooks/useLoad';
import { useNavigation } from '@/app/navigation/hooks';
import { getDeSerializer, setSerializer } from '@/app/storage/storage';
import { useStationId } from '@/app/store/hooks';
import { IconButton } from '@/common/components/inputs/IconButton';
import { StateColors } from '@/common/base/theme';
import { EmptyDrawing } from '@/common/components/lists/EmptyDrawing';
import { orderPriceAddress } from '../orderActions';
import { ActionButton } from '../parts/buttons';
import { amountColor, look } from '../parts/look';

/**
 * Exported because the order list adds it to the height of its filter panel; the banner's style
 * uses the same value, so the two stay in step.
 */
export const bannerHeight = 36;
/**
 * The `userId` is a constant, so the entry is not tied to the current station.
 */
const bannerKey = { userId: '222', key: 'isNoticeSend' };

/** Once closed, the banner stays away on this device. */
export function useBanner() {
  // Nothing stored counts as 'yes'. Until storage has answered the value is `false`, so a banner
  // closed earlier does not flash up first.
  const { data: isNoticeSend = false, setData } = useLoad(
    async () => ((await getDeSerializer<string>(bannerKey)) || 'yes') === 'yes',
    { onEachAppear: true },
  );
  const closeBanner = () => {
    // Hides the banner at once, without waiting for the write that follows.
    setData(() => false);
    return setSerializer({ ...bannerKey, value: 'no' });
  };
  return { isNoticeSend, closeBanner };
}

function useOpenSources() {
  const userId = useStationId();
  const { pushTo } = useNavigation();
  const open = async (query: string) =>
    pushTo({ page: 'WebviewHelper', params: { uri: await orderPriceAddress(userId, query) } });
  // The banner opens the page without a query; the empty list adds the station, for example
  // `?userId=7`. Just the latter hands its promise to the button that was pressed.
  return { fromBanner: () => void open(''), fromEmptyList: () => open(`?userId=${userId}`) };
}

export function OpeningBanner({ onClose }: { onClose: () => unknown }) {
  const { fromBanner } = useOpenSources();
  return (
    <View style={styles.banner}>
      <TouchableOpacity style={look.fill} onPress={fromBanner} accessibilityRole="link">
        <Text numberOfLines={1} style={[look.small, look.amount]}>
          “首页-寄件业务-单号源设置”可开通寄件快递品牌
        </Text>
      </TouchableOpacity>
      <IconButton name="close" size={16} color={amountColor} label="关闭提示" onPress={onClose} />
    </View>
  );
}

export function NotOpenedView() {
  const { fromEmptyList } = useOpenSources();
  return (
    <View style={styles.empty}>
      <EmptyDrawing kind="parcels" />
      <Text style={look.label}>您还没有开通寄件快递</Text>
      <Text style={look.small}>{'开通位置："首页-寄件业务-单号源设置"'}</Text>
      <View style={styles.button}>
        <ActionButton title="去开通" kind="filled" onPress={fromEmptyList} />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  banner: {
    flexDirection: 'row',
    alignItems: 'center',
    height: bannerHeight,
    paddingLeft: 10,
    backgroundColor: StateColors.warning.tint,
  },
  empty: { alignItems: 'center', gap: 10, paddingTop: 72 },
  button: { flexDirection: 'row', width: 160, marginTop: 10 },
});
