/*
 * Lists recipients page by page, with the number of their parcels and a button to call them, and
 * unfolds the parcels of one recipient under the row. Two states work together: `usePagedRecords`
 * holds the recipients, and `useOpenGroup` holds the parcels of the phone pressed last. Loading
 * recipients closes the open group, so parcels fetched earlier do not stay under a fresh list.
 */
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { callPhone } from '@/app/device/callPhone';
import { useAsk } from '@/app/hooks/useAsk';
import { useLoad } from '@/app/hooks/useLoad';
import { useStationId } from '@/app/store/hooks';
import { ThemeColors } from '@/common/base/theme';
import { RecordList } from '@/common/components/lists/RecordList';
import { usePagedRecords } from '@/common/components/lists/usePagedRecords';
import { PhoneText } from '@/common/components/rows/PhoneText';
import { noParcelsYet, useArrivedDetail } from '@/business/components/parcel/ArrivedList';
import { ArrivePhoneParcelItem } from '@/business/components/parcel/ArriveStationItem';
import { IconButton } from '@/common/components/inputs/IconButton';
import { getParcelPhoneForStationAction } from '@/business/domain/parcel/dataApi';
import { useOpenGroup } from './useOpenGroup';

/**
 * Goes to the paging hook and into the request; with two numbers they would disagree on how long a
 * page is.
 */
const pageSize = 20;

/** The waiting parcels by their recipients. The first page loads anew whenever `loadKey` changes. */
export function PhoneGroups({ loadKey }: { loadKey: string }) {
  const stationId = useStationId();
  const ask = useAsk();
  const openDetail = useArrivedDetail();
  const group = useOpenGroup('1');
  const groups = usePagedRecords({
    pageSize,
    // The phone is the identity of a row throughout: it keys the records and the list, and `group`
    // is asked by it. Two rows with one phone would unfold together.
    keyOf: ({ phone }) => phone,
    async fetchPage(curPage: string, _query: object) {
      // Runs for further pages as well as the first. It also makes a reply that is still on its
      // way for a pressed phone count for nothing.
      group.close();
      // A missing reply or a reply without `resultList` becomes an empty page.
      const reply = await ask(getParcelPhoneForStationAction, { isNeedCorner: '1', stationId, curPage, pageSize });
      return { rows: reply?.resultList ?? [] };
    },
  });
  // The query is empty because `fetchPage` takes what it needs from the component and ignores its
  // second argument.
  useLoad(() => groups.open({}), { key: loadKey });

  return (
    <RecordList
      records={groups}
      keyExtractor={({ phone }) => phone}
      emptyTitle={noParcelsYet}
      emptyKind="parcels"
      renderRow={({ item: { phone, num, name } }) => (
        <View style={styles.group}>
          <View style={styles.head}>
            <TouchableOpacity style={styles.recipient} onPress={() => group.open(phone)} accessibilityRole="button">
              <PhoneText phone={phone} style={styles.phone} />
              <Text style={styles.text}>{`(${num})`}</Text>
              <Text style={[styles.text, styles.name]} numberOfLines={1}>
                {name}
              </Text>
            </TouchableOpacity>
            <IconButton
              name="call"
              label="拨打电话"
              color={ThemeColors.getThemeColor()}
              onPress={() => void callPhone({ num: phone })}
            />
          </View>
          {group.parcelsOf(phone).map(parcel => (
            <ArrivePhoneParcelItem key={parcel.parcelId} item={parcel} onItemPress={() => openDetail(parcel)} />
          ))}
        </View>
      )}
    />
  );
}

/**
 * In a narrow row the name gives way and is cut to one line, while the phone keeps its full width.
 */
const styles = StyleSheet.create({
  group: { marginTop: 10, backgroundColor: 'white' },
  head: { flexDirection: 'row', alignItems: 'center' },
  recipient: { flex: 1, height: 49, flexDirection: 'row', alignItems: 'center', gap: 6, paddingLeft: 10 },
  phone: { flexShrink: 0, fontSize: 18, lineHeight: 24, fontWeight: '700', color: ThemeColors.titleColor },
  text: { fontSize: 14, lineHeight: 20, color: ThemeColors.titleColor },
  name: { flexShrink: 1 },
});
