/*
 * Lists recipients with several waiting parcels, page by page, and unfolds the parcels of one
 * under its head. usePagedRecords holds the recipients and useOpenGroup the unfolded one; they
 * meet in `dataSource`, where each recipient becomes a section whose rows come from
 * `group.parcelsOf`. The recipient's phone number ties it together: it is the record key, the
 * section key and the argument for opening a group. Tapping a parcel leads to the search page with
 * that number.
 */
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { callPhone } from '@/app/device/callPhone';
import { useAsk } from '@/app/hooks/useAsk';
import { useNavigation, usePageFocus } from '@/app/navigation/hooks';
import { useAppSelector, useStationId } from '@/app/store/hooks';
import { ThemeColors } from '@/common/base/theme';
import { EmptyRecords } from '@/common/components/lists/RecordList';
import { SwipeSectionList } from '@/common/components/lists/SwipeSectionList';
import { usePagedRecords } from '@/common/components/lists/usePagedRecords';
import { CourierBadge } from '@/common/components/media/CourierBadge';
import { Icon } from '@/common/components/media/Icon';
import { Page } from '@/common/components/page/Page';
import { PhoneText } from '@/common/components/rows/PhoneText';
import { FilterLine, Total } from '@/business/components/parcel/FilterLine';
import { parcelLogo } from '@/business/components/parcel/parcelLogo';
import { WaybillTag } from '@/business/components/parcel/WaybillTag';
import { queryParcelByMobileSortAction } from '@/business/domain/parcel/dataApi';
import type { ParcelRecord } from '@/business/domain/types/parcel';
import type { MultiPackageGroup } from '@/business/domain/types/parcelData';
import { useOpenGroup } from './useOpenGroup';

/**
 * Goes both to the paging hook and into the request; the two must be equal for pages to line up.
 */
const pageSize = 14;

/** Recipients for whom several parcels wait, so that these are gathered before they come. */
export default function MultiPackagePage() {
  const stationId = useStationId();
  const ask = useAsk();
  const { pushTo } = useNavigation();
  const group = useOpenGroup('0');
  const groups = usePagedRecords({
    pageSize,
    keyOf: ({ recipientMobile }) => recipientMobile,
    // The query goes unused, since this list has no filters; that is why it is opened with an
    // empty object.
    async fetchPage(currPage: string, _query: object) {
      const reply = await ask(queryParcelByMobileSortAction, { stationId, currPage, pageSize });
      // Runs after the reply to any page, the following ones included, so a group unfolded while
      // scrolling is closed when more recipients arrive.
      group.close();
      // A missing reply gives an empty page without a total, and the line above the list then
      // shows 0.
      return { rows: reply?.data ?? [], totalCount: reply?.totalCount };
    },
  });
  // Loading hangs on the page's appearing and not on an effect at mounting, so there is no second
  // place that starts the first load.
  usePageFocus({ componentWillAppear: () => void groups.open({}) });

  return (
    <Page title="多包裹用户" hasBottomInset>
      <FilterLine>
        <Total count={groups.reply?.totalCount ?? 0} unit="个多包裹用户" />
      </FilterLine>
      <SwipeSectionList<ParcelRecord, MultiPackageGroup>
        dataSource={groups.data.map(row => ({
          ...row,
          key: row.recipientMobile,
          data: group.parcelsOf(row.recipientMobile),
        }))}
        page={groups.page}
        resolve={groups.resolve}
        fetchData={groups.listProps.fetchNextData}
        hideResolvedTitle
        stickySectionHeadersEnabled={false}
        ListEmptyComponent={<EmptyRecords records={groups} emptyTitle="暂无相关数据~" emptyKind="parcels" />}
        renderSectionHeader={({ section }) => {
          // Decides both the arrow and what a tap does: an open head closes the group, a closed
          // one opens the group of its own number.
          const isOpen = group.isOpen(section.recipientMobile);
          return (
            <GroupHead
              {...{ section, isOpen }}
              onPress={isOpen ? group.close : () => group.open(section.recipientMobile)}
            />
          );
        }}
        renderItem={({ item, section }) => (
          <GroupParcel
            parcel={item}
            onPress={() => void pushTo({ page: 'SearchParcelPage', params: { phoneNumber: section.recipientMobile } })}
          />
        )}
      />
    </Page>
  );
}

/**
 * The row has two separate touch areas: the number starts a call, and the rest at the right folds
 * or unfolds the group.
 */
function GroupHead({ section, isOpen, onPress }: { section: MultiPackageGroup; isOpen: boolean; onPress: () => void }) {
  // The empty default lets the length check below run without a name. Names of up to six
  // characters stay whole; 'abcdefg' becomes 'abcdef...'.
  const { recipientMobile: num, recipientName: name = '', parcelCount } = section;
  return (
    <View style={[styles.row, styles.head]}>
      <TouchableOpacity hitSlop={12} onPress={() => void callPhone({ num })} accessibilityRole="link">
        <PhoneText phone={num} style={styles.phone} />
      </TouchableOpacity>
      <Text style={styles.text}>{name.length > 6 ? `${name.slice(0, 6)}...` : name}</Text>
      <TouchableOpacity style={styles.toggle} onPress={onPress} accessibilityRole="button" aria-expanded={isOpen}>
        <Text style={styles.count}>{`${parcelCount ?? 0}件`}</Text>
        <Text style={styles.text}>待取</Text>
        <Icon name={isOpen ? 'up' : 'down'} size={16} color={ThemeColors.contentColor} />
      </TouchableOpacity>
    </View>
  );
}

/**
 * The code at the right joins shelf and number: 'A1' and '07' give 'A107'. Without a shelf it
 * stays blank, even if there is a number.
 */
function GroupParcel({ parcel, onPress }: { parcel: ParcelRecord; onPress: () => void }) {
  const companies = useAppSelector(({ express }) => express.expressCompanyList);
  // `num` is the parcel's number on the shelf here, whereas in GroupHead the same name holds the
  // phone number.
  const { mailNo, type, frameCode, num = '' } = parcel;
  return (
    <TouchableOpacity style={[styles.row, styles.parcel]} onPress={onPress} testID="parcel">
      <CourierBadge company={parcelLogo(parcel, companies)} />
      <Text style={[styles.text, styles.waybill]} numberOfLines={1}>
        {mailNo}
      </Text>
      <WaybillTag type={type} />
      <Text style={styles.code}>{frameCode ? frameCode + num : ''}</Text>
    </TouchableOpacity>
  );
}

/**
 * In a parcel row the automatic left margin pushes `code` to the right edge, and only the waybill
 * number gives way when space runs out. `toggle` repeats the row's height of 49 and takes the
 * remaining width, so the whole right part of the head can be tapped.
 */
const styles = StyleSheet.create({
  row: {
    height: 49,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    paddingHorizontal: 10,
    backgroundColor: 'white',
  },
  head: { marginTop: 10 },
  parcel: { borderTopWidth: StyleSheet.hairlineWidth, borderTopColor: ThemeColors.lineColor },
  phone: { fontSize: 18, lineHeight: 24, color: ThemeColors.titleColor },
  text: { fontSize: 14, lineHeight: 20, color: ThemeColors.titleColor },
  toggle: { flex: 1, height: 49, flexDirection: 'row', alignItems: 'center', justifyContent: 'flex-end', gap: 3 },
  count: { fontSize: 16, lineHeight: 22, fontWeight: '700', color: '#FF5E24' },
  waybill: { flexShrink: 1 },
  code: { marginLeft: 'auto', fontSize: 20, lineHeight: 24, fontWeight: '700', color: ThemeColors.titleColor },
});
