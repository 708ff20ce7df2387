/*
 * Lets the user pick a named place from a short list below the map. The list is filled from two
 * sides: by each report of the map's centre and by each change of the search text. Both go through
 * lookUp, which also selects the first result. Confirming hands the title of the selected place to
 * useMapCentre, which sends it with the centre and closes the page.
 */
import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { useKeyboardHeight } from '@/app/device/useKeyboardHeight';
import { passOnFault } from '@/app/hooks/failures';
import { useClosePage } from '@/app/navigation/useClosePage';
import { MapWebService, type MapPlace } from '@/business/domain/mapWebService';
import { getScreenHeight, navBarStyle } from '@/common/base/screen';
import { ThemeColors } from '@/common/base/theme';
import { ClearableInput } from '@/common/components/inputs/ClearableInput';
import { ThemeButton } from '@/common/components/inputs/ThemeButton';
import { Icon } from '@/common/components/media/Icon';
import { Page } from '@/common/components/page/Page';
import { SettingRow } from '@/common/components/rows/SettingRow';
import { MapFrame } from './MapFrame';
import { useMapCentre } from './useMapCentre';

const green = '#57BE6A';
/**
 * Longer results are cut to this many rows.
 */
const mostPlaces = 4;

/** Picks a place near the map's centre, or one that is searched for. */
export default function MapSearchPage({ isFromInfoPage }: { isFromInfoPage?: boolean }) {
  const close = useClosePage();
  const keyboardHeight = useKeyboardHeight();
  const [keyword, setKeyword] = useState('');
  const [places, setPlaces] = useState<MapPlace[]>([]);
  // Kept as a whole place and not as an index, because the list is replaced by every successful
  // lookup.
  const [chosen, setChosen] = useState<MapPlace>();

  // Takes a function and not a promise, so that no request starts when the check below turns it
  // away.
  const lookUp = (find: () => Promise<MapPlace[]>) => {
    // Without isFromInfoPage the list stays empty, and confirming sends an empty address.
    if (!isFromInfoPage) return;
    find().then(found => {
      // An empty result leaves the last places and the choice among them on the page.
      if (!found.length) return;
      setPlaces(found.slice(0, mostPlaces));
      // Replaces the user's choice too, so confirming without a tap takes the first result.
      setChosen(found[0]);
    }, passOnFault);
  };
  // Near places are looked up for the point just reported, because centre still holds the one
  // before at that moment.
  const { centre, confirm, frameProps } = useMapCentre(point => lookUp(() => MapWebService.placesNear(point)));
  const search = (text: string) => {
    setKeyword(text);
    // The map's centre goes along with the text, so suggestions can depend on where the map is.
    lookUp(() => MapWebService.suggestPlaces(centre, text));
  };

  // The map gives up the height of the keyboard to keep the input and the list in view: a screen
  // of 800 with a keyboard of 300 leaves 560 - 300 = 260. The page has an empty bar, so the
  // buttons lie over the map and keep clear of the status bar themselves; the gap between them
  // lets touches through to the map. A place at distance 0 shows 0m, and one without a distance
  // shows its address alone.
  return (
    <Page bar={<></>} ground="white" hasBottomInset>
      <MapFrame {...frameProps} style={{ height: getScreenHeight() * 0.7 - keyboardHeight }} />
      <View style={[styles.buttons, { top: navBarStyle().paddingTop + 10 }]} pointerEvents="box-none">
        <ThemeButton
          title="取消"
          enabledColor="white"
          style={styles.button}
          titleStyle={styles.plain}
          onPress={close}
        />
        <ThemeButton
          title="确定"
          enabledColor={green}
          style={styles.button}
          titleStyle={styles.white}
          onPress={() => confirm(chosen?.title ?? '')}
        />
      </View>
      <ClearableInput
        style={styles.search}
        inputStyle={styles.searchText}
        inputProps={{
          placeholder: '搜索地点',
          returnKeyType: 'search',
          value: keyword,
          onChangeText: search,
          // Searches for the same text again, which helps when the lookup made while typing has
          // failed.
          onSubmitEditing: () => search(keyword),
        }}
      />
      <ScrollView keyboardShouldPersistTaps="handled">
        {places.map(place => (
          <SettingRow
            key={place.id}
            title={place.title}
            subTitle={place.distance === undefined ? place.address : `${place.distance}m | ${place.address}`}
            right={place.id === chosen?.id ? <Icon name="tick" size={22} color={green} /> : null}
            onPress={() => setChosen(place)}
          />
        ))}
      </ScrollView>
    </Page>
  );
}

/**
 * Set on the row that spans the map, space-between pushes the two buttons to its ends.
 */
const styles = StyleSheet.create({
  buttons: { position: 'absolute', left: 15, right: 15, flexDirection: 'row', justifyContent: 'space-between' },
  button: { paddingHorizontal: 15, borderWidth: 0, boxShadow: '0 1px 6px rgba(0,0,0,0.2)' },
  plain: { fontWeight: '400', color: ThemeColors.titleColor },
  white: { color: 'white' },
  search: { height: 40, margin: 10, marginBottom: 0, borderRadius: 4, backgroundColor: ThemeColors.inputBgColor },
  searchText: { fontSize: 16, textAlign: 'center' },
});
