/*
 * Draws a row of filter entries and, under the pressed one, a drop-down of its choices. The
 * drop-down lives in a modal layer above the page, so the component measures where its bar stands
 * and rebuilds the same layout there: a clear area, the bar, the choices and a dimmed rest. Which
 * choice is in force isn't stored here; it comes in with the filters, and a press only reports
 * back. The state covers just which entry is open and where.
 */
import { useRef, useState } from 'react';
import { Pressable, ScrollView, StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { ThemeColors } from '@/common/base/theme';
import { ModalLayer } from '@/common/components/dialogs/ModalLayer';
import { Icon } from '@/common/components/media/Icon';
import { HorizontalLine } from '@/common/components/rows/lines';
import { look } from '../look';
import type { Choice } from './codes';

/**
 * An entry has either onPress or choices; if both are given, onPress wins and the choices never
 * open.
 */
interface Filter {
  title: string;
  /** For an entry without a drop-down. */
  onPress?: () => void;
  choices?: { name: string; isChosen: boolean; choose: () => void }[];
}

/** An entry of the bar with a drop-down. */
export const choiceFilter = <Code,>(
  choices: Choice<Code>[],
  chosen: Choice<Code>,
  onChoose: (choice: Choice<Code>) => void,
): Filter => ({
  title: chosen.name,
  choices: choices.map(choice => ({
    name: choice.name,
    isChosen: choice.code === chosen.code,
    // Passes on the whole choice, so the caller can use its name as well as its code.
    choose: () => onChoose(choice),
  })),
});

/** A bar of filters. An open drop-down repeats the bar in its place, so that it stays usable. */
export function CoMatchFilterMenu({ filters }: { filters: Filter[] }) {
  // -1 stands for no entry yet: filters[-1] is undefined, so no choices are drawn.
  const [current, setCurrent] = useState(-1);
  const [isOpen, setOpen] = useState(false);
  // Distance of the bar from the top of the window, used as the height of the clear area in the
  // layer. With top at 150, the repeated bar starts 150 down, over the real one.
  const [top, setTop] = useState(0);
  const place = useRef<View>(null);
  const measure = () => place.current?.measureInWindow((_, y) => setTop(y));
  // Leaves current as it is, so a later press on the same entry finds isOpen false and opens it
  // again.
  const close = () => setOpen(false);

  // Pressing entry 0 opens it. Pressing entry 1 then keeps the layer open, as 1 differs from
  // current, and moves to its choices. Pressing 1 again closes it.
  const press = ({ onPress }: Filter, index: number) => {
    if (onPress) {
      close();
      return onPress();
    }
    // Measured anew on each press, as the bar may have moved without a layout event of its own.
    measure();
    setOpen(index !== current || !isOpen);
    setCurrent(index);
  };
  // One element drawn in two places, so the copy in the layer has the same handlers and colours as
  // the bar on the page.
  const bar = (
    <View style={styles.bar}>
      {filters.map((filter, index) => {
        const color = isOpen && index === current ? ThemeColors.getThemeColor() : 'black';
        return (
          <TouchableOpacity key={index} style={styles.entry} onPress={() => press(filter, index)} role="button">
            <Text style={[look.value, styles.title, { color }]} numberOfLines={1}>
              {filter.title}
            </Text>
            <Icon name="triangle-down" size={16} color={color} />
          </TouchableOpacity>
        );
      })}
      <HorizontalLine bottom={0} left={0} right={0} />
    </View>
  );
  // collapsable={false} keeps Android from flattening this view away, which would leave
  // measureInWindow nothing to measure.
  return (
    <View ref={place} collapsable={false} onLayout={measure}>
      {bar}
      <ModalLayer visible={isOpen} animationType="fade" onBack={close}>
        <Pressable accessible={false} focusable={false} style={{ height: top }} onPress={close} />
        {bar}
        <ScrollView style={styles.choices}>
          {filters[current]?.choices?.map(({ name, isChosen, choose }, index) => (
            <TouchableOpacity
              key={index}
              style={[look.spread, styles.choice]}
              role="radio"
              aria-checked={isChosen}
              onPress={() => {
                close();
                choose();
              }}
            >
              <Text style={[look.label, isChosen ? look.accent : styles.other]}>{name}</Text>
              {isChosen && <Icon name="tick" size={18} color={ThemeColors.getThemeColor()} />}
              <HorizontalLine bottom={0} left={15} right={0} />
            </TouchableOpacity>
          ))}
        </ScrollView>
        <Pressable testID="menu-dim" accessible={false} focusable={false} style={styles.dim} onPress={close} />
      </ModalLayer>
    </View>
  );
}

const styles = StyleSheet.create({
  bar: { height: 44, flexDirection: 'row', backgroundColor: 'white' },
  entry: { flex: 1, flexDirection: 'row', alignItems: 'center', justifyContent: 'center', paddingHorizontal: 3 },
  title: { flexShrink: 1 },
  choices: { flexGrow: 0, maxHeight: 300, backgroundColor: 'white' },
  choice: { height: 46, paddingHorizontal: 15 },
  other: { color: '#3B3B3C' },
  dim: { flex: 1, backgroundColor: 'rgba(0, 0, 0, 0.6)' },
});
