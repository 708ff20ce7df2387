import { useState } from 'react';
import { Image, StyleSheet } from 'react-native';
import type { HomeMenuEntry } from '@/app/store/menuEntries';
import { ThemeColors } from '@/common/base/theme';
import type { IconName } from '@/common/components/media/drawings';
import { Icon } from '@/common/components/media/Icon';

/** The built-in menu pictures that an entry may name. */
export const menuIcon: readonly IconName[] = [
  'batchInput',
  'photograph',
  'queuingForPickup',
  'questionGoods',
  'sendExpress',
  'learn',
  'more',
  'moveData',
  'plateStock',
  'printLabel',
  'printHj',
  'inputIntercept',
  'privacyInput',
];

const size = 27;

/** The picture of one function: the server's own where it gives an address, else one of ours. */
export function MenuPicture({ entry: { icon, pic } }: { entry: HomeMenuEntry }) {
  const [brokenIcon, setBrokenIcon] = useState<string>();
  if (icon?.startsWith('http') && icon !== brokenIcon) {
    return (
      <Image source={{ uri: icon }} style={styles.picture} resizeMode="contain" onError={() => setBrokenIcon(icon)} />
    );
  }
  const name = menuIcon.find(known => known === pic);
  // A function of the server without a picture still gets one, so that its cell looks like the others.
  return (
    <Icon name={name ?? 'star'} size={size} color={ThemeColors.titleColor} accentColor={ThemeColors.getThemeColor()} />
  );
}

const styles = StyleSheet.create({ picture: { width: size, height: size } });
