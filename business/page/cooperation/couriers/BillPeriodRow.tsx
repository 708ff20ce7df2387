/*
 * Shows a courier's billing period as a row and changes it in a dialog. `days` is the draft in the
 * field and `period` the value on the row; the draft becomes the period after the server has taken
 * it.
 */
import { useState } from 'react';
import { StyleSheet, Text } from 'react-native';
import { useAsk } from '@/app/hooks/useAsk';
import { useSubmit } from '@/app/hooks/useSubmit';
import { setAccountingPeriodAction } from '@/business/domain/company/cooperationApi';
import { Toast } from '@/common/base/toast';
import { AlertDialog } from '@/common/components/dialogs/CommonDialog';
import { DialogField } from '@/common/components/dialogs/DialogField';
import { SettingRow } from '@/common/components/rows/SettingRow';
import { look } from '../look';
import type { Cooperation } from './terms';

/**
 * One or two digits, so an empty text, a sign or a decimal point fails.
 */
const isDays = (text: string) => /^\d{1,2}$/.test(text);

/** How many days of open bills a courier may have. */
export function BillPeriodRow({ cooperation: { id = '', accountingPeriod } }: { cooperation: Cooperation }) {
  const [period, setPeriod] = useState(accountingPeriod);
  const [days, setDays] = useState(String(accountingPeriod ?? ''));
  const [isOpen, setOpen] = useState(false);
  const ask = useAsk();

  const type = (text: string) => {
    // Allows 0 to 30. After "3", typing "1" gives "31", which shows the toast and empties the
    // field.
    const isValid = isDays(text) && Number(text) <= 30;
    if (!isValid) Toast.showShortCenter('最大账期为30天');
    setDays(isValid ? text : '');
  };
  const save = useSubmit(async () => {
    // The draft can be empty here, as no period was set or a refused entry cleared it.
    if (!isDays(days)) return Toast.showShortCenter('账单天数只能为整数');
    // The dialog closes before the request. A failure opens it again with the draft intact and is
    // thrown on, so that `useSubmit` still learns of it.
    setOpen(false);
    try {
      await ask(setAccountingPeriodAction, { id, accountingPeriod: Number(days) });
    } catch (failure) {
      setOpen(true);
      throw failure;
    }
    // Reached after a successful save; until then the row keeps the old number.
    setPeriod(Number(days));
    Toast.showShortCenter('修改成功');
  });
  return (
    <>
      <SettingRow title="快递员账期" value={`${period ?? ''}天`} isLast onPress={() => setOpen(true)} />
      <AlertDialog
        visible={isOpen}
        title="设置快递员账期"
        onCancel={() => setOpen(false)}
        contentEl={
          <>
            <DialogField placeholder="请输入天数" keyboardType="number-pad" value={days} onChangeText={type} />
            <Text style={[look.note, styles.help]}>账期即为允许合作快递员可有几天的未结算账单</Text>
          </>
        }
        button={[{ text: '取消' }, { text: '确定', onPress: save }]}
      />
    </>
  );
}

const styles = StyleSheet.create({ help: { marginTop: 10 } });
