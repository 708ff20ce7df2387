/*
 * Shows the records of one day, numbered and filtered by brand and kind. The query in the search
 * hook is the single source: the menu titles are derived from it, and a choice goes back into it
 * through a search. The first load is started here, once the page is mounted.
 */
import { useEffect, useEffectEvent } from 'react';
import { Text } from 'react-native';
import dayjs from 'dayjs';
import { RecordList } from '@/common/components/lists/RecordList';
import { Page } from '@/common/components/page/Page';
import { look } from '../look';
import { brandChoices, type Choice, type MailType } from './codes';
import { choiceFilter, CoMatchFilterMenu } from './CoMatchFilterMenu';
import { RecordRow, TableHead, WaybillSearchBar } from './recordParts';
import { useRecordSearch } from './useRecordSearch';

/**
 * The entry with code null has to stay first, because chosen falls back to it.
 */
const kinds: Choice<MailType>[] = [
  { name: '全部操作', code: null },
  { name: '到', code: 'arr' },
  { name: '派', code: 'disp' },
];

/**
 * Turns a code into its menu entry. 'disp' gives 派; undefined, or a code the list lacks, gives the
 * first entry. The list must therefore not be empty.
 */
const chosen = <Code,>(choices: Choice<Code>[], code?: Code | null) =>
  choices.find(choice => choice.code === code) ?? choices[0]!;

/** One day's arrival and dispatch records. */
export default function CoMatchExtraDataPage({ date, mailType }: { date?: string; mailType?: 'arr' | 'disp' }) {
  const { query, records, search, searchBarProps, listProps } = useRecordSearch({
    date: date ?? null,
    mailType: chosen(kinds, mailType).code,
  });
  // An effect event may read the current query without being a dependency, so the effect below can
  // keep its empty list and doesn't reload whenever the query changes.
  const begin = useEffectEvent(() => records.open(query));
  useEffect(() => void begin(), []);
  return (
    <Page title={`${dayjs(date).format('MM-DD')} (${records.reply?.totalCount ?? 0})`} hasBottomInset>
      <WaybillSearchBar {...searchBarProps} />
      <CoMatchFilterMenu
        filters={[
          choiceFilter(
            brandChoices,
            chosen(brandChoices, query.companyId),
            ({ code }) => void search({ companyId: code }),
          ),
          choiceFilter(kinds, chosen(kinds, query.mailType), ({ code }) => void search({ mailType: code })),
        ]}
      />
      <TableHead titles={['序号', '品牌', '单号']} />
      <RecordList
        {...listProps}
        renderRow={({ item, index }) => (
          <RecordRow
            record={item}
            mark={<Text style={look.value}>{index + 1}</Text>}
            isLast={index === records.data.length - 1}
          />
        )}
      />
    </Page>
  );
}
