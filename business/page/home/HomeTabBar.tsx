/*
 * Draws the bar at the foot of the home screen from a fixed table of five places: four tabs and,
 * in the middle, a round button that opens the inbound page. The chosen tab isn't kept here. It
 * comes in as a prop, and a press on another tab first tells listeners by a device event and then
 * hands the new place to the store action. The middle button takes a path of its own and leaves
 * the chosen tab alone.
 */
import { Image, StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { useActions } from '@/app/store/hooks';
import { iosBottom } from '@/common/base/screen';
import { ThemeColors } from '@/common/base/theme';
import type { DrawingName } from '@/common/components/media/drawings';
import { Icon } from '@/common/components/media/Icon';
import { emitDeviceEvent } from '@/native/events';
import { iconTabHomeHomeNotSelectImg, iconTabHomeHomeSelectImg } from '@/business/domain/editionPictures';
import { tabPlaces } from '@/business/domain/homeTabs';
import { openFunction } from '@/business/domain/inbound/openFunction';
import { selectTab } from './tabs';
import { useBackKey } from './useBackKey';

interface Tab {
  place: number;
  title: string;
  /** A solid twin of the drawing, named "…-on", marks the chosen tab. The edition has its own pictures for the first. */
  drawing?: 'tab-parcel' | 'tab-data' | 'tab-me';
}

/**
 * The order here is the order on screen. Presses and the selected mark go by `place`, not by the
 * index. The entry with the empty title is the inbound button, whose branch in the bar never reads
 * title or drawing.
 */
const tabs: Tab[] = [
  { place: tabPlaces.home, title: '首页' },
  { place: tabPlaces.parcel, title: '包裹', drawing: 'tab-parcel' },
  { place: tabPlaces.inbound, title: '' },
  { place: tabPlaces.data, title: '数据', drawing: 'tab-data' },
  { place: tabPlaces.me, title: '我', drawing: 'tab-me' },
];

const grey = ThemeColors.contentColor;

function TabPicture({ drawing, isSelected }: { drawing: Tab['drawing']; isSelected: boolean }) {
  // Of the entries that get this far only the home tab has no drawing, so another tab added
  // without one would show the home pictures.
  if (!drawing)
    return (
      <Image source={isSelected ? iconTabHomeHomeSelectImg() : iconTabHomeHomeNotSelectImg()} style={styles.picture} />
    );
  const name: DrawingName = isSelected ? `${drawing}-on` : drawing;
  return <Icon name={name} size={23} color={isSelected ? ThemeColors.getThemeColor() : grey} />;
}

export function HomeTabBar({ selectedTab }: { selectedTab: number }) {
  const { selectTabTo, openFunctionTo } = useActions({ selectTabTo: selectTab, openFunctionTo: openFunction });
  useBackKey();

  const press = (place: number) => {
    // Pressing the chosen tab does nothing, so listeners never get an event whose two places are
    // equal.
    if (place === selectedTab) return;
    // `preSelected` is the tab of the render that was pressed, thus the one being left.
    emitDeviceEvent('onSelectedTab', { selected: place, preSelected: selectedTab });
    void selectTabTo(place);
  };

  return (
    <View style={styles.bar} accessibilityRole="tablist">
      {tabs.map(({ place, title, drawing }) => {
        // No tab is chosen here: the button skips `press`, so the bar sends no "onSelectedTab" and
        // the tab underneath stays chosen.
        if (place === tabPlaces.inbound) {
          const openInbound = () => void openFunctionTo({ page: 'BatchInputGoodsPage', params: { type: 'one' } });
          return (
            <TouchableOpacity
              key={place}
              style={styles.tab}
              activeOpacity={0.7}
              onPress={openInbound}
              accessibilityRole="button"
              accessibilityLabel="扫描入库"
            >
              <View style={[styles.inbound, { backgroundColor: ThemeColors.getThemeColor() }]}>
                <Icon name="scan" size={24} />
              </View>
            </TouchableOpacity>
          );
        }
        const isSelected = place === selectedTab;
        return (
          <TouchableOpacity
            key={place}
            style={styles.tab}
            activeOpacity={0.7}
            onPress={() => press(place)}
            accessibilityRole="tab"
            aria-selected={isSelected}
          >
            <TabPicture drawing={drawing} isSelected={isSelected} />
            <Text
              style={[
                styles.title,
                isSelected && styles.selectedTitle,
                isSelected && { color: ThemeColors.getThemeColor() },
              ]}
            >
              {title}
            </Text>
          </TouchableOpacity>
        );
      })}
    </View>
  );
}

/**
 * The bar grows by the bottom inset and pads by the same amount, so the tabs keep their room: with
 * an inset of 34 it is 87 high, and 53 remain, top border included.
 */
const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    height: 53 + iosBottom,
    paddingBottom: iosBottom,
    backgroundColor: 'white',
    borderTopWidth: StyleSheet.hairlineWidth,
    borderTopColor: '#d9d9d9',
  },
  tab: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  picture: { width: 23, height: 23 },
  title: { marginTop: 2, fontSize: 11, lineHeight: 15, color: grey, includeFontPadding: false },
  selectedTitle: { fontWeight: '700' },
  inbound: { width: 69, height: 40, borderRadius: 20, alignItems: 'center', justifyContent: 'center' },
});
