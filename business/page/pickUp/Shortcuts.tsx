import { Text, TouchableOpacity, View } from 'react-native';
import { safeParseJSON } from '@/app/format/json';
import { useLoad } from '@/app/hooks/useLoad';
import { useNavigation } from '@/app/navigation/hooks';
import { getDeSerializer } from '@/app/storage/storage';
import { useAppSelector, useStationId } from '@/app/store/hooks';
import { PlatformStyleSheet, ThemeColors } from '@/common/base/theme';
import type { DrawingName } from '@/common/components/media/drawings';
import { Icon } from '@/common/components/media/Icon';

/** The user's choice which of the other ways to hand out stand here. */
function useChosenShortcuts() {
  const userId = useStationId();
  const load = async () => {
    const [queue, outWays] = await Promise.all(
      ['pickupShortCut', 'outWaySetting'].map(key => getDeSerializer({ userId, key })),
    );
    const { quickToPhotoOut } = Object(safeParseJSON(outWays)) as { quickToPhotoOut?: string };
    return { hasQueue: queue === '1', hasPhotos: !quickToPhotoOut || quickToPhotoOut === 'open' };
  };
  return useLoad(load, { onEachAppear: true }).data ?? { hasQueue: false, hasPhotos: false };
}

/** Ways to the queue and to photographed hand-outs, at the right edge over the list. */
export function Shortcuts({ isFromQueue }: { isFromQueue: boolean }) {
  const { hasQueue, hasPhotos } = useChosenShortcuts();
  const waitNum = useAppSelector(({ queueTask }) => queueTask.waitNum);
  const { pushTo, popTo } = useNavigation();
  const page = 'QueuingForPickupPage';
  const openQueue = () => void (isFromQueue ? popTo({ page }) : pushTo({ page, params: { isFirst: 'no' } }));
  return (
    <View style={styles.column} pointerEvents="box-none">
      {hasQueue && (
        <Shortcut icon="queuingForPickup" title={`扫码取件${waitNum && `(${waitNum})`}`} onPress={openQueue} />
      )}
      {hasPhotos && (
        <Shortcut icon="photograph" title="拍照出库" onPress={() => void pushTo({ page: 'PhotographOutGoodsPage' })} />
      )}
    </View>
  );
}

function Shortcut({ icon, title, onPress }: { icon: DrawingName; title: string; onPress: () => void }) {
  return (
    <TouchableOpacity
      style={styles.shortcut}
      activeOpacity={0.7}
      hitSlop={4}
      onPress={onPress}
      accessibilityRole="button"
    >
      <Icon name={icon} size={20} color={ThemeColors.titleColor} accentColor={ThemeColors.getThemeColor()} />
      <Text style={styles.title}>{title}</Text>
    </TouchableOpacity>
  );
}

const styles = PlatformStyleSheet.create({
  column: { position: 'absolute', right: 0, bottom: 16, alignItems: 'flex-end', gap: 8 },
  shortcut: {
    height: 36,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    paddingLeft: 15,
    paddingRight: 10,
    borderTopLeftRadius: 18,
    borderBottomLeftRadius: 18,
    backgroundColor: 'white',
    boxShadow: '0 1px 6px rgba(0, 0, 0, 0.2)',
  },
  title: {
    fontSize: 13,
    lineHeight: 18,
    color: ThemeColors.titleColor,
    fontVariant: ['tabular-nums'],
    includeFontPadding: false,
  },
});
