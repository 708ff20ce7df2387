/*
 * Flattens the recipients' groups into one list of lines, a head followed by its parcels, and
 * renders each line by its kind. Marks, folds and presses go to the counter, which answers with
 * new groups, while photos and taking a parcel oneself go to the page's callbacks. The list
 * returns to its top when another parcel comes first.
 */
import { useEffect, useRef } from 'react';
import { View } from 'react-native';
import { useNavigation } from '@/app/navigation/hooks';
import { useAppSelector } from '@/app/store/hooks';
import { PlatformStyleSheet, ThemeColors } from '@/common/base/theme';
import { ListEmptyComponent } from '@/common/components/lists/ListEmptyComponent';
import { RowList, type RowListHandle } from '@/common/components/lists/RowList';
import { ParcelListItem } from '@/business/components/parcel/ParcelListItem';
import { hasPhotos } from '@/business/components/parcel/parcelPhotos';
import type { ParcelRecord } from '@/business/domain/types/parcel';
import { CounterTab, type CounterState, type PickupCounter } from './PickupCounter';
import { canSelect, type CounterParcel, type ParcelGroup } from './recipientGroups';
import { RecipientHead } from './RecipientHead';

interface CounterListProps {
  counter: PickupCounter;
  state: CounterState;
  openPhotos: (parcel: ParcelRecord) => void;
  takeSelf: (parcel: ParcelRecord) => void;
}

/**
 * Heads carry an explicit undefined parcel, so a test of line.parcel is enough for TypeScript to
 * tell the two kinds apart.
 */
type Line = { group: ParcelGroup; parcel?: undefined } | { parcel: CounterParcel; isFirst: boolean };

/** One list of heads and rows, so that hundreds of parcels cost no more than those in sight. */
const linesOf = (groups: ParcelGroup[]) =>
  groups.flatMap<Line>(group => [
    { group },
    ...(group.isShow ? group.data.map((parcel, place) => ({ parcel, isFirst: place === 0 })) : []),
  ]);

/**
 * The prefix keeps a parcel id from ever equalling a phone number as a key. It needs one group per
 * phone and one row per parcel id, since duplicate keys would confuse the list.
 */
const keyOf = (line: Line) => (line.parcel ? `parcel ${line.parcel.parcelId}` : `phone ${line.group.phone}`);

export function CounterList({ counter, state, openPhotos, takeSelf }: CounterListProps) {
  const rkSettingData = useAppSelector(({ setting }) => setting.rkSettingData);
  const expressCompanyList = useAppSelector(({ express }) => express.expressCompanyList);
  const { pushTo } = useNavigation();
  const { topMenuFilterIndex: tab, waitTakeList, waitTakeSelectedList } = state;
  // Handed-out parcels can't be selected, so neither heads nor rows have a mark on that tab.
  const hasMarks = tab !== CounterTab.handedOut;
  const list = useRef<RowListHandle<Line>>(null);

  // All that is found starts out selected, so none of it may lie above the screen.
  const firstId = waitTakeSelectedList?.[0]?.parcelId;
  // Depends on the first id alone: a reload that still begins with parcel 1 keeps the scroll
  // position, while a result that begins with parcel 2 jumps to the top without animation.
  useEffect(() => list.current?.scrollToOffset({ offset: 0, animated: false }), [firstId]);

  const renderLine = ({ item: line }: { item: Line }) => {
    if (!line.parcel)
      return (
        <RecipientHead group={line.group} hasMark={hasMarks} onSelect={counter.pressGroup} onFold={counter.foldGroup} />
      );
    // The divider is drawn at the top of every row but the first of its group, so three parcels
    // get two lines and none lies right under the head.
    const { parcel, isFirst } = line;
    // Even on a tab with marks, a parcel that can't be selected has none. Its row is then padded
    // by the width that the mark would take, or its text would stand further left than its
    // neighbours'.
    const hasMark = hasMarks && canSelect(parcel);
    return (
      <View style={hasMarks && !hasMark && styles.unmarked}>
        <ParcelListItem
          item={parcel}
          originType="HomePickupGoodsPage"
          rkSettingData={rkSettingData}
          expressCompanyList={expressCompanyList}
          isShowComment={Boolean(parcel.comment)}
          isCanSelect={hasMark}
          isShowPic={hasPhotos(parcel, tab)}
          itemOnPress={() => void pushTo({ page: 'ParcelDetailPage', params: { detailData: parcel } })}
          picOnPress={() => openPhotos(parcel)}
          itemBatchSelectPress={() => counter.pressRow(parcel)}
          qjPress={() => takeSelf(parcel)}
        />
        {!isFirst && <View style={[styles.line, { left: hasMarks ? 79 : 47 }]} />}
      </View>
    );
  };
  return (
    <RowList
      ref={list}
      data={linesOf(waitTakeList)}
      renderItem={renderLine}
      keyExtractor={keyOf}
      getItemType={line => (line.parcel ? 'parcel' : 'recipient')}
      keyboardShouldPersistTaps="handled"
      keyboardDismissMode="on-drag"
      contentContainerStyle={styles.content}
      ListEmptyComponent={<ListEmptyComponent kind="parcels" whenRender={waitTakeSelectedList?.length === 0} />}
    />
  );
}

const styles = PlatformStyleSheet.create({
  /** The last row can be scrolled above the shortcuts. */
  content: { paddingBottom: 110 },
  /** In line with the rows that can be selected. */
  unmarked: { paddingLeft: 32, backgroundColor: 'white' },
  line: {
    position: 'absolute',
    top: 0,
    right: 0,
    height: PlatformStyleSheet.hairlineWidth,
    backgroundColor: ThemeColors.lineColor,
  },
});
