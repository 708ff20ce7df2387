/*
 * Draws the parcel tab as a bar, state tabs, a filter bar, the list and the panels that overlay
 * them. What is shown comes from the state that `useParcelTab` hands over, and presses go back to
 * its `ParcelTab` or its openers, so a change of a filter returns here as a new state and a new
 * render. The drop menu is the exception: it is driven through a ref, and this component only has
 * to see that it closes when the user turns to something else.
 */
import { StyleSheet, View } from 'react-native';
import { useActions } from '@/app/store/hooks';
import { toggleShowUpdate } from '@/app/store/slices';
import { navBarStyle } from '@/common/base/screen';
import { Page } from '@/common/components/page/Page';
import { AnimatedDropMenu } from '@/common/components/pickers/AnimatedDropMenu';
import { FilterPanel } from '@/common/components/pickers/FilterPanel';
import { PageTabs } from '@/common/components/page/PageTabs';
import { PickerPanel } from '@/common/components/pickers/PickerPanel';
import { settings } from '@/settings';
import { IconButton } from '@/common/components/inputs/IconButton';
import { ParcelList } from '@/business/components/parcel/ParcelList';
import { ParcelRow } from '@/business/components/parcel/ParcelRow';
import { hasPhotos } from '@/business/components/parcel/parcelPhotos';
import { outWayNameOf } from '@/business/components/parcel/parcelTexts';
import { shelfChoiceOf } from '@/business/components/parcel/shelfWheels';
import { filterBarHeight, ParcelFilterBar } from './ParcelFilterBar';
import { tabs } from './ParcelTab';
import { useParcelTab } from './useParcelTab';

/**
 * Put together once, when the module is loaded, so a later change of the host type doesn't show
 * here.
 */
const title = `包裹管理${settings.hostType === 'test' ? '（测试）' : ''}`;

/** The home screen's parcel tab: all parcels of the station by their state. */
export default function ParcelView() {
  // What isn't named here goes on to `ParcelFilterBar` as `openers`. A new field in the hook's
  // result therefore reaches that bar too, unless it is taken out here.
  const {
    tab,
    state,
    totalCount,
    menu,
    hideMenu,
    toggleMenu,
    shelfPicker,
    shelfColumns,
    open,
    openDetail,
    openMenuPage,
    openPhotos,
    ...openers
  } = useParcelTab();
  const { topMenuFilterIndex: place } = state;
  const { toggleShowUpdateTo } = useActions({ toggleShowUpdateTo: toggleShowUpdate });
  // The last tab has an empty menu and an unknown place has none; both give an empty list, and the
  // dots button is left out.
  const { menu: menuSelect = [] } = tabs[place] ?? {};

  // React Native asks the innermost view first, so this root gets just the touches that nothing
  // inside has claimed. Letting go of such a touch closes the menu.
  return (
    <View style={styles.tab} onStartShouldSetResponder={() => true} onResponderRelease={hideMenu}>
      <Page
        left={null}
        title={title}
        onLongPress={() => void toggleShowUpdateTo()}
        right={
          <>
            {menuSelect.length > 0 && <IconButton name="dots" label="更多" onPress={toggleMenu} />}
            <IconButton name="search" label="搜索" onPress={() => open('SearchParcelPage')} />
          </>
        }
      >
        <PageTabs
          tabs={tabs}
          selected={place}
          onPress={index => {
            // The menu's entries belong to the tab that is left, so it closes before the place
            // changes.
            hideMenu();
            tab.pressTab(index);
          }}
        />
        <ParcelFilterBar state={state} count={totalCount} openSeveral={() => open('MultiPackagePage')} {...openers} />
        <ParcelList
          records={tab.searchList}
          fetchNextData={tab.fetchNextData}
          emptyKind="parcels"
          renderRow={({ item }) => (
            <ParcelRow
              item={item}
              outWayName={outWayNameOf(item, '出库')}
              isShowPic={hasPhotos(item, place)}
              itemOnPress={({ itemData }) => openDetail(itemData)}
              picOnPress={() => openPhotos(item)}
            />
          )}
        />
        <FilterPanel
          visible={state.isShowFilterView}
          buttons={state.sortList}
          selected={state.sortName}
          onTouchedItemIndex={tab.pressOption}
          cancelOrConfirmPress={tab.pressFilterButton}
          hiddenPress={tab.closeFilter}
          onCancel={tab.closeFilter}
          modalStyles={{ height: 88 + filterBarHeight(place) }}
        />
        <AnimatedDropMenu ref={menu} menuSelect={menuSelect} itemPress={openMenuPage} animateStyle={styles.menu} />
        <PickerPanel
          ref={shelfPicker}
          pickerTitleText="货架"
          pickerData={shelfColumns}
          selectedValue={shelfChoiceOf(state.frameCode)}
          onConfirm={tab.chooseShelf}
        />
      </Page>
    </View>
  );
}

/**
 * The menu hangs right below the navigation bar, whose height is read once when the module loads.
 */
const styles = StyleSheet.create({
  tab: { flex: 1 },
  menu: { top: navBarStyle().height, right: 8 },
});
