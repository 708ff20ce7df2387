/*
 * Loads the counts of a saved check, opens the parcels behind either count, and ends the check by
 * writing off the missing parcels or by cancelling. Whether `checkOrder` is there steers the main
 * button: without it a press loads the counts, with it the same button writes off. Both endings go
 * through `end`, which closes the page only when their work has succeeded.
 */
import { StyleSheet, Text, TouchableOpacity } from 'react-native';
import { useAsk } from '@/app/hooks/useAsk';
import { useLoad } from '@/app/hooks/useLoad';
import { useSubmit } from '@/app/hooks/useSubmit';
import { popToRoute } from '@/app/navigation/actions';
import { useNavigation, usePageActions } from '@/app/navigation/hooks';
import { useClosePage } from '@/app/navigation/useClosePage';
import { useStationId } from '@/app/store/hooks';
import { playVoice } from '@/app/voice/playSound';
import { StateColors, ThemeColors } from '@/common/base/theme';
import { AppAlert, Toast } from '@/common/base/toast';
import { ThemeButton } from '@/common/components/inputs/ThemeButton';
import { Icon } from '@/common/components/media/Icon';
import { ScrollPage } from '@/common/components/page/Page';
import { SettingRow } from '@/common/components/rows/SettingRow';
import type { Id } from '@/business/domain/types/ids';
import type { CheckScope } from '@/business/domain/types/stockCheck';
import { cancelCheckOrderAction, outNocheckParcelAction, requireList, selectCheckOrderAction } from './checkApi';
import { checkScopeLabel } from './scopeTexts';

/** What a saved check has found, and its end: what wasn't found leaves the stock, or the check is dropped. */
export default function InventoryResultPage({ checkId = '', ...scope }: CheckScope & { checkId?: Id }) {
  const userId = useStationId();
  const ask = useAsk();
  const { pushTo } = useNavigation();
  const { backTo } = usePageActions({ backTo: popToRoute });
  const closePage = useClosePage();
  // Shared by the load, the write-off and the cancellation, so all three speak of the same check.
  const request = { userId, checkorderid: checkId };
  // The reply is a list, of which the first row is the check. `checkOrder` is undefined before the
  // first reply and when the list is empty, and the counts and the main button take that as not
  // known.
  const { data: checkOrder, reload } = useLoad(async () => {
    const [order] = requireList(await ask(selectCheckOrderAction, request));
    if (!order) Toast.showShortCenter('暂无数据'); // another phone has cancelled the check
    return order;
  });
  const loadCounts = useSubmit(reload);
  const label = checkScopeLabel(scope);

  // `work` must reject when it fails. The rejection skips `closePage`, so the page stays open and
  // the check can be ended again.
  const end = useSubmit(async (work: () => Promise<unknown>) => {
    await work();
    closePage();
    return 'done';
  });
  // The order matters: the toast, the voice and the way back come after the request, so none of
  // them happens when it rejects. `end` closes the page last, after `backTo` is done.
  const outNoScanParcel = () =>
    end(async () => {
      await ask(outNocheckParcelAction, request);
      Toast.showShortCenter('盘库成功~');
      playVoice('出库成功');
      await backTo({ page: 'InventoryScopePage' });
    });
  // Nothing is sent until the question is confirmed. From there the cancellation takes the same
  // way through `end`, without a toast or voice of its own.
  const cancelInventory = () =>
    AppAlert.confirm('确定取消本次盘库？', () => end(() => ask(cancelCheckOrderAction, request)), '确认');
  // Later spreads win: the loaded check overrides the scope from the params, and the page's own id
  // overrides both. So the lists open even when the counts couldn't be loaded. With `checkId` 7,
  // `checkscope` '0' and no loaded check, the next page gets `{ checkscope: '0', checkorderid: 7
  // }`.
  const list = (title: '已扫到包裹' | '未扫到包裹') =>
    void pushTo({
      page: 'InventoryScanParcelPage',
      params: { title, checkOrder: { ...scope, ...checkOrder, checkorderid: checkId } },
    });
  /** An unknown count isn't none. */
  const countOf = (group: 'checknum' | 'nochecknum') =>
    checkOrder && <Text style={styles.count}>{checkOrder[group] ?? 0}</Text>;

  return (
    <ScrollPage title="盘点结果">
      <Text style={styles.scope}>{`盘点范围：${label}`}</Text>
      <SettingRow
        title="已扫描到包裹"
        leftEl={<Icon name="ok" size={22} color={StateColors.success.text} style={styles.mark} />}
        contentEl={countOf('checknum')}
        onPress={() => list('已扫到包裹')}
      />
      <SettingRow
        title={`${label}，未扫描到包裹`}
        leftEl={<Icon name="clear" size={22} color={StateColors.failure.text} style={styles.mark} />}
        contentEl={countOf('nochecknum')}
        onPress={() => list('未扫到包裹')}
        isLast
      />
      <ThemeButton
        title="出库未扫描到的包裹"
        style={styles.out}
        titleStyle={styles.outTitle}
        onPress={checkOrder ? outNoScanParcel : loadCounts} // nobody writes off what wasn't shown
      />
      <TouchableOpacity style={styles.cancel} onPress={cancelInventory} accessibilityRole="button">
        <Text style={styles.scope}>取消本次盘点</Text>
      </TouchableOpacity>
    </ScrollPage>
  );
}

const styles = StyleSheet.create({
  scope: { paddingHorizontal: 10, fontSize: 14, lineHeight: 44, color: ThemeColors.contentColor },
  mark: { marginRight: 8 },
  count: { marginRight: 5, fontSize: 20, lineHeight: 24, fontWeight: '700', color: ThemeColors.titleColor },
  out: { marginTop: 30, marginHorizontal: 15 },
  outTitle: { color: 'white' },
  cancel: { alignSelf: 'center', marginTop: 15 },
});
