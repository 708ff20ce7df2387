/*
 * Draws a track with a thumb that slides whenever `value` changes. A press reports the opposite
 * value and moves nothing itself: the thumb follows once the owner passes the new `value` back,
 * and stays put if the owner refuses.
 */
import { useEffect, useState } from 'react';
import { Animated, Pressable } from 'react-native';
import { PlatformStyleSheet, ThemeColors } from '@/common/base/theme';
import { hasNativeDriver } from '@/native/nativeDriver';

interface ThemeSwitchProps {
  value?: boolean;
  onValueChange?: (value: boolean) => void;
  disabled?: boolean;
  accessibilityLabel?: string;
}

/**
 * The thumb's travel: track 44, less padding 2 + 2, less thumb 22, is 18. A change to those sizes
 * must change this too.
 */
const way = 18;

/** The app's switch, alike on every platform. It shows `value`, and only asks for a change. */
export function ThemeSwitch({ value = false, onValueChange, disabled = false, accessibilityLabel }: ThemeSwitchProps) {
  // Made once and kept between renders. It starts at the end that fits `value`, so a switch that
  // is on does not slide at first sight.
  const [offset] = useState(() => new Animated.Value(value ? way : 0));
  useEffect(() => {
    const slide = Animated.timing(offset, {
      toValue: value ? way : 0,
      duration: 150,
      useNativeDriver: hasNativeDriver,
    });
    slide.start();
    // A change in mid-slide stops the old slide, and the next one sets out from where the thumb
    // is.
    return () => slide.stop();
  }, [offset, value]);
  return (
    <Pressable
      role="switch"
      aria-checked={value}
      accessibilityLabel={accessibilityLabel}
      disabled={disabled}
      hitSlop={{ top: 10, bottom: 10 }}
      style={[
        styles.track,
        { backgroundColor: value ? ThemeColors.getThemeColor() : '#CFCFCF' },
        disabled && styles.disabled,
      ]}
      onPress={() => onValueChange?.(!value)}
    >
      <Animated.View style={[styles.thumb, { transform: [{ translateX: offset }] }]} />
    </Pressable>
  );
}

const styles = PlatformStyleSheet.create({
  track: { width: 44, height: 26, borderRadius: 13, padding: 2 },
  thumb: {
    width: 22,
    height: 22,
    borderRadius: 11,
    backgroundColor: 'white',
    boxShadow: '0 1px 2px rgba(0, 0, 0, 0.2)',
  },
  disabled: { opacity: 0.5 },
});
