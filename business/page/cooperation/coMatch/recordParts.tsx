/*
 * The parts that both record pages are built from: a waybill search bar, the head of the table and
 * its rows. None of them keeps records or text; values come in and events go out through the
 * props. Head and rows share their column widths through the styles below, so the titles stand
 * over their columns.
 */
import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { useScanText } from '@/app/device/useScanText';
import type { CoMatchParcelRecord } from '@/business/domain/types/coMatch';
import { HorizontalLine } from '@/common/components/rows/lines';
import { IconButton } from '@/common/components/inputs/IconButton';
import { SearchField } from '@/common/components/inputs/SearchField';
import { look } from '../look';

interface SearchBarProps {
  text: string;
  onType: (text: string) => void;
  onSearch: (text: string) => void;
}

/**
 * The text is held by the caller. Typing only reports it through onType, while a search gets its
 * text passed along, so the caller needn't have stored it first.
 */
export function WaybillSearchBar({ text, onType, onSearch }: SearchBarProps) {
  // A scan goes to the same onSearch as typed text, so it starts a search without a second press.
  const scan = useScanText('SearchParcelPage', onSearch);
  return (
    <View style={styles.search}>
      <View style={styles.box}>
        <SearchField isLarge placeholder="运单号" value={text} onChangeText={onType} onSearch={() => onSearch(text)} />
      </View>
      <IconButton name="scan" style={styles.scan} onPress={scan} label="扫码" />
    </View>
  );
}

/**
 * Titles are taken by position: first column, brand, waybill. Entries after the third are ignored.
 */
export const TableHead = ({ titles: [first, brand, waybill] }: { titles: string[] }) => (
  <View style={[styles.columns, styles.head]}>
    <Text style={[look.note, styles.first, styles.centred]}>{first}</Text>
    <Text style={[look.note, styles.brand]}>{brand}</Text>
    <Text style={look.note}>{waybill}</Text>
  </View>
);

interface RecordRowProps {
  record: CoMatchParcelRecord;
  /** In the first column. */
  mark: ReactNode;
  /**
   * The last row leaves out its dividing line.
   */
  isLast: boolean;
  /** A second line. */
  children?: ReactNode;
}

/**
 * children sit below brand and waybill but to the right of the mark, which stays centred beside
 * both lines. The failed list uses this for its reason.
 */
export const RecordRow = ({ record, mark, isLast, children }: RecordRowProps) => (
  <View style={[styles.columns, styles.row]} testID="record">
    <View style={styles.first}>{mark}</View>
    <View style={styles.texts}>
      <View style={styles.columns}>
        <Text style={[look.value, styles.brand]}>{record.companyName}</Text>
        <Text style={[look.label, look.fill]}>{record.mailNo}</Text>
      </View>
      {children}
    </View>
    {!isLast && <HorizontalLine bottom={0} left={10} right={10} />}
  </View>
);

/**
 * first and brand set the widths for head and rows alike, so change them here only. The row has a
 * minimum height instead of a fixed one, which lets it grow with a second line.
 */
const styles = StyleSheet.create({
  search: { flexDirection: 'row', alignItems: 'center', paddingLeft: 10, paddingVertical: 5, backgroundColor: 'white' },
  box: { flex: 1 },
  scan: { width: 49 },
  columns: { flexDirection: 'row', alignItems: 'center' },
  head: { height: 34 },
  row: { minHeight: 49, paddingRight: 10, backgroundColor: 'white' },
  first: { width: 54, alignItems: 'center' },
  centred: { textAlign: 'center' },
  brand: { width: 110 },
  texts: { flex: 1, gap: 3, paddingVertical: 10 },
});
