/*
 * Lists one brand's parcels with filters for days, brand and upload state, lets the operator tick
 * rows and signs for the ticked ones. The loading, filtering and signing live in useSignList; this
 * page draws their state and keeps only whether its pickers are open. A choice in a picker goes to
 * the hook, which searches again and hands back new records.
 */
import { useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { GivenDays } from '@/business/components/parcel/dayRanges';
import { ParcelRow } from '@/business/components/parcel/ParcelRow';
import { iosBottom, navBarStyle } from '@/common/base/screen';
import { ThemeColors } from '@/common/base/theme';
import { ActionSheetView, type ActionSheetHandle } from '@/common/components/dialogs/ActionSheetView';
import { ThemeButton } from '@/common/components/inputs/ThemeButton';
import { EmptyRecords, RecordList } from '@/common/components/lists/RecordList';
import { BatchActionBar } from '@/common/components/page/BatchActionBar';
import { Page } from '@/common/components/page/Page';
import { DropDownMenu } from '@/common/components/pickers/DropDownMenu';
import { FilterButton, shortRange } from '@/common/components/pickers/FilterButton';
import { Spacer } from '@/common/components/rows/lines';
import { RiskNotice } from './RiskNotice';
import { askForBrand, uploadStates, useSignList } from './useSignList';

/**
 * Names both the page and the button that signs.
 */
const title = '签收不出库';

/** Reports parcels to their express company as signed for while they stay on the shelf. */
export default function SignNoOutputPage(params: GivenDays & { selectCompany?: unknown }) {
  // The selection goes by the record objects themselves. A row is drawn from a copy that carries
  // isSelected, so toggle must be given the original item and not that copy.
  const { records, selection, selectCompany, brands, ...list } = useSignList(params);
  // The brand sheet is opened through its handle, unlike the state menu, which follows showStates.
  const brandSheet = useRef<ActionSheetHandle>(null);
  const [showStates, setShowStates] = useState(false);
  return (
    <Page title={title}>
      <RiskNotice />
      <View style={styles.filters}>
        <FilterButton title={shortRange(list.days.range)} onPress={list.days.openCalendar} />
        <FilterButton title={selectCompany?.name ?? '快递类型'} isFlexible onPress={() => brandSheet.current?.show()} />
        <FilterButton title="推送状态" isOn={list.isFiltered} onPress={() => setShowStates(true)} />
      </View>
      <View style={styles.list}>
        <RecordList
          records={records}
          keyExtractor={({ parcelId }) => String(parcelId)}
          ListHeaderComponent={Spacer}
          ItemSeparatorComponent={Spacer}
          {...(list.hasNoBrand && {
            // Spread in only when the brands have loaded or failed and none can be used. Asking
            // for more rows then gives a reminder instead of a request, and the empty list reports
            // on the brand request. Retrying reloads the brands, without which there is nothing to
            // search for.
            fetchNextData: async () => askForBrand(),
            ListEmptyComponent: (
              <EmptyRecords records={{ hasFailed: brands.hasFailed, reply: brands.data }} onRetry={brands.reload} />
            ),
          })}
          renderRow={({ item }) => (
            <ParcelRow
              item={{ ...item, isSelected: selection.isSelected(item) }}
              originType="SignNoOutputPage"
              isCanSelect
              isNeedShowStatus={false}
              itemBatchSelectPress={() => selection.toggle(item)}
            />
          )}
        />
      </View>
      <BatchActionBar
        isBatch
        {...selection.barProps}
        buttonEl={<ThemeButton title={title} style={styles.sign} titleStyle={styles.signTitle} onPress={list.sign} />}
      />
      <ActionSheetView
        ref={brandSheet}
        title="选择快递品牌"
        options={list.companyOpenList}
        onPress={list.chooseBrand}
      />
      <DropDownMenu
        visible={showStates}
        position="right"
        style={styles.states}
        titles={uploadStates}
        onCancel={() => setShowStates(false)}
        onTouchedItemIndex={status => {
          // The menu gives the index of the touched title, which is also the status number that
          // the server is sent.
          setShowStates(false);
          list.chooseState(status);
        }}
      />
    </Page>
  );
}

/**
 * The list's bottom margin leaves 48, the height of the sign button, plus the bottom inset free,
 * so the last row isn't covered by the action bar.
 */
const styles = StyleSheet.create({
  filters: {
    flexDirection: 'row',
    justifyContent: 'space-between',
    gap: 12,
    paddingHorizontal: 10,
    backgroundColor: 'white',
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: ThemeColors.lineColor,
  },
  list: { flex: 1, marginBottom: 48 + iosBottom },
  sign: { width: 136, height: 48, borderRadius: 0 },
  signTitle: { color: 'white' },
  states: { marginTop: navBarStyle().height + 62 },
});
