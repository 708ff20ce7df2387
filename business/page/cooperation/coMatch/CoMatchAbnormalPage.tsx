/*
 * Shows the records that one search returns and lets the user tick rows and send those parcels up
 * again. The search hook holds the query and the records, and the search bar, the brand chips and
 * the list all work through it. Ticks live in the selection, which both the rows and the bar at
 * the bottom read. A new upload takes the ticked ids, waits for the reply and then searches again,
 * so the list shows the state after the upload.
 */
import { ScrollView, StyleSheet, Text, TouchableOpacity } from 'react-native';
import { useAsk } from '@/app/hooks/useAsk';
import { useSubmit } from '@/app/hooks/useSubmit';
import { usePageFocus } from '@/app/navigation/hooks';
import { useStationId } from '@/app/store/hooks';
import { Tick } from '@/business/components/parcel/ParcelListItem';
import { StateColors } from '@/common/base/theme';
import { Toast } from '@/common/base/toast';
import { RecordList } from '@/common/components/lists/RecordList';
import { useSelection } from '@/common/components/lists/useSelection';
import { BatchCountBar } from '@/common/components/page/BatchCountBar';
import { Page } from '@/common/components/page/Page';
import { look } from '../look';
import { coMatchBrandList, type MailType } from './codes';
import { reuploadParcelByIdsAction } from './coMatchApi';
import { RecordRow, TableHead, WaybillSearchBar } from './recordParts';
import { useRecordSearch } from './useRecordSearch';

/**
 * The toast in reupload spells this limit out as 50, so the two have to change together.
 */
const mostAtOnce = 50;

/** Records whose upload failed, to be sent again. */
export default function CoMatchAbnormalPage({ date, mailType = 'disp' }: { date?: string; mailType?: MailType }) {
  const stationId = useStationId();
  const ask = useAsk();
  // A missing date becomes null, which means no filter by day. The default 'disp' applies only
  // when the caller gives no mailType; StatisticsTab opens this page with 'abnormal'.
  const { query, records, search, searchBarProps, listProps } = useRecordSearch({ date: date ?? null, mailType });
  // Ticks belong to the rows as they were loaded: a first page that is read anew has none.
  const selection = useSelection(records.data, record => record, { clearsWhen: 'all' });
  // Starts the search when the page appears; without it nothing here would load records until the
  // user searched or chose a brand.
  usePageFocus({ componentWillAppear: () => void search() });

  const reupload = useSubmit(async () => {
    const parcelIds = selection.selected.map(({ parcelId }) => parcelId);
    // Both checks come before the request, so a refused press sends nothing and keeps the ticks.
    // With 0 ticks the first toast shows, 50 ticks pass, and 51 are refused as a whole instead of
    // being cut down to 50.
    if (!parcelIds.length) return Toast.showShortCenter('请选择要重传的异常件～');
    if (parcelIds.length > mostAtOnce) return Toast.showShortCenter('单次最多重传50条~');
    // If this rejects, the lines below don't run: no success toast appears and the list isn't
    // searched again.
    await ask(reuploadParcelByIdsAction, { stationId, parcelIds });
    Toast.showShortBottom('重传成功');
    await search();
  });
  return (
    <Page title="异常件">
      <WaybillSearchBar {...searchBarProps} />
      <BrandChips chosen={query.companyId} onChoose={companyId => void search({ companyId })} />
      <TableHead titles={['选择', '品牌', ' 单号']} />
      <RecordList
        {...listProps}
        renderRow={({ item, index }) => (
          <TouchableOpacity
            role="checkbox"
            aria-checked={selection.isSelected(item)}
            onPress={() => selection.toggle(item)}
          >
            <RecordRow
              record={item}
              mark={<Tick isSelected={selection.isSelected(item)} />}
              isLast={index === records.data.length - 1}
            >
              <Text style={[look.note, styles.reason]}>失败原因：{item.dispatchReturnMsg}</Text>
            </RecordRow>
          </TouchableOpacity>
        )}
      />
      {records.data.length > 0 && (
        <BatchCountBar
          selectedCount={selection.selected.length}
          listCount={records.data.length}
          onToggleAll={selection.toggleAll}
          title="重传"
          color={selection.selected.length ? '#FF5E24' : '#C1C1C1'}
          onPress={reupload}
        />
      )}
    </Page>
  );
}

/**
 * A single choice, held by the search query and not by the chips. A press hands companyId up, and
 * the chip lights up when the query comes back with it.
 */
const BrandChips = ({ chosen, onChoose }: { chosen: number | null; onChoose: (companyId: number | null) => void }) => (
  <ScrollView
    horizontal
    showsHorizontalScrollIndicator={false}
    keyboardShouldPersistTaps="handled"
    style={styles.strip}
    contentContainerStyle={styles.chips}
  >
    {coMatchBrandList.map(({ companyId, shortName }) => {
      // Compared by id, with null as a value of its own: the first brand has companyId null, so
      // its chip is lit while the query has no brand.
      const color = companyId === chosen ? '#FF5E24' : '#585858';
      return (
        <TouchableOpacity
          key={shortName}
          style={[styles.chip, { borderColor: color }]}
          hitSlop={{ top: 7, bottom: 7 }}
          role="radio"
          aria-checked={companyId === chosen}
          onPress={() => onChoose(companyId)}
        >
          <Text style={[look.note, { color }]}>{shortName}</Text>
        </TouchableOpacity>
      );
    })}
  </ScrollView>
);

const styles = StyleSheet.create({
  reason: { color: StateColors.failure.text },
  strip: { flexGrow: 0, flexShrink: 0, height: 44, backgroundColor: 'white' },
  chips: { alignItems: 'center', gap: 10, paddingHorizontal: 10 },
  chip: { height: 30, justifyContent: 'center', paddingHorizontal: 12, borderWidth: 0.5, borderRadius: 15 },
});
