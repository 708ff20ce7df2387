/*
 * Draws a parcel's basic facts as rows, followed by a block for each of three kinds of photos that
 * has some. It holds no state: a row's press goes to the caller's function, and a photo's press
 * hands openPhotos the list of its own block with the place in it. canEdit changes the look of the
 * rows and nothing else.
 */
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { getScreenWidth } from '@/common/base/screen';
import { ThemeColors } from '@/common/base/theme';
import { ResizeImage } from '@/common/components/media/images';
import { Spacer } from '@/common/components/rows/lines';
import { PhoneText } from '@/common/components/rows/PhoneText';
import { SectionTitle } from '@/common/components/rows/SectionTitle';
import { RedListMark } from '@/business/components/parcel/RedListMark';
import { SettingRow } from '@/common/components/rows/SettingRow';
import type { ParcelRecord } from '@/business/domain/types/parcel';
import type { OpenPhotos, ParcelPhotos } from './photos';

/**
 * The rows keep their presses even when canEdit is false, so the functions given here decide what
 * a press does then.
 */
export interface EditorPresses {
  /** Shows that the rows lead on. */
  canEdit: boolean;
  numPress: () => void;
  expNamePress: () => void;
  sendTypePress: () => void;
  recipientNamePress: () => void;
  recipientMobilePress: () => void;
  commentPress: () => void;
}

interface BaseInformationProps extends EditorPresses {
  parcel: ParcelRecord;
  photos: ParcelPhotos;
  openPhotos: OpenPhotos;
}

/**
 * Taking canEdit out leaves just the press functions in presses, under the names they have in
 * EditorPresses.
 */
export function BaseInformation({ parcel, photos, openPhotos, canEdit, ...presses }: BaseInformationProps) {
  // A missing comment becomes an empty text, and its row stays, so that a first remark can still
  // be entered.
  const { num, expName, sendType, recipientName, recipientType, recipientMobile, comment = '' } = parcel;
  // undefined counts as not given and leaves the right side to SettingRow, while null is an
  // explicit nothing. Swapping one for the other would change how the rows look.
  const chevron = canEdit ? undefined : null;
  // The courier row appears only with a name, so the row for the pick-up way carries isLast and
  // closes the group in both cases. That row reads 4 as delivery and anything else as self
  // pick-up.
  return (
    <>
      <SettingRow
        title="包裹编号"
        right={chevron}
        contentEl={<Text style={styles.code}>{num}</Text>}
        onPress={presses.numPress}
      />
      {expName ? <SettingRow title="快递员" right={chevron} value={expName} onPress={presses.expNamePress} /> : null}
      <SettingRow
        title="提货方式"
        right={chevron}
        value={sendType === 4 ? '派送' : '自提'}
        isLast
        onPress={presses.sendTypePress}
      />
      <Spacer />
      <SectionTitle title="联系人" />
      <SettingRow
        title="姓名"
        right={chevron}
        contentEl={
          <View style={styles.name}>
            <Text style={styles.value}>{recipientName}</Text>
            {recipientType === 1 && <RedListMark />}
          </View>
        }
        onPress={presses.recipientNamePress}
      />
      <SettingRow
        title="手机号码"
        right={chevron}
        isLast
        contentEl={<PhoneText phone={recipientMobile} style={styles.phone} />}
        onPress={presses.recipientMobilePress}
      />
      <Spacer />
      <SettingRow
        title="备注"
        right={chevron}
        value={comment}
        isLast
        style={styles.growing}
        mainViewStyle={styles.growingMain}
        onPress={presses.commentPress}
      />
      <PhotoBlock title="拍照入库  " urls={photos.inbound} openPhotos={openPhotos} />
      <PhotoBlock title="拍照出库 " urls={photos.handOut} openPhotos={openPhotos} />
      <PhotoBlock title="问题件 " urls={photos.problem} openPhotos={openPhotos} />
    </>
  );
}

/**
 * The title is used in two ways. With three urls, '拍照入库  ' heads the block as '拍照入库  3张', the
 * trailing spaces setting the count apart; trimmed and numbered from 1, it labels the first photo
 * '拍照入库1'. openPhotos gets the index counted from 0.
 */
function PhotoBlock({ title, urls, openPhotos }: { title: string; urls: string[]; openPhotos: OpenPhotos }) {
  // An empty kind takes no space at all, as its spacer and title go with it.
  if (!urls.length) return null;
  return (
    <>
      <Spacer />
      <SectionTitle title={`${title}${urls.length}张`} />
      <View style={styles.photos}>
        {urls.map((uri, index) => (
          <TouchableOpacity
            key={index}
            onPress={() => openPhotos(urls, index)}
            accessibilityRole="imagebutton"
            accessibilityLabel={`${title.trim()}${index + 1}`}
          >
            <ResizeImage style={styles.photo} resizeMode="cover" source={{ uri }} />
          </TouchableOpacity>
        ))}
      </View>
    </>
  );
}

/**
 * The growing styles let the remark row take the height of its text, with the padding keeping it
 * off the edges. Three photos fit in a line: on a screen 380 wide each is (380 - 80) / 3 = 100, so
 * three with two gaps take 320 of the 360 inside the padding, and a fourth wraps. The width is
 * worked out once, when the module loads.
 */
const styles = StyleSheet.create({
  value: { flexShrink: 1, fontSize: 14, lineHeight: 20, color: ThemeColors.contentColor },
  code: {
    marginRight: 5,
    fontSize: 20,
    lineHeight: 24,
    fontWeight: '700',
    color: ThemeColors.titleColor,
    fontVariant: ['tabular-nums'],
  },
  name: { marginRight: 5, flexDirection: 'row', alignItems: 'center', gap: 5 },
  phone: { marginRight: 5, fontSize: 16, lineHeight: 22, color: ThemeColors.titleColor },
  growing: { height: 'auto' },
  growingMain: { flexGrow: 0, flexShrink: 0, flexBasis: 'auto', paddingVertical: 10 },
  photos: { flexDirection: 'row', flexWrap: 'wrap', gap: 10, padding: 10, backgroundColor: 'white' },
  photo: {
    width: (getScreenWidth() - 80) / 3,
    height: 100,
    borderRadius: 4,
    backgroundColor: ThemeColors.inputBgColor,
  },
});
