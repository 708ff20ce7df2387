/*
 * Two tabs over one set of data: the bound couriers, with a way to add or open one, and the upload
 * statistics. The page loads the accounts and today's counts itself and loads them again when it
 * appears, so a courier bound or unbound on another page shows up on return. The statistics hook
 * is built from the same accounts. Both tabs share one empty state, which depends on whether any
 * courier is bound.
 */
import { useState } from 'react';
import { ScrollView, StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { callPhone } from '@/app/device/callPhone';
import { useAsk } from '@/app/hooks/useAsk';
import { useLoad } from '@/app/hooks/useLoad';
import { useNavigation } from '@/app/navigation/hooks';
import { hostURL } from '@/app/request/hosts';
import { useStationId } from '@/app/store/hooks';
import type { CoMatchCourierAccount } from '@/business/domain/types/coMatch';
import { ThemeColors } from '@/common/base/theme';
import { EmptyRecords } from '@/common/components/lists/RecordList';
import { Icon } from '@/common/components/media/Icon';
import { FooterButton } from '@/common/components/page/FooterButton';
import { IconButton } from '@/common/components/inputs/IconButton';
import { Page } from '@/common/components/page/Page';
import { WhiteTabs } from '@/common/components/page/WhiteTabs';
import { ListCell } from '@/common/components/rows/ListCell';
import { SettingGroup } from '@/common/components/rows/SettingGroup';
import { look } from '../look';
import { brandRows } from './accountRows';
import { gpAccountListAction, queryTodayDataAction } from './coMatchApi';
import { StatisticsTab } from './StatisticsTab';
import { useStatistics } from './useStatistics';

const tabs = ['共配快递员', '共配数据'];

/** The co-distribution accounts that are bound to the station, and what was uploaded for them. */
export default function CoMatchCooperationPage() {
  const stationId = useStationId();
  const ask = useAsk();
  const { pushTo } = useNavigation();
  const [tab, setTab] = useState(0);
  // The rest of the result is kept as list, whose hasFailed and reload feed the empty state below.
  const { data: accounts, ...list } = useLoad(() => ask(gpAccountListAction, { stationId }), { onEachAppear: true });
  const { data: today } = useLoad(() => ask(queryTodayDataAction, { stationId }), { onEachAppear: true });
  // Gets the accounts unfiltered, or an empty array until the first reply.
  const statistics = useStatistics(accounts ?? []);
  // Accounts without an expId are left out: the cards use it as their key, and the detail page
  // sends it to unbind. An expId of 0 would still count, as only undefined is dropped.
  const bound = accounts?.filter(({ expId }) => expId !== undefined) ?? [];

  // Refreshes the statistics on each press of a tab, also when the press leads back to the
  // couriers.
  const show = (index: number) => {
    setTab(index);
    statistics.refresh();
  };
  const openHelp = () =>
    void pushTo({ page: 'WebviewHelper', params: { uri: hostURL('newH5', '/gongpei/index.html') } });
  // Returns false as soon as one courier is bound, and the || in the tabs then goes on to the real
  // content. Otherwise it returns the empty state. That covers the time before the first reply
  // too, when accounts is undefined and bound is empty, so the state is handed the raw reply and
  // the failure flag as well as the title.
  const none = (title: string) =>
    !bound.length && (
      <EmptyRecords records={{ hasFailed: list.hasFailed, reply: accounts }} emptyTitle={title} onRetry={list.reload} />
    );
  return (
    <Page title="共配合作" right={<IconButton name="help" label="帮助" onPress={openHelp} />}>
      <WhiteTabs titles={tabs} selected={tab} onSelect={show} />
      {tab === 0 ? (
        <>
          <ScrollView style={look.fill}>
            {none('您还没有绑定合作账号') ||
              bound.map(account => <AccountCard key={account.expId} account={account} />)}
          </ScrollView>
          <FooterButton title="添加绑定" onPress={() => void pushTo({ page: 'CoMatchAddBindingPage' })} />
        </>
      ) : (
        none('暂无数据') || <StatisticsTab today={today} statistics={statistics} />
      )}
    </Page>
  );
}

/**
 * Holds two separate presses: the cell opens the detail page, and the phone number inside it
 * starts a call. The whole account travels as the parameter, since the detail page loads nothing
 * itself.
 */
function AccountCard({ account }: { account: CoMatchCourierAccount }) {
  const { pushTo } = useNavigation();
  const { expName, expMobile = '' } = account;
  // Worked out before the cell is drawn, because an account without brands has no rows and its
  // cell then hides the dividing line.
  const rows = brandRows(account);
  return (
    <View style={look.card}>
      <ListCell
        hiddenLine={!rows.length}
        onPress={() => void pushTo({ page: 'CoMatchBindingDetailPage', params: { courierInfo: account } })}
        leftEl={
          <View style={[look.line, look.fill]}>
            <Text style={look.name} numberOfLines={1}>
              {expName}
            </Text>
            <TouchableOpacity style={[look.line, styles.phone]} onPress={() => void callPhone({ num: expMobile })}>
              <Text style={look.value}>{expMobile}</Text>
              <Icon name="call" size={18} color={ThemeColors.getThemeColor()} />
            </TouchableOpacity>
          </View>
        }
      />
      <SettingGroup hasGap={false} rows={rows} />
    </View>
  );
}

const styles = StyleSheet.create({ phone: { height: 44, paddingHorizontal: 5 } });
