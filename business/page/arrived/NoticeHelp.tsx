/*
 * Explains to the user why a notice is still under way or has failed, with a tip line that can be
 * pressed and an overlay of numbered points. Both parts take the same help entry and hold no
 * state: the caller keeps whether the help is open, passes it to the tip as `isOpen`, and closes
 * the overlay through `onClose`. The overlay fills its container but leaves room for the tip at
 * the top, so the two belong in one container with the tip first.
 */
import { Pressable, StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { StateColors, ThemeColors } from '@/common/base/theme';
import { dimColor } from '@/common/components/dialogs/ModalBaseView';
import { Icon } from '@/common/components/media/Icon';
import { settings } from '@/settings';

/**
 * The texts are put together once, when the module loads, so the service number in them is the one
 * `settings` held at that moment.
 */
export const noticeHelps = {
  sending: {
    tip: '通知中的状态不需要您重新发送',
    heading: '“通知中”的包裹无需重发通知',
    points: [
      '短信回执由运营商返回，需要一些时间，请耐心等待。',
      `如果长时间停在“通知中”，请致电收件人确认号码是否正常；号码正常的，请把包裹反馈给在线客服，或拨打客服热线${settings.customerServicePhone}。`,
    ],
  },
  failed: {
    tip: '通知失败状态可重新发送通知',
    heading: '收件人为什么收不到短信？',
    points: [
      '手机装有拦截或安全软件，短信被拦截。',
      '手机长时间没有重启。',
      '短信收件箱已满。',
      '收件人所在位置信号较弱。',
      '双卡手机的另一张卡占用了信号。',
      '手机关机、停机或不在服务区。以上状态均由运营商返回，如有其他情况，请通过“我-在线客服”联系我们。',
    ],
  },
};

/**
 * Taken from `sending`, yet `failed` fits too, because both have the same three fields.
 */
export type Help = (typeof noticeHelps)['sending'];

export const HelpTip = ({ help, isOpen, onPress }: { help: Help; isOpen: boolean; onPress: () => void }) => (
  <TouchableOpacity style={styles.tip} onPress={onPress} accessibilityRole="button" aria-expanded={isOpen}>
    <Icon name="help" size={16} color={StateColors.warning.text} />
    <Text style={styles.tipText}>{help.tip}</Text>
    <Icon name={isOpen ? 'up' : 'forward'} size={16} color={StateColors.warning.text} />
  </TouchableOpacity>
);

/** Lies over all that stands under the tip; a tap anywhere closes it. */
export const HelpOverlay = ({ help, onClose }: { help: Help; onClose: () => void }) => (
  <Pressable style={styles.overlay} onPress={onClose}>
    <View style={styles.panel}>
      <Text style={styles.heading}>{help.heading}</Text>
      {help.points.map((point, index) => (
        <Text key={point} style={styles.point}>{`${index + 1}. ${point}`}</Text>
      ))}
    </View>
    <View style={styles.dim} />
  </Pressable>
);

/**
 * Used for the tip's height and for the overlay's top padding. With two different numbers the
 * panel would cover part of the tip or leave a gap below it.
 */
const tipHeight = 40;

const styles = StyleSheet.create({
  tip: {
    height: tipHeight,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 5,
    paddingHorizontal: 10,
    backgroundColor: StateColors.warning.tint,
  },
  tipText: { flex: 1, fontSize: 13, lineHeight: 18, color: StateColors.warning.text },
  overlay: { position: 'absolute', inset: 0, paddingTop: tipHeight },
  panel: { gap: 10, padding: 15, backgroundColor: 'white' },
  heading: { fontSize: 15, lineHeight: 22, fontWeight: '700', color: ThemeColors.titleColor },
  point: { fontSize: 14, lineHeight: 20, color: ThemeColors.contentColor },
  dim: { flex: 1, backgroundColor: dimColor },
});
