/*
 * Shows the photos taken so far as a row of thumbnails, above the buttons for another photo and
 * for submitting. It keeps no state: the list comes in through the props and presses go out
 * through callbacks, so a thumbnail disappears only when the owner passes a shorter list.
 */
import { Image, StyleSheet, TouchableOpacity, View } from 'react-native';
import { getScreenWidth, iosBottom } from '@/common/base/screen';
import { ThemeColors } from '@/common/base/theme';
import { ThemeButton } from '@/common/components/inputs/ThemeButton';
import { Icon } from '@/common/components/media/Icon';
import { fileAddress } from '@/native/files';
import type { ProblemPhoto } from './ProblemDesk';

interface ProblemPhotosProps {
  photos: ProblemPhoto[];
  /**
   * Gets the very object from photos. ProblemDesk removes by identity, so a copy would remove
   * nothing.
   */
  onRemove: (photo: ProblemPhoto) => void;
  onMore: () => void;
  onSubmit: () => void;
}

export const ProblemPhotos = ({ photos, onRemove, onMore, onSubmit }: ProblemPhotosProps) => (
  <View style={styles.panel}>
    <View style={styles.row}>
      {photos.map(photo => (
        <View key={photo.qiniuUrl}>
          <Image style={styles.photo} source={{ uri: fileAddress(photo.localUrl) }} />
          <TouchableOpacity
            style={styles.remove}
            onPress={() => onRemove(photo)}
            accessibilityRole="button"
            accessibilityLabel="删除照片"
          >
            <View style={styles.disc}>
              <Icon name="close" size={14} />
            </View>
          </TouchableOpacity>
        </View>
      ))}
    </View>
    <View style={styles.row}>
      <ThemeButton
        title="继续拍照"
        style={[styles.button, styles.plain]}
        titleStyle={styles.plainTitle}
        onPress={onMore}
      />
      <ThemeButton title="提交" style={styles.button} titleStyle={styles.mainTitle} onPress={onSubmit} />
    </View>
  </View>
);

/**
 * Five thumbnails, the most that ProblemDesk lets in, fill the row: 60 is the panel's padding of 2
 * × 10 plus four gaps of 10. A screen 360 wide gives sides of 60.
 */
const side = (getScreenWidth() - 60) / 5;

/**
 * The area that removes a photo is 44 square to suit a finger, while the disc in its corner is
 * only about 20: the icon's 14 plus 3 on either side.
 */
const styles = StyleSheet.create({
  panel: { gap: 10, padding: 10, paddingBottom: 10 + iosBottom, backgroundColor: 'white' },
  row: { flexDirection: 'row', gap: 10 },
  photo: { width: side, height: side, borderRadius: 4 },
  remove: { position: 'absolute', top: 0, right: 0, width: 44, height: 44, padding: 2, alignItems: 'flex-end' },
  disc: { padding: 3, borderRadius: 10, backgroundColor: 'rgba(0,0,0,0.6)' },
  button: { flex: 1 },
  plain: { backgroundColor: ThemeColors.inputBgColor, borderWidth: 0 },
  plainTitle: { fontWeight: '400', color: ThemeColors.titleColor },
  mainTitle: { color: 'white' },
});
