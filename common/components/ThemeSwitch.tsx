/*
 * Draws a switch whose position comes from its owner's `value`, while the press handler merely
 * reports the opposite value. The knob slides once the owner has passed the new value down; if the
 * owner refuses, it stays where it is.
 */
import { useEffect, useState } from 'react';
import { Animated, Easing, Pressable } from 'react-native';
import { disabledColor, PlatformStyleSheet, ThemeColors } from '../base/theme';

interface ThemeSwitchProps {
  value: boolean;
  onValueChange?: (value: boolean) => void;
  disabled?: boolean;
  /** What it switches, for screen readers. */
  label?: string;
}

/**
 * How far the knob travels: the track's 44 less 2 of padding on both sides and the knob's 22
 * leaves 18.
 */
const way = 18;

/** On or off, as its owner says: a press only asks for the other. */
export function ThemeSwitch({ value, onValueChange, disabled = false, label }: ThemeSwitchProps) {
  // Starts at the place of the first value, so a switch that is on doesn't slide in when it
  // appears.
  const [offset] = useState(() => new Animated.Value(value ? way : 0));
  useEffect(() => {
    const slide = Animated.timing(offset, { toValue: value ? way : 0, duration: 150, easing: Easing.out(Easing.quad), useNativeDriver: true });
    slide.start();
    // A change midway, or unmounting, ends the running slide before another takes over the same
    // offset.
    return () => slide.stop();
  }, [offset, value]);
  return (
    <Pressable
      style={[styles.track, { backgroundColor: value ? ThemeColors.getThemeColor() : disabledColor }, disabled && styles.disabled]}
      hitSlop={9}
      disabled={disabled}
      onPress={() => onValueChange?.(!value)}
      accessibilityRole="switch"
      accessibilityLabel={label}
      accessibilityState={{ checked: value, disabled }}>
      <Animated.View style={[styles.knob, { transform: [{ translateX: offset }] }]} />
    </Pressable>
  );
}

const styles = PlatformStyleSheet.create({
  track: { width: 44, height: 26, borderRadius: 13, padding: 2 },
  knob: { width: 22, height: 22, borderRadius: 11, backgroundColor: 'white' },
  disabled: { opacity: 0.5 },
});
