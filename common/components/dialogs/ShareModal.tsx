/*
 * Asks where something shall be shared, with a panel at the bottom of the screen that offers a row
 * of coloured discs. `ShareModal` and `PictureShareSheet` differ in their targets and in who
 * closes them; both render `SharePanel`, which draws the head and leaves the discs to
 * `ShareTargets`. A tap on a disc passes the `code` of its target up through `onPress`. Visibility
 * is held by the caller throughout.
 */
import { Text, TouchableOpacity, View } from 'react-native';
import { getScreenWidth, iosBottom } from '@/common/base/screen';
import { PlatformStyleSheet, ThemeColors } from '@/common/base/theme';
import { CommonDialog } from './CommonDialog';
import type { IconName } from '../media/drawings';
import { Icon } from '../media/Icon';

/** What the caller gets for the chosen target: a friend, the timeline, or the link to copy. */
export type ShareTarget = 1 | 2 | -1;

/**
 * `Code` is a literal type, so that a list of targets also fixes which codes its handler can
 * receive.
 */
export interface Target<Code> {
  label: string;
  picture: IconName;
  /**
   * Fills the disc, and is passed to the icon as its `groundColor` too.
   */
  color: string;
  /**
   * Also the React key in `ShareTargets`, so it must be unique within a list.
   */
  code: Code;
}

/**
 * Shared by both lists. The one for pictures spreads it into a new object to change the label,
 * which leaves this one as it is.
 */
const chat: Target<1> = { label: '微信好友', picture: 'icon_share_wx', color: '#3FAE4A', code: 1 };
const timeline: Target<2> = { label: '朋友圈', picture: 'icon_share_circle', color: '#0B7A43', code: 2 };
const copy: Target<-1> = { label: '复制链接', picture: 'icon_share_url', color: '#5D6470', code: -1 };

/** Where a picture can go. */
export const pictureTargets: Target<1 | 2>[] = [{ ...chat, label: '微信' }, timeline];

interface ShareModalProps {
  showShareModal?: boolean;
  onCancel?: () => void;
  /**
   * Only the choice is reported: `onCancel` isn't called along with it, so a caller that wants the
   * panel gone after a choice must clear `showShareModal` itself.
   */
  onPress?: (target: ShareTarget) => void;
}

/** The panel at the bottom that asks where a link shall go. */
export const ShareModal = ({ showShareModal = false, ...handlers }: ShareModalProps) => (
  <SharePanel<ShareTarget> visible={showShareModal} targets={[chat, timeline, copy]} {...handlers} />
);

interface PictureShareSheetProps {
  visible: boolean;
  /** Also called before `onChoose`. */
  onClose: () => void;
  /**
   * Never gets -1, since `pictureTargets` has no entry for copying.
   */
  onChoose: (platformType: 1 | 2) => void;
}

/** The same for a picture, which has no link to copy. */
export const PictureShareSheet = ({ visible, onClose, onChoose }: PictureShareSheetProps) => (
  <SharePanel<1 | 2>
    visible={visible}
    targets={pictureTargets}
    onCancel={onClose}
    onPress={target => {
      // In this order, state that `onChoose` sets, such as the next dialog, isn't undone by
      // `onClose`.
      onClose();
      onChoose(target);
    }}
  />
);

/**
 * `ShareTargets` picks its props from here but accepts any numeric code, so it can show other
 * targets than those of `ShareTarget`.
 */
interface SharePanelProps<Code> {
  visible: boolean;
  targets: Target<Code>[];
  onCancel?: () => void;
  onPress?: (target: Code) => void;
}

/**
 * The panel has its own title and cross, hence `hiddenTitle` and the empty `buttons`. The cross
 * calls the same `onCancel` that the dialog gets; without one, tapping it does nothing.
 */
function SharePanel<Code extends ShareTarget>({ visible, targets, onCancel, onPress }: SharePanelProps<Code>) {
  return (
    <CommonDialog
      visible={visible}
      onCancel={onCancel}
      hiddenTitle
      buttons={[]}
      modalViewStyle={styles.atBottom}
      style={styles.panel}
    >
      <View style={styles.head}>
        <View style={styles.headTitle}>
          <Text style={styles.title}>分享到</Text>
        </View>
        <TouchableOpacity style={styles.close} onPress={onCancel} accessibilityRole="button" accessibilityLabel="关闭">
          <Icon suite="Ionicons" name="md-close-outline" size={25} color={ThemeColors.lightAssistColor} />
        </TouchableOpacity>
      </View>
      <ShareTargets targets={targets} onPress={onPress} />
    </CommonDialog>
  );
}

/** A row of discs to choose from. */
export function ShareTargets<Code extends number>({
  targets,
  onPress,
}: Pick<SharePanelProps<Code>, 'targets' | 'onPress'>) {
  return (
    <View style={styles.targets}>
      {targets.map(({ label, picture, color, code }) => (
        <TouchableOpacity key={code} style={styles.target} onPress={() => onPress?.(code)} accessibilityRole="button">
          <View style={[styles.disc, { backgroundColor: color }]}>
            <Icon name={picture} size={32} groundColor={color} />
          </View>
          <Text style={styles.label}>{label}</Text>
        </TouchableOpacity>
      ))}
    </View>
  );
}

/**
 * The panel spans the screen and sits at its lower edge, so its bottom corners are square and
 * `iosBottom` is added to the padding. The title's holder is as high as the cross, 50, which keeps
 * both on one line. A disc is round because its radius of 31 is half of 62; change them together.
 */
const styles = PlatformStyleSheet.create({
  atBottom: { justifyContent: 'flex-end' },
  panel: {
    width: getScreenWidth(),
    padding: 10,
    paddingBottom: 20 + iosBottom,
    backgroundColor: 'white',
    borderBottomLeftRadius: 0,
    borderBottomRightRadius: 0,
  },
  head: { flexDirection: 'row', justifyContent: 'space-between' },
  headTitle: { height: 50, justifyContent: 'center' },
  title: { fontSize: 17, color: '#333333' },
  close: { width: 50, height: 50, alignItems: 'center', justifyContent: 'center' },
  targets: { flexDirection: 'row', justifyContent: 'space-around' },
  target: { alignItems: 'center' },
  disc: { width: 62, height: 62, borderRadius: 31, marginVertical: 10, alignItems: 'center', justifyContent: 'center' },
  label: { fontSize: 15, color: '#333333' },
});
