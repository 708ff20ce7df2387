/*
 * Turns the notice flags into a row of marks that acts as one button. The marks are chosen anew at
 * each render from the props alone, and several can stand side by side. "派送" with the crossed bell
 * fills in when no way is set or the parcel isn't collected, so the row is never empty.
 */
import { StyleSheet, Text, TouchableOpacity } from 'react-native';
import { ThemeColors } from '@/common/base/theme';
import { Icon } from '@/common/components/media/Icon';
import type { NoticeWays } from './noticeWays';

const green = '#3DB34A';
const blue = '#007EFF';

interface NoticeMarksProps extends NoticeWays {
  /** False where the station brings all parcels to the door. */
  isCollected?: boolean;
  /** The recipient gets a voice call too. */
  isCalled?: boolean;
  onPress: () => void;
}

/** How the recipient will hear of the parcel. Opens the contact. */
export function NoticeMarks({
  showSms,
  showWechat,
  showSelf,
  isCollected = true,
  isCalled = false,
  onPress,
}: NoticeMarksProps) {
  // Looks at the flags alone, before `isCollected` is considered. With `showSms` set and
  // `isCollected` false it is true, yet the sms icon stays away and "派送" appears; `showSelf` would
  // still show its text beside that.
  const hasWay = showSms || showWechat || showSelf;
  return (
    <TouchableOpacity style={styles.ways} onPress={onPress} accessibilityRole="button" accessibilityLabel="通知方式">
      {isCalled && isCollected && hasWay && <Icon name="mic" size={20} color={green} />}
      {showSelf && <Text style={[styles.self, { color: ThemeColors.getThemeColor() }]}>自主联系</Text>}
      {showWechat && isCollected && <Icon name="chat" size={20} color={green} />}
      {showSms && isCollected && <Icon name="sms" size={20} color={blue} />}
      {(!hasWay || !isCollected) && (
        <>
          <Text style={styles.delivered}>派送</Text>
          <Icon name="bell-off" size={18} color={ThemeColors.darkAssistColor} />
        </>
      )}
    </TouchableOpacity>
  );
}

const styles = StyleSheet.create({
  ways: {
    minWidth: 44,
    height: 44,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'flex-end',
    gap: 14,
    paddingRight: 15,
  },
  self: { fontSize: 14, lineHeight: 20 },
  delivered: {
    paddingHorizontal: 5,
    borderWidth: 1,
    borderRadius: 2,
    borderColor: blue,
    color: '#0062CC',
    fontSize: 12,
    lineHeight: 17,
    fontWeight: '700',
  },
});
