import { StyleSheet, TouchableOpacity, View } from 'react-native';
import { useActions, useAppSelector } from '@/app/store/hooks';
import { toggleShowUpdate } from '@/app/store/slices';
import { navBarStyle } from '@/common/base/screen';
import { ThemeColors } from '@/common/base/theme';
import { Page } from '@/common/components/page/Page';
import { AnimatedDropMenu } from '@/common/components/pickers/AnimatedDropMenu';
import { FilterPanel } from '@/common/components/pickers/FilterPanel';
import { Icon } from '@/common/components/media/Icon';
import { PageTabs } from '@/common/components/page/PageTabs';
import { PickerPanel } from '@/common/components/pickers/PickerPanel';
import { settings } from '@/settings';
import { ParcelList } from '@/business/components/parcel/ParcelList';
import { ParcelListItem } from '@/business/components/parcel/ParcelListItem';
import { hasPhotos } from '@/business/components/parcel/parcelPhotos';
import { outWayNameOf } from '@/business/components/parcel/parcelTexts';
import { filterBarHeight, ParcelFilterBar } from './ParcelFilterBar';
import { tabs } from './ParcelTab';
import { useParcelTab } from './useParcelTab';

const title = `包裹管理${settings.hostType === 'test' ? '（测试）' : ''}`;

/** The home screen's parcel tab: all parcels of the station by their state. */
export default function ParcelView() {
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
  const rkSettingData = useAppSelector(({ setting }) => setting.rkSettingData);
  const expressCompanyList = useAppSelector(({ express }) => express.expressCompanyList);
  const { menu: menuSelect = [] } = tabs[place] ?? {};

  return (
    <View style={styles.tab} onStartShouldSetResponder={() => true} onResponderRelease={hideMenu}>
      <Page
        left={null}
        title={title}
        onLongPress={() => void toggleShowUpdateTo()}
        right={
          <>
            {menuSelect.length > 0 && (
              <TouchableOpacity
                style={styles.button}
                onPress={toggleMenu}
                accessibilityRole="button"
                accessibilityLabel="更多"
              >
                <Icon name="dots" size={24} color={ThemeColors.titleColor} />
              </TouchableOpacity>
            )}
            <TouchableOpacity
              style={styles.button}
              onPress={() => open('SearchParcelPage')}
              accessibilityRole="button"
              accessibilityLabel="搜索"
            >
              <Icon name="search" size={24} color={ThemeColors.titleColor} />
            </TouchableOpacity>
          </>
        }
      >
        <PageTabs
          tabs={tabs}
          selected={place}
          onPress={index => {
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
            <ParcelListItem
              item={item}
              rkSettingData={rkSettingData}
              expressCompanyList={expressCompanyList}
              isShowComment={Boolean(item.comment)}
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
          selectedValue={tab.shelfChoice}
          onConfirm={tab.chooseShelf}
        />
      </Page>
    </View>
  );
}

const styles = StyleSheet.create({
  tab: { flex: 1 },
  button: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
  menu: { top: navBarStyle().height, right: 8 },
});
