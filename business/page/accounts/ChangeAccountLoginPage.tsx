/*
 * Lists the remembered accounts and marks the one in use. useAccountSwitch supplies the list, the
 * current name and both handlers; the page ties them to each item, and the rows keep no state of
 * their own. The user name is both the list key and the test for the current row, so it has to be
 * unique among the accounts.
 */
import { FlatList, StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { ThemeColors } from '@/common/base/theme';
import { Icon } from '@/common/components/media/Icon';
import { FallbackImage } from '@/common/components/media/images';
import { Spacer } from '@/common/components/rows/lines';
import { ListEmptyComponent } from '@/common/components/lists/ListEmptyComponent';
import { Page } from '@/common/components/page/Page';
import { getDefaultAvatar, stationAvatar } from '@/business/domain/editionPictures';
import type { LoginHistoryEntry } from './rememberedAccounts';
import { useAccountSwitch } from './useAccountSwitch';

/**
 * isCurrent changes only the tick and aria-selected; a tap on the current row still calls onPress.
 */
interface RowProps {
  account: LoginHistoryEntry;
  isCurrent: boolean;
  onPress: () => void;
  onLongPress: () => void;
}

/**
 * The station's name is tested with !! because a bare '' directly inside View would count as text
 * outside Text, which React Native refuses. aria-selected tells a screen reader what the tick
 * shows to the eye.
 */
function AccountRow({ account, isCurrent, onPress, onLongPress }: RowProps) {
  return (
    <TouchableOpacity
      style={styles.row}
      onPress={onPress}
      onLongPress={onLongPress}
      accessibilityRole="button"
      aria-selected={isCurrent}
    >
      <FallbackImage style={styles.avatar} source={stationAvatar(account.url)} defaultSource={getDefaultAvatar()} />
      <View style={styles.names}>
        {!!account.stationName && (
          <Text style={styles.stationName} numberOfLines={1}>
            {account.stationName}
          </Text>
        )}
        <Text style={styles.userName}>{account.userName}</Text>
      </View>
      {isCurrent && <Icon name="tick" size={24} color={ThemeColors.getThemeColor()} />}
    </TouchableOpacity>
  );
}

/** The accounts that have signed in on this device: a tap changes to one, a long press forgets it. */
export default function ChangeAccountLoginPage() {
  // While accounts is undefined, the empty component below is undefined too, so the notice about
  // missing records does not flash up before the list is known. An empty array is truthy and does
  // show it.
  const { accounts, currentName, change, forget } = useAccountSwitch();
  return (
    <Page title="切换账号" hasBottomInset>
      <FlatList
        data={accounts}
        keyExtractor={({ userName }) => userName}
        ListHeaderComponent={Spacer}
        ListEmptyComponent={accounts && <ListEmptyComponent kind="records" />}
        ItemSeparatorComponent={Spacer}
        renderItem={({ item }) => (
          <AccountRow
            account={item}
            isCurrent={item.userName === currentName}
            onPress={() => change(item)}
            onLongPress={() => forget(item)}
          />
        )}
      />
    </Page>
  );
}

/**
 * The radius of 24 is half of the avatar's 48, which makes it a circle. names takes the width left
 * between avatar and tick, so a long station name is cut to its one line and does not push the
 * tick out.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', padding: 10, backgroundColor: 'white' },
  avatar: { width: 48, height: 48, borderRadius: 24, backgroundColor: ThemeColors.defaultBackgroundColor },
  names: { flex: 1, marginHorizontal: 10, gap: 3 },
  stationName: { fontSize: 16, lineHeight: 22, color: ThemeColors.titleColor },
  userName: { fontSize: 14, lineHeight: 20, color: ThemeColors.contentColor },
});
