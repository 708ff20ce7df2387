/*
 * Shows a list of choices and reports the position of the chosen one. `show` on the ref sets
 * `isOpen`; then either `BottomSheet` renders the entries, or an effect hands the system's sheet
 * to the layer below, which opens it once no layer is in the way. Both ways end in the same
 * `onPress`, so callers need not know which sheet was shown.
 */
import { use, useEffect, useEffectEvent, useImperativeHandle, useState, type Ref } from 'react';
import { ActionSheetIOS, ScrollView, Text, TouchableOpacity } from 'react-native';
import { PageContext } from '@/app/navigation/hooks';
import { isIos } from '@/native/platform';
import { getScreenHeight } from '@/common/base/screen';
import { PlatformStyleSheet, StateColors, ThemeColors } from '@/common/base/theme';
import { BottomSheet } from './BottomSheet';
import { Below } from './ModalLayer';
import { HorizontalLine, Spacer } from '../rows/lines';

export interface OptionSheetHandle {
  show: () => void;
}

interface OptionSheetProps {
  ref?: Ref<OptionSheetHandle>;
  texts: readonly string[];
  /** Position of the entry that stands apart; a tap outside counts as a tap on it. */
  cancelIndex?: number;
  title?: string;
  tintColor?: string;
  destructiveIndex?: number;
  /** Use the app's own sheet on iOS too. */
  needCustom?: boolean;
  /**
   * The position counts in `texts` as given, with the cancel entry included: if that stands at 0,
   * the first real choice is 1. Without a cancel entry, a tap outside the app's own sheet closes
   * it and this isn't called.
   */
  onPress: (index: number) => void;
}

/** A short list of choices from the bottom of the screen: the system's own on iOS, elsewhere rendered by the app. */
export function OptionSheet({
  ref,
  texts,
  cancelIndex = -1,
  title,
  tintColor = '#333',
  destructiveIndex,
  needCustom = false,
  onPress,
}: OptionSheetProps) {
  const [isOpen, setOpen] = useState(false);
  useImperativeHandle(ref, () => ({ show: () => setOpen(true) }));

  const isOwn = !isIos() || needCustom;
  // As an effect event it reads the props of the latest render when the wait ends, and new `texts`
  // don't make the effect queue the sheet again.
  const openSystemSheet = useEffectEvent(() => {
    setOpen(false); // from here on it is the system's
    // Compared with zero because 0 is a valid position; only a negative index means that there is
    // no cancel entry.
    const cancelButtonIndex = cancelIndex < 0 ? undefined : cancelIndex;
    ActionSheetIOS.showActionSheetWithOptions(
      { options: [...texts], cancelButtonIndex, title, tintColor, destructiveButtonIndex: destructiveIndex },
      onPress,
    );
  });
  const below = use(Below);
  const { isTop } = use(PageContext);
  // If another page covers this one during the wait, the sheet is taken back, but `isOpen` stays
  // true, so it queues again once the page is on top.
  const isDue = isOpen && !isOwn && isTop;
  // `afterFade` returns the function that withdraws the request, which serves as the effect's
  // cleanup on unmount too.
  useEffect(() => (isDue ? below.afterFade(() => openSystemSheet()) : undefined), [below, isDue]);

  const choose = (index: number) => {
    // Closing first lets `onPress` call `show` again: the later `setOpen(true)` wins.
    setOpen(false);
    onPress(index);
  };
  const entries = texts.map((text, index) => ({
    text,
    color: index === destructiveIndex ? StateColors.failure.text : tintColor,
    press: () => choose(index),
  }));
  // Undefined for the default -1. With `texts` of ['取消', 'A', 'B'] and `cancelIndex` 0, A and B go
  // into the scrolling list and still report 1 and 2, while 取消 stands below it and doesn't scroll
  // away.
  const cancel = entries[cancelIndex];
  return (
    <BottomSheet visible={isOpen && isOwn} onCancel={cancel?.press ?? (() => setOpen(false))}>
      {title ? <Text style={styles.title}>{title}</Text> : null}
      <ScrollView style={styles.entries} bounces={false}>
        {entries.map((entry, index) => entry !== cancel && <SheetEntry key={index} {...entry} />)}
      </ScrollView>
      {cancel && <Spacer />}
      {cancel && <SheetEntry {...cancel} />}
    </BottomSheet>
  );
}

function SheetEntry({ text, color, press }: { text: string; color: string; press: () => void }) {
  return (
    <TouchableOpacity style={styles.entry} onPress={press} accessibilityRole="button">
      <Text style={[styles.text, { color }]} numberOfLines={1}>
        {text}
      </Text>
      <HorizontalLine bottom={0} left={0} right={0} />
    </TouchableOpacity>
  );
}

const styles = PlatformStyleSheet.create({
  title: {
    paddingHorizontal: 20,
    paddingVertical: 15,
    fontSize: 13,
    lineHeight: 18,
    textAlign: 'center',
    color: ThemeColors.contentColor,
  },
  entries: { flexGrow: 0, maxHeight: getScreenHeight() * 0.6 },
  entry: { height: 52, paddingHorizontal: 20, alignItems: 'center', justifyContent: 'center' },
  text: { fontSize: 16, lineHeight: 22, includeFontPadding: false },
});
