/*
 * Shows brands as a list of checkboxes above a count bar, and hands the ticked ones to `onSubmit`.
 * The caller supplies the texts and the loading and decides which brands are fixed; the ticks live
 * in `useSelection`, which is given the free brands alone. Fixed rows look ticked and can't be
 * pressed, yet they count in the bar. With nothing ticked `onSubmit` still gets an empty array, so
 * callers must check for that themselves.
 */
import { ScrollView, StyleSheet, Text, TouchableOpacity } from 'react-native';
import { useLoad } from '@/app/hooks/useLoad';
import type { CooperationBrand } from '@/business/domain/types/cooperation';
import { ThemeColors } from '@/common/base/theme';
import { EmptyRecords } from '@/common/components/lists/RecordList';
import { useSelection } from '@/common/components/lists/useSelection';
import { Icon } from '@/common/components/media/Icon';
import { BatchCountBar } from '@/common/components/page/BatchCountBar';
import { Page } from '@/common/components/page/Page';
import { HorizontalLine, Spacer } from '@/common/components/rows/lines';
import { look } from '../look';

interface Props {
  title: string;
  submitTitle: string;
  load: () => Promise<CooperationBrand[]>;
  /** Such a brand counts as ticked, and is never among the chosen. */
  isFixed?: (brand: CooperationBrand) => boolean;
  onSubmit: (chosen: CooperationBrand[]) => void;
}

/** Brands to tick. Each appearance reads them anew, and new rows have no ticks. */
export function BrandChoicePage({ title, submitTitle, load, isFixed, onSubmit }: Props) {
  const { data, hasFailed, reload } = useLoad(load, { onEachAppear: true });
  const brands = data ?? [];
  // Without `isFixed` the optional call yields undefined, so every brand is free.
  const free = brands.filter(brand => !isFixed?.(brand));
  const selection = useSelection(free, brand => brand, { clearsWhen: 'all' });
  return (
    <Page title={title}>
      <ScrollView style={look.fill}>
        <Spacer />
        {brands.map((brand, index) => {
          // `includes` compares by identity, which works because `free` holds the same objects as
          // `brands`.
          const isFree = free.includes(brand);
          const isChosen = selection.isSelected(brand);
          // Of 5 brands with 2 fixed and 1 chosen, 3 rows are ticked, and the bar below counts 5 -
          // 3 + 1 = 3.
          const isTicked = isChosen || !isFree;
          // A fixed brand has the tick, but in the same colour as the rows that aren't ticked.
          const color = isChosen ? ThemeColors.getThemeColor() : ThemeColors.lightAssistColor;
          return (
            <TouchableOpacity
              key={brand.expressId}
              style={styles.row}
              role="checkbox"
              aria-checked={isTicked}
              disabled={!isFree}
              onPress={() => selection.toggle(brand)}
            >
              <Icon name={isTicked ? 'ok' : 'off'} size={22} color={color} />
              <Text style={look.label}>{brand.expressName}</Text>
              {index < brands.length - 1 && <HorizontalLine bottom={0} left={47} right={0} />}
            </TouchableOpacity>
          );
        })}
        {!brands.length && <EmptyRecords records={{ hasFailed, reply: data }} onRetry={reload} />}
      </ScrollView>
      <BatchCountBar
        selectedCount={brands.length - free.length + selection.selected.length}
        listCount={brands.length}
        onToggleAll={selection.toggleAll}
        title={submitTitle}
        onPress={() => onSubmit(selection.selected)}
      />
    </Page>
  );
}

const styles = StyleSheet.create({
  row: { height: 49, flexDirection: 'row', alignItems: 'center', gap: 10, paddingLeft: 15, backgroundColor: 'white' },
});
