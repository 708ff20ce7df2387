/*
 * Lets the user create, download, open and delete statements of the send business. The chosen date
 * range is sent only when a statement is created; the list itself is requested without it.
 * Creating and deleting both end with a reload, so the list shows what the server holds and isn't
 * edited locally. A statement can be downloaded or deleted once its status is 1, and until then
 * its card says that it is being made.
 */
import { useState } from 'react';
import { FlatList, StyleSheet, Text, View } from 'react-native';
import { dateFormatFunc } from '@/app/format/dates';
import { formatArray } from '@/app/format/json';
import { useGate } from '@/app/hooks/useGate';
import { useLoad } from '@/app/hooks/useLoad';
import { useSubmit } from '@/app/hooks/useSubmit';
import {
  createMailBillActionName,
  queryMailBillActionName,
  removeMailBillActionName,
} from '@/business/domain/sendOrder/sendApi';
import type { SendStatement } from '@/business/domain/types/sendOperations';
import { AppAlert, Toast } from '@/common/base/toast';
import { PullRefresh } from '@/common/components/lists/PullRefresh';
import { EmptyRecords } from '@/common/components/lists/RecordList';
import { Page } from '@/common/components/page/Page';
import { useDateRange } from '@/common/components/pickers/useDateRange';
import { SettingGroup } from '@/common/components/rows/SettingGroup';
import { documentsFolder, makeFolder, saveDownload } from '@/native/files';
import { DocumentOpener } from '@/native/modules';
import { isIos } from '@/native/platform';
import { ActionButton } from '../parts/buttons';
import { look } from '../parts/look';
import { useSendService } from '../useSendService';
import { rangeText, statementDays, statementFileName, thisMonth } from './statementRules';

/**
 * Saves the spreadsheet under the documents folder and hands it to the system to open. Its steps
 * share one try, so a failure to make the folder, to download or to open ends in a toast with the
 * error's message.
 */
async function downloadAndOpen(statement: SendStatement) {
  // Returns before any folder is made when the statement has no link yet.
  if (!statement.url) return Toast.showShortCenter('呀,下载链接还没生成~');
  const folder = `${documentsFolder()}/_download/xls`;
  const path = `${folder}/${statementFileName(statement)}`;
  try {
    // The folder has to exist before the download is written into it.
    await makeFolder(folder);
    await saveDownload(statement.url, path);
    // The iOS call takes the path alone, while the other platform is also told the file type.
    await (isIos() ? DocumentOpener.openWithFilePath(path) : DocumentOpener.open(path, 'application/vnd.ms-excel'));
  } catch (failure) {
    Toast.showShortCenter((failure as Error).message);
  }
}

const Line = ({ name, value }: { name: string; value: string }) => (
  <View style={look.row}>
    <Text style={[look.small, look.fill]}>{name}</Text>
    <Text style={look.value}>{value}</Text>
  </View>
);

/** Statements of the send business, as spreadsheets. */
export default function OrderPillPage() {
  const send = useSendService();
  const days = useDateRange(thisMonth, { acrossMonths: true });
  const { data: billList, hasFailed, reload } = useLoad(async () => formatArray(await send(queryMailBillActionName)));
  // Set only by a pull, so the reloads after creating or deleting don't show the pull indicator.
  const [refreshing, setRefreshing] = useState(false);
  const download = useGate(useSubmit(downloadAndOpen));

  const refresh = () => {
    setRefreshing(true);
    // Cleared in finally, so the indicator also goes away when the reload fails.
    void reload().finally(() => setRefreshing(false));
  };
  const create = useGate(
    useSubmit(async () => {
      // A rejected request skips both the success toast and the reload.
      await send(createMailBillActionName, statementDays(days.current()));
      Toast.showShortCenter('生成成功~');
      await reload();
    }),
  );
  // The id is the only thing sent. If the request is rejected, the list stays as it was.
  const remove = useSubmit(async ({ id }: SendStatement) => {
    await send(removeMailBillActionName, { mailBillId: id });
    await reload();
  });
  // Only the confirming button has a handler; cancelling just closes the question.
  const askToRemove = (statement: SendStatement) =>
    AppAlert.alert('', '确定要删除该对账单？', [{ text: '取消' }, { text: '确定', onPress: () => remove(statement) }]);

  // The status is compared strictly with the number 1, and anything else, a missing status
  // included, counts as still being made. Missing dates become empty text, so a statement without
  // either shows just "~".
  const renderStatement = ({ item }: { item: SendStatement }) => (
    <View style={[look.block, styles.statement]}>
      <Line name="生成时间" value={dateFormatFunc(item.createTime, 'YYYY/MM/DD HH:mm:ss')} />
      <Line name="对账单时间" value={`${item.startTime ?? ''}~${item.endTime ?? ''}`} />
      <View style={[look.row, styles.buttons]}>
        {item.status === 1 ? (
          <>
            <ActionButton isSmall title="删除" onPress={() => askToRemove(item)} />
            <ActionButton isSmall title="下载" kind="themed" onPress={() => download(item)} />
          </>
        ) : (
          <Text style={look.small}>生成中</Text>
        )}
      </View>
    </View>
  );
  // Ids are turned into strings because the list needs string keys. The list and its empty view
  // get the same reply, which is undefined until the first load has ended.
  return (
    <Page title="对账单" hasBottomInset>
      <SettingGroup rows={[{ title: '选择时间', value: rangeText(days.range), onPress: days.openCalendar }]} />
      <View style={[look.row, styles.create]}>
        <ActionButton title="生成对账单" kind="filled" onPress={create} />
      </View>
      <Text style={[look.small, styles.heading]}>对账单详情</Text>
      <FlatList
        data={billList}
        keyExtractor={({ id }) => String(id)}
        renderItem={renderStatement}
        refreshControl={<PullRefresh refreshing={refreshing} onRefresh={refresh} />}
        ListEmptyComponent={<EmptyRecords records={{ hasFailed, reply: billList }} />}
      />
    </Page>
  );
}

/**
 * The statement style comes after look.block in the array, so its margins win. The fixed height of
 * the button row keeps a card equally tall with buttons or with the waiting text.
 */
const styles = StyleSheet.create({
  create: { padding: 15 },
  heading: { paddingHorizontal: 15, paddingBottom: 8 },
  statement: { marginTop: 0, marginBottom: 10 },
  buttons: { justifyContent: 'flex-end', height: 32, marginTop: 5 },
});
