/*
 * Draws the bar at the foot of a parcel page. BottomBar picks the buttons by the name of the
 * parcel's state, and Bar is the bare frame around them, which the page of arrived parcels fills
 * with its own content.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { iosBottom } from '@/common/base/screen';
import { HorizontalLine } from '@/common/components/rows/lines';
import { BarButton } from '@/business/components/parcel/BarButton';

interface BottomBarProps {
  /** The name of the parcel's state. */
  statusType: string;
  morePress: () => void;
  reprintPress: () => void;
  handOutPress: () => void;
  noticePress: () => void;
  returnPress: () => void;
  takeInAgainPress: () => void;
}

/** What can be done with the parcel in its state. */
export function BottomBar({ statusType, ...presses }: BottomBarProps) {
  // The state is matched by its shown name, so rewording a name elsewhere would leave the bar
  // without its buttons. A name not listed here gives an empty bar of full height.
  return (
    <Bar>
      {statusType === '待出库' && (
        <>
          <BarButton title="更多" onPress={presses.morePress} />
          <View style={styles.space} />
          <BarButton title="重打取件码" onPress={presses.reprintPress} />
          <BarButton title="出库" look="framed" onPress={presses.handOutPress} />
          <BarButton title="重发通知" look="filled" onPress={presses.noticePress} />
        </>
      )}
      {(statusType === '拒收件' || statusType === '异常件') && (
        <BarButton title="问题件退回" look="filled" onPress={presses.returnPress} />
      )}
      {statusType === '已出库' && <BarButton title="重新入库" look="framed" onPress={presses.takeInAgainPress} />}
    </Bar>
  );
}

export const Bar = ({ children }: { children: ReactNode }) => (
  <View style={styles.bar}>
    <HorizontalLine top={0} left={0} right={0} />
    {children}
  </View>
);

/**
 * The inset is in both height and padding, so 48 stay for the buttons: with an inset of 34 the bar
 * is 82 high. The space view takes the free width and pushes 更多 to the left.
 */
const styles = StyleSheet.create({
  bar: {
    height: 48 + iosBottom,
    paddingBottom: iosBottom,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'flex-end',
    backgroundColor: 'white',
  },
  space: { flex: 1 },
});
