/*
 * Sets for each company the number of days after which its parcels count as overdue. A tap on a
 * row remembers the company and opens the picker at the row's present value. Confirming sends the
 * chosen day for the remembered company and then reads the list again, so the rows show what the
 * server holds rather than a local guess.
 */
import { useRef, useState } from 'react';
import { StyleSheet, Text } from 'react-native';
import { useAsk } from '@/app/hooks/useAsk';
import { useLoad } from '@/app/hooks/useLoad';
import { useSubmit } from '@/app/hooks/useSubmit';
import { useStationId } from '@/app/store/hooks';
import { ThemeColors } from '@/common/base/theme';
import { Toast } from '@/common/base/toast';
import { ScrollPage } from '@/common/components/page/Page';
import { PickerPanel, type PickerPanelHandle } from '@/common/components/pickers/PickerPanel';
import { SettingGroup } from '@/common/components/rows/SettingGroup';
import {
  getRetentionConfigApi,
  setRetentionConfigAction,
  type RetentionConfigEntry,
} from '@/business/domain/setting/configApi';
import type { Id } from '@/business/domain/types/ids';

/**
 * Every label must start with a single digit, because saving sends only the first character: "3天"
 * goes out as "3", but a "10天" would go out as "1".
 */
const days = ['1天', '2天', '3天', '4天', '5天', '6天', '7天'];

/** After how many days each company's parcels count as retained. */
export default function HoldupDateSettingPage() {
  const userId = useStationId();
  const ask = useAsk();
  const { data, reload } = useLoad(() => getRetentionConfigApi({ userId }));
  // Until a list has arrived there is nothing to map, so the page shows the note without rows.
  const entries = Array.isArray(data) ? data : [];
  // Empty until a row is tapped. The picker is opened only by choose, which sets the company
  // first.
  const [companyId, setCompanyId] = useState<Id>('');
  const picker = useRef<PickerPanelHandle>(null);

  const choose = (entry: RetentionConfigEntry) => {
    setCompanyId(entry.companyId);
    // The picker is given the label and not the number, so its wording must match the list of
    // days: 3 becomes "3天".
    picker.current?.show([`${entry.retentionDay}天`]);
  };
  // The picker hands over only labels, so the company comes from state. If the request fails,
  // neither the notice nor the reload follows.
  const save = useSubmit(async ([chosen = '']: string[]) => {
    await ask(setRetentionConfigAction, { userId, companyId, retentionDay: chosen.charAt(0) });
    Toast.showShortBottom('设置成功~');
    void reload();
  });
  // The note's background is this colour with "14" appended as hexadecimal opacity, 20 of 255 or
  // about 8%. That works only for a colour written as # and six digits.
  const color = ThemeColors.getThemeColor();
  return (
    <ScrollPage
      title="滞留件时间设置"
      footer={
        <PickerPanel ref={picker} pickerData={days} pickerTitleText="选择滞留时间" androidNeedModal onConfirm={save} />
      }
    >
      <Text style={[styles.note, { color, backgroundColor: `${color}14` }]}>
        每个快递类型设置一个时间，入库后超过该时间未出库，包裹将自动变为超时滞留件。
      </Text>
      <SettingGroup
        rows={entries.map(entry => ({
          title: entry.companyName,
          value: entry.retentionDay === undefined ? '' : `${entry.retentionDay}天`,
          onPress: () => choose(entry),
        }))}
      />
    </ScrollPage>
  );
}

const styles = StyleSheet.create({
  note: { padding: 10, fontSize: 13, lineHeight: 18 },
});
