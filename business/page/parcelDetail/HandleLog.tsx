/*
 * Renders a parcel's handling log in the order it comes in, one row for an entry. `HandleLog`
 * finds the photos that belong to an entry's operation and gives the row a handler only if there
 * are some. `HandleLogEntry` can be used without the list, and takes further content through
 * `children`.
 */
import type { ReactNode } from 'react';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { dateFormatFunc } from '@/app/format/dates';
import { ThemeColors } from '@/common/base/theme';
import { Icon } from '@/common/components/media/Icon';
import { parcelHandleTypeName } from '@/business/components/parcel/parcelHandleTypeName';
import type { ParcelHandleLogEntry } from '@/business/domain/types/parcelData';
import type { OpenPhotos, ParcelPhotos } from './photos';

interface HandleLogProps {
  handleList: ParcelHandleLogEntry[];
  photos: ParcelPhotos;
  openPhotos: OpenPhotos;
}

/** The operations that photos belong to. */
const photoKinds: Record<string, keyof ParcelPhotos> = { 16: 'inbound', 9: 'handOut', 3: 'problem' };

/**
 * Compared as text, since `status` goes through `String()` first: 0 and "0" mean the same. Any
 * status besides these two that isn't null or undefined is shown as failed.
 */
const isUploading = '0';
const isUploaded = '1';

/** All that has been done with the parcel. */
export const HandleLog = ({ handleList, photos, openPhotos }: HandleLogProps) =>
  handleList.map((entry, index) => {
    // An operation outside the table gives undefined, hence no photos and no button. A
    // `handleType` of 9 becomes "9", then "handOut", and the button opens `photos.handOut`.
    const kind = photoKinds[String(entry.handleType)];
    const urls = kind ? photos[kind] : [];
    return (
      <HandleLogEntry
        key={index}
        {...entry}
        isFirst={index === 0}
        photosPress={urls.length ? () => openPhotos(urls) : undefined}
      />
    );
  });

/**
 * Extends the log entry so that `HandleLog` can spread one straight into the props.
 */
interface EntryProps extends ParcelHandleLogEntry {
  isFirst: boolean;
  /**
   * Left out, there is no photo button.
   */
  photosPress?: () => void;
  /** Under its texts. */
  children?: ReactNode;
}

export function HandleLogEntry({
  handleType,
  handleTime,
  status,
  account,
  comment,
  isFirst,
  photosPress,
  children,
}: EntryProps) {
  // An upload under way shows its label in place of the time, and no result. Without a status,
  // `String()` gives "null" or "undefined", so the time is shown, and the null check further down
  // leaves the result out.
  const isOnItsWay = String(status) === isUploading;
  return (
    <View style={[styles.entry, !isFirst && styles.line]}>
      <Text style={styles.operation}>{parcelHandleTypeName[handleType]}</Text>
      <View style={styles.facts}>
        <View style={styles.first}>
          {isOnItsWay ? (
            <Text style={[styles.time, styles.upload]}>上传中</Text>
          ) : (
            <Text style={styles.time}>{dateFormatFunc(handleTime)}</Text>
          )}
          {photosPress && (
            <TouchableOpacity
              hitSlop={13}
              onPress={photosPress}
              accessibilityRole="button"
              accessibilityLabel="查看照片"
            >
              <Icon name="picture" size={18} color={ThemeColors.contentColor} />
            </TouchableOpacity>
          )}
        </View>
        {status != null && !isOnItsWay && (
          <Text style={[styles.text, styles.upload]}>{String(status) === isUploaded ? '成功' : '失败'}</Text>
        )}
        {account ? <Text style={styles.text}>{account}</Text> : null}
        {comment ? <Text style={styles.text}>{comment}</Text> : null}
        {children}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  entry: { flexDirection: 'row', padding: 10, backgroundColor: 'white' },
  line: { borderTopWidth: StyleSheet.hairlineWidth, borderTopColor: ThemeColors.lineColor },
  operation: { width: 100, fontSize: 15, lineHeight: 22, color: ThemeColors.titleColor },
  facts: { flex: 1, gap: 3 },
  first: { minHeight: 22, flexDirection: 'row', alignItems: 'center', gap: 8 },
  time: { fontSize: 14, lineHeight: 20, color: ThemeColors.titleColor, fontVariant: ['tabular-nums'] },
  text: { fontSize: 13, lineHeight: 18, color: ThemeColors.contentColor },
  upload: { color: '#FF5E24' },
});
