/*
 * Lays out a dialog as a box with a title, content and a row of buttons, and scales it into place
 * as it opens. The owner holds `visible`: a press runs the button's handler, or `onCancel` when it
 * has none, and the dialog stays until the owner changes the prop. Each press also shields its
 * spot through `taps`, before the handler runs. `AlertDialog` fills the same frame with a message
 * and passes the rest on.
 */
import { Fragment, useEffect, useState, type ReactNode } from 'react';
import { Animated, Text, TouchableOpacity, View, type StyleProp, type TextStyle, type ViewStyle } from 'react-native';
import { taps } from '@/common/base/taps';
import { PlatformStyleSheet, ThemeColors } from '@/common/base/theme';
import { hasNativeDriver } from '@/native/nativeDriver';
import { VerticalLine } from '../rows/lines';
import { ModalBaseView, ModalMiddleView } from './ModalBaseView';

export interface DialogButton {
  text: string;
  /** Without it the button cancels the dialog. */
  onPress?: () => void;
  /**
   * Lies over the usual text style and the bold of a confirming button; `buttonTextStyle` comes
   * after it and wins.
   */
  textStyle?: StyleProp<TextStyle>;
  buttonTextStyle?: StyleProp<TextStyle>;
  /**
   * Goes on the touchable area, not on the text; `buttonStyle` lies over it.
   */
  textViewStyle?: StyleProp<ViewStyle>;
  buttonStyle?: StyleProp<ViewStyle>;
}

interface RenderCommonBtnProps extends Omit<DialogButton, 'text'> {
  title: string;
}

export function RenderCommonBtn({
  title,
  onPress,
  textStyle,
  buttonTextStyle,
  textViewStyle,
  buttonStyle,
}: RenderCommonBtnProps) {
  const press = () => {
    taps.shieldLast(); // the dialog may stay for the next question, which a double tap would answer unread
    onPress?.();
  };
  return (
    <TouchableOpacity style={[styles.button, textViewStyle, buttonStyle]} onPress={press} accessibilityRole="button">
      <Text style={[styles.buttonText, textStyle, buttonTextStyle]}>{title}</Text>
    </TouchableOpacity>
  );
}

/** The confirming button stands at the right, in bold. */
const confirms = (buttons: DialogButton[], index: number) =>
  index === buttons.length - 1 && buttons[index]?.text !== '取消';

const largeScale = 1.2;

/** The box comes in a little too large and shrinks into place. */
function useScaleIn(visible: boolean, needAnimation: boolean) {
  // A dialog that animates waits at 1.2 even while hidden, so its first opening has something to
  // shrink from.
  const [alertScale] = useState(() => new Animated.Value(needAnimation ? largeScale : 1));
  useEffect(() => {
    // Also brings a box back to full size when the animation is turned off while it waits at 1.2.
    if (!needAnimation) return alertScale.setValue(1);
    // Opening shrinks the box from 1.2 to 1. Closing puts it back to 1.2 without animation, ready
    // for the next time.
    const change = visible
      ? () => Animated.timing(alertScale, { toValue: 1, duration: 200, useNativeDriver: hasNativeDriver }).start()
      : () => alertScale.setValue(largeScale);
    // The shrinking begins 100 ms after opening. The reset waits 200 ms after closing, so that the
    // box doesn't jump in size as soon as it starts to go.
    const timer = setTimeout(change, visible ? 100 : 200);
    // Drops a change that is no longer due. If the dialog reopens 150 ms after closing, the reset
    // never happens and the box simply stays at full size.
    return () => clearTimeout(timer);
  }, [visible, needAnimation, alertScale]);
  return alertScale;
}

export interface CommonDialogProps {
  visible?: boolean;
  /**
   * Serves the modal's own cancelling and also the buttons that have no `onPress`.
   */
  onCancel?: () => void;
  /**
   * An empty string leaves out the title's row but keeps the line below it; leaving the prop out
   * shows the default title.
   */
  title?: string;
  /** Over the title's row. */
  titleStyle?: StyleProp<ViewStyle>;
  /** Over the title's text. */
  contentStyle?: StyleProp<TextStyle>;
  /**
   * Sits inside the title's row, so it disappears together with an empty or hidden title.
   */
  titleRightView?: ReactNode;
  /**
   * Takes away the line under the title as well, unlike an empty title.
   */
  hiddenTitle?: boolean;
  /**
   * Concerns the line under the title; the one above the buttons stays.
   */
  hiddenLine?: boolean;
  /** Over the box. */
  style?: StyleProp<ViewStyle>;
  modalViewStyle?: StyleProp<ViewStyle>;
  /**
   * Left out, there is one "取消" button; an empty list removes the row and the line above it. The
   * last button is bold unless its text is "取消".
   */
  buttons?: DialogButton[];
  /**
   * Turns off the scaling alone; the modal still fades.
   */
  needAnimation?: boolean;
  children?: ReactNode;
}

/** A title, free content and a row of buttons. It stays open until the page sets `visible` to false. */
export function CommonDialog({
  visible = false,
  onCancel,
  title = '标题',
  titleStyle,
  contentStyle,
  titleRightView,
  hiddenTitle = false,
  hiddenLine = false,
  style,
  modalViewStyle,
  buttons = [{ text: '取消' }],
  needAnimation = true,
  children,
}: CommonDialogProps) {
  const alertScale = useScaleIn(visible, needAnimation);
  return (
    <ModalBaseView visible={visible} animationType="fade" onCancel={onCancel} modalViewStyle={modalViewStyle}>
      <Animated.View style={{ transform: [{ scale: alertScale }] }}>
        <ModalMiddleView style={style}>
          {!hiddenTitle && (
            <>
              {title !== '' && (
                <View style={[styles.titleRow, titleStyle]}>
                  <Text style={[styles.title, { color: ThemeColors.getThemeColor() }, contentStyle]}>{title}</Text>
                  {titleRightView}
                </View>
              )}
              <View style={[styles.line, { height: hiddenLine ? 0 : 1 }]} />
            </>
          )}
          {children}
          {buttons.length > 0 && (
            <>
              <View style={[styles.line, styles.lowerLine]} />
              <View style={styles.buttons}>
                {buttons.map(({ text, onPress = onCancel, textStyle, ...look }, index) => (
                  <Fragment key={index}>
                    {index > 0 && <VerticalLine height="100%" />}
                    <RenderCommonBtn
                      title={text}
                      onPress={onPress}
                      textStyle={[confirms(buttons, index) && styles.confirming, textStyle]}
                      {...look}
                    />
                  </Fragment>
                ))}
              </View>
            </>
          )}
        </ModalMiddleView>
      </Animated.View>
    </ModalBaseView>
  );
}

export interface AlertDialogProps extends Pick<
  CommonDialogProps,
  'visible' | 'onCancel' | 'title' | 'contentStyle' | 'style' | 'titleRightView' | 'hiddenTitle' | 'hiddenLine'
> {
  /** The message. */
  content?: string;
  /** Shown in place of the message. */
  contentEl?: ReactNode;
  /** Over the message's text. */
  inputStyle?: StyleProp<TextStyle>;
  /** Over the area around the message. */
  titleStyle?: StyleProp<ViewStyle>;
  /**
   * A button without `onPress` falls back to `onCancel`. The default one has an empty handler,
   * which counts as its own, so pressing it doesn't call `onCancel`.
   */
  button?: DialogButton[];
}

/** A dialog with one centred message. */
export function AlertDialog({
  content,
  contentEl,
  inputStyle,
  titleStyle,
  onCancel = () => {},
  button = [{ text: '确定', onPress: () => {} }],
  ...dialog
}: AlertDialogProps) {
  // `titleStyle` is taken out of the props passed on, so here it shapes the area around the
  // message and never reaches the title's row.
  return (
    <CommonDialog {...dialog} onCancel={onCancel} buttons={button}>
      <View style={[styles.message, titleStyle]}>
        {contentEl || <Text style={[styles.messageText, inputStyle]}>{content}</Text>}
      </View>
    </CommonDialog>
  );
}

/**
 * `confirming` holds just the weight, because it is laid over `buttonText` and a button's own text
 * styles may still override it.
 */
const styles = PlatformStyleSheet.create({
  titleRow: {
    minHeight: 50,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: 15,
    paddingVertical: 8,
  },
  title: {
    fontSize: 19,
    lineHeight: 26,
    fontWeight: '700',
    textAlign: 'center',
    flexShrink: 1,
    includeFontPadding: false,
  },
  line: { backgroundColor: ThemeColors.lineColor },
  lowerLine: { height: 0.8 },
  buttons: {
    flexDirection: 'row',
    backgroundColor: ThemeColors.defaultBackgroundColor,
    borderBottomLeftRadius: 4,
    borderBottomRightRadius: 4,
  },
  button: { flex: 1, height: 50, alignItems: 'center', justifyContent: 'center' },
  buttonText: { fontSize: 17, color: ThemeColors.titleColor, includeFontPadding: false },
  confirming: { fontWeight: '700' },
  message: { minHeight: 50, margin: 20, alignItems: 'center', justifyContent: 'center' },
  messageText: { fontSize: 15, lineHeight: 22, color: ThemeColors.contentColor, textAlign: 'center' },
});
