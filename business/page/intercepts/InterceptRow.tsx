/*
 * Draws one intercepted waybill: courier badge, number, tag and time of the last update. It holds
 * no state; the list tells it whether it is ticked, and a press on the box goes back through
 * onToggle. Without onToggle there is no box, and the badge moves to the left edge.
 */
import dayjs from 'dayjs';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { useAppSelector } from '@/app/store/hooks';
import { ThemeColors } from '@/common/base/theme';
import { CourierBadge } from '@/common/components/media/CourierBadge';
import { HorizontalLine } from '@/common/components/rows/lines';
import { Tick } from '@/business/components/parcel/ParcelListItem';
import { parcelLogo } from '@/business/components/parcel/parcelLogo';
import { WaybillTag } from '@/business/components/parcel/WaybillTag';
import type { InterceptEntry } from '@/business/domain/types/intercept';

interface InterceptRowProps {
  entry: InterceptEntry;
  /** Given in batch mode. */
  onToggle?: () => void;
  /**
   * Has no visible effect outside batch mode, since the box isn't drawn then.
   */
  isSelected: boolean;
}

/**
 * updateTime is read as Unix seconds, not milliseconds, and may be a number or its text. It is
 * shown in the device's time zone, and an empty or zero value leaves the line blank.
 */
export function InterceptRow({ entry, onToggle, isSelected }: InterceptRowProps) {
  const companies = useAppSelector(({ express }) => express.expressCompanyList);
  return (
    <View style={styles.row}>
      {onToggle && (
        <Pressable
          style={styles.tick}
          onPress={onToggle}
          role="checkbox"
          aria-checked={isSelected}
          aria-label={entry.mailNo}
        >
          <Tick isSelected={isSelected} />
        </Pressable>
      )}
      <CourierBadge company={parcelLogo(entry, companies)} />
      <View style={styles.texts}>
        <View style={styles.line}>
          <Text numberOfLines={1} style={styles.mailNo}>
            {entry.mailNo}
          </Text>
          <WaybillTag type={entry.interceptType} />
        </View>
        <Text style={styles.time}>
          {entry.updateTime ? dayjs.unix(Number(entry.updateTime)).format('YYYY-MM-DD HH:mm:ss') : ''}
        </Text>
      </View>
      <HorizontalLine bottom={0} left={47} right={0} />
    </View>
  );
}

/**
 * The tick's margin of -10 cancels the row's padding, so its touch area of 44 by 70 reaches the
 * screen's edge and fills the row's height. The number may shrink, so a long one is cut off and
 * the tag beside it stays visible.
 */
const styles = StyleSheet.create({
  row: { height: 70, flexDirection: 'row', alignItems: 'center', paddingHorizontal: 10, backgroundColor: 'white' },
  tick: { width: 44, height: 70, marginLeft: -10, alignItems: 'center', justifyContent: 'center' },
  texts: { flex: 1, gap: 3, marginLeft: 10 },
  line: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  mailNo: { flexShrink: 1, fontSize: 16, lineHeight: 22, color: ThemeColors.titleColor, fontVariant: ['tabular-nums'] },
  time: { fontSize: 13, lineHeight: 18, color: ThemeColors.contentColor, fontVariant: ['tabular-nums'] },
});
