/*
 * Draws a sample of the sticker that a station prints, as two halves made by one component. The
 * parcel's half has blank fields to write on, and the customer's half is filled with the station's
 * name and phone from the store. Both halves show the same sample number, as spaced digits and as
 * a QR code.
 */
import { Image, StyleSheet, Text, View } from 'react-native';
import { useAppSelector } from '@/app/store/hooks';
import { getQrcodePrintLogo } from '@/business/domain/editionPictures';
import { appNameTitle, ThemeColors } from '@/common/base/theme';
import { QrCode } from '@/common/components/media/QrCode';
import { look } from '../parts/look';

const sampleNumber = '00000016';

/**
 * What differs between the two halves. The logo, the number and the code's content are the same on
 * both.
 */
interface Part {
  caption: string;
  /** Without a value a field has a line to write on. */
  fields: Record<string, string | undefined>;
  note: string;
  tag: string;
}

/**
 * Only an undefined value gets the line to write on. It is drawn as a space, so that the text
 * keeps its height above the border; an empty string gives neither space nor line.
 */
const StickerPart = ({ caption, fields, note, tag }: Part) => (
  <View style={styles.part}>
    <View style={styles.head}>
      <Image style={styles.logo} source={getQrcodePrintLogo()} resizeMode="contain" />
      <Text style={look.strong}>{[...sampleNumber].join(' ')}</Text>
    </View>
    <View style={styles.body}>
      <View style={styles.code}>
        <QrCode value={sampleNumber} size={84} />
        <Text style={styles.caption}>{caption}</Text>
      </View>
      <View style={styles.fields}>
        {Object.entries(fields).map(([name, value]) => (
          <View key={name} style={look.row}>
            <Text style={look.value}>{name}</Text>
            <Text numberOfLines={1} style={[look.value, look.fill, value === undefined && styles.line]}>
              {value ?? ' '}
            </Text>
          </View>
        ))}
        <Text numberOfLines={2} style={styles.caption}>
          {note}
        </Text>
      </View>
    </View>
    <Text style={[styles.caption, styles.tag]}>{tag}</Text>
  </View>
);

/** One sticker as the station's printer makes it. */
export function QrCodeStickerPreview() {
  // The defaults keep a name or phone that is undefined from being taken for a field to fill in by
  // hand: it becomes an empty string, which has no line.
  const { stationName = '', userPhone = '' } = useAppSelector(state => state.user.userInfo);
  return (
    <View style={styles.sticker}>
      <StickerPart
        caption="微信，扫码寄件"
        fields={{ 姓名: undefined, 电话: undefined }}
        note={`"${appNameTitle()}APP"扫描二维码打印电子面单`}
        tag="包裹联，此联贴在包裹上"
      />
      <StickerPart
        caption="微信，扫码查件"
        fields={{ 门店: stationName, 电话: userPhone }}
        note="只需扫一扫，即可寄件与查件"
        tag="客户联，此联客户留存"
      />
    </View>
  );
}

/**
 * The fields take the width that the code leaves. Of 320, the padding uses 30, the gap 15 and the
 * QR code at least 84, so at most 191 remain, and a longer caption under the code narrows that
 * further.
 */
const styles = StyleSheet.create({
  sticker: { alignSelf: 'center', width: 320, gap: 5, marginVertical: 20 },
  part: { gap: 10, padding: 15, borderRadius: 10, backgroundColor: 'white' },
  head: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  logo: { width: 110, height: 27 },
  body: { flexDirection: 'row', gap: 15 },
  code: { alignItems: 'center', gap: 5 },
  fields: { flex: 1, gap: 10 },
  line: { borderBottomWidth: 1, borderBottomColor: ThemeColors.titleColor },
  caption: { fontSize: 12, lineHeight: 17, color: ThemeColors.contentColor },
  tag: {
    alignSelf: 'flex-end',
    paddingHorizontal: 6,
    borderRadius: 2,
    color: 'white',
    backgroundColor: ThemeColors.titleColor,
  },
});
