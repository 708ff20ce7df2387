/*
 * Shows the first of a list of pop-ups in a modal, as a picture or as a text with up to two
 * buttons, depending on its type. The list belongs to the parent: dismissing or following a pop-up
 * only calls back, and the next one appears once the parent passes a shorter list. With an empty
 * list the modal is not visible.
 */
import { Image, ScrollView, StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { getScreenHeight, getScreenWidth } from '@/common/base/screen';
import { ThemeColors } from '@/common/base/theme';
import { Icon } from '@/common/components/media/Icon';
import { ModalBaseView } from '@/common/components/dialogs/ModalBaseView';
import type { PopupRecord } from '@/business/domain/popupApi';

interface HomePopupModalProps {
  /** The first one shows. */
  popList: PopupRecord[];
  /** Drops the first pop-up. */
  onCancel: () => void;
  /**
   * `buttonText` is the label of the second button, or empty if the picture or a lone first button
   * was pressed.
   */
  goWebView: (link: string, buttonText: string) => void;
  /** Drops all pop-ups. */
  hiddenModal: () => void;
}

/**
 * `type` and `frequency` are compared by way of `Number`, so that 1 and '1' mean the same.
 */
export function HomePopupModal({ popList, onCancel, goWebView, hiddenModal }: HomePopupModalProps) {
  const [popup] = popList;
  // The pop-up is dropped in either case. Without a link the rest of the list stays, and the next
  // one can show. With a link the target opens and the others are dropped too, so that none of
  // them lies over it. `popup` is this render's value, so its link can still be read after
  // `onCancel`.
  const follow = (buttonText: string) => {
    onCancel();
    if (!popup?.link) return;
    goWebView(popup.link, buttonText);
    hiddenModal();
  };
  return (
    <ModalBaseView visible={Boolean(popup)} animationType="fade" onCancel={onCancel} modalViewStyle={styles.middle}>
      {Number(popup?.type) === 1 && (
        <>
          <TouchableOpacity
            activeOpacity={0.9}
            onPress={() => follow('')}
            accessibilityRole="imagebutton"
            accessibilityLabel={popup?.title || '活动'}
          >
            <Image source={{ uri: popup?.content }} style={styles.picture} resizeMode="contain" />
          </TouchableOpacity>
          <View style={styles.close}>
            <Icon name="close" size={20} />
          </View>
        </>
      )}
      {popup && Number(popup.type) === 2 && <TextPopup popup={popup} onCancel={onCancel} follow={follow} />}
    </ModalBaseView>
  );
}

interface TextPopupProps {
  popup: PopupRecord;
  onCancel: () => void;
  follow: (buttonText: string) => void;
}

/**
 * The title shows only at a `frequency` of 2. What the first button does depends on the second:
 * with labels '取消' and '查看' the first dismisses and the second follows the link, while a lone '查看'
 * as the first follows the link itself and takes the bold, themed look.
 */
function TextPopup({ popup: { title, content, frequency, buttonOne, buttonTwo }, onCancel, follow }: TextPopupProps) {
  // Read at each render, whereas the style sheet below is built once, when the module loads.
  const themed = { color: ThemeColors.getThemeColor() };
  return (
    <View style={styles.box}>
      {Boolean(title) && Number(frequency) === 2 && <Text style={styles.title}>{title}</Text>}
      {Boolean(content) && (
        <ScrollView style={styles.texts}>
          <Text style={styles.content}>{content}</Text>
        </ScrollView>
      )}
      <View style={styles.buttons}>
        {Boolean(buttonOne) && (
          <TouchableOpacity
            style={[styles.button, styles.lined]}
            onPress={() => (buttonTwo ? onCancel() : follow(''))}
            accessibilityRole="button"
          >
            <Text style={[styles.buttonText, !buttonTwo && styles.main, !buttonTwo && themed]}>{buttonOne}</Text>
          </TouchableOpacity>
        )}
        {buttonTwo ? (
          <TouchableOpacity style={styles.button} onPress={() => follow(buttonTwo)} accessibilityRole="button">
            <Text style={[styles.buttonText, styles.main, themed]}>{buttonTwo}</Text>
          </TouchableOpacity>
        ) : null}
      </View>
    </View>
  );
}

/**
 * Three fifths of the screen, so 480 points of 800: the fixed height of a picture and the most
 * that a text may take. It is measured once, when the module loads, and does not follow a later
 * change of the screen's size.
 */
const contentHeight = (getScreenHeight() * 3) / 5;

/**
 * The modal centres its content, so the widths leave 40 points on either side of a picture and 50
 * on either side of a text box.
 */
const styles = StyleSheet.create({
  middle: { alignItems: 'center' },
  picture: { width: getScreenWidth() - 80, height: contentHeight },
  /** A long text scrolls, so that its buttons stay in reach. */
  texts: { maxHeight: contentHeight, flexGrow: 0 },
  close: { marginTop: 15, padding: 8, borderRadius: 20, borderWidth: 1.5, borderColor: 'white' },
  box: { width: getScreenWidth() - 100, borderRadius: 10, backgroundColor: 'white', overflow: 'hidden' },
  title: {
    marginTop: 20,
    marginHorizontal: 20,
    fontSize: 19,
    lineHeight: 27,
    fontWeight: '700',
    textAlign: 'center',
    color: ThemeColors.titleColor,
  },
  content: { margin: 20, fontSize: 15, lineHeight: 22, textAlign: 'center', color: ThemeColors.titleColor },
  buttons: { flexDirection: 'row', borderTopWidth: StyleSheet.hairlineWidth, borderTopColor: '#d9d9d9' },
  button: { flex: 1, height: 49, alignItems: 'center', justifyContent: 'center' },
  lined: { borderRightWidth: StyleSheet.hairlineWidth, borderRightColor: '#d9d9d9' },
  buttonText: { fontSize: 16, lineHeight: 22, color: ThemeColors.contentColor, includeFontPadding: false },
  main: { fontWeight: '700' },
});
