/*
 * Draws the head of the home screen: a search field, a scan button and a bell with the number of
 * messages. Typed text stays in local state until it is searched for, and is cleared when the page
 * disappears. Scanning is separate from the field: it opens the scanner page and takes no result
 * back here.
 */
import { use, useState } from 'react';
import { StyleSheet, TouchableOpacity, View } from 'react-native';
import { ensurePermissions } from '@/app/device/permissions';
import { PageContext, useNavigation, usePageFocus } from '@/app/navigation/hooks';
import { getStatusBarHeightAndroid, iosTop } from '@/common/base/screen';
import { ThemeColors } from '@/common/base/theme';
import { Toast } from '@/common/base/toast';
import { ClearableInput } from '@/common/components/inputs/ClearableInput';
import { Icon } from '@/common/components/media/Icon';
import { isIos } from '@/native/platform';
import { IconButton } from '@/common/components/inputs/IconButton';
import { numberSearchProps } from '@/common/components/inputs/numberInput';
import { CountBadge } from '@/common/components/media/CountBadge';

/** Finds a parcel by what is typed or scanned, and leads to the messages. */
export function HomeHeader({ noticeCount }: { noticeCount: number }) {
  const [inputWaybillNo, setInputWaybillNo] = useState('');
  const { isTop } = use(PageContext);
  const { pushTo } = useNavigation();
  // Leaving for the search results clears the field too. That loses nothing, as the number has
  // been handed on as a parameter by then.
  usePageFocus({ componentWillDisappear: () => setInputWaybillNo('') });

  // An empty field gets a message and no search. Any other text is passed on as typed, with no
  // check of its form here.
  const searchPress = () => {
    if (!inputWaybillNo) Toast.showShortCenter('查询信息不能为空');
    else void pushTo({ page: 'HomePickupGoodsPage', params: { combinedNo: inputWaybillNo } });
  };
  const scanPress = async () => {
    // `isTop` is tested first, so that no permission is asked for while another page covers this
    // one. If the camera is refused, the scanner page does not open.
    if (isTop && (await ensurePermissions('Camera')))
      void pushTo({ page: 'ScanZbarPage', params: { originFrom: 'TovikView', callback: () => {} } });
  };

  // `numberSearchProps()` is spread last, so its props win over any of the same name above it. The
  // badge is left out at a count of 0.
  return (
    <View style={[styles.head, { backgroundColor: ThemeColors.getThemeColor() }]}>
      <View style={styles.field}>
        <Icon name="search" size={20} color={ThemeColors.contentColor} />
        <ClearableInput
          style={styles.input}
          inputProps={{
            value: inputWaybillNo,
            onChangeText: setInputWaybillNo,
            onSubmitEditing: searchPress,
            placeholder: '包裹编号/运单号/手机尾号',
            placeholderColor: '#757575',
            ...numberSearchProps(),
          }}
        />
      </View>
      <IconButton name="scan" color="white" onPress={() => void scanPress()} label="扫一扫" />
      <TouchableOpacity
        style={styles.button}
        onPress={() => void pushTo({ page: 'NoticeListPage' })}
        accessibilityRole="button"
        accessibilityLabel="消息"
      >
        <Icon name="bell" size={24} />
        {noticeCount > 0 && <CountBadge text={noticeCount} isOnColor style={styles.messages} />}
      </TouchableOpacity>
    </View>
  );
}

/**
 * The head's colour runs up behind the status bar: the padding on top is that bar's height, taken
 * from a different source on iOS than elsewhere, plus 3 points.
 */
const styles = StyleSheet.create({
  head: {
    flexDirection: 'row',
    alignItems: 'center',
    paddingTop: (isIos() ? iosTop : getStatusBarHeightAndroid()) + 3,
    paddingBottom: 9,
    marginBottom: -1, // between whole pixels a seam would show above the coloured ground
    paddingLeft: 15,
    paddingRight: 4,
  },
  field: {
    flex: 1,
    height: 40,
    flexDirection: 'row',
    alignItems: 'center',
    paddingLeft: 10,
    borderRadius: 4,
    backgroundColor: 'white',
  },
  input: { flex: 1, height: 40, marginLeft: 6 },
  button: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
  messages: { top: 3, right: 2 },
});
