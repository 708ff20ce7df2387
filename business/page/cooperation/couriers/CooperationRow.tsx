/*
 * Draws one courier in the list of cooperations: name and phone, types and prices, and two sorts
 * of buttons. An application offers a way to the detail page, while other rows offer statistics
 * and bills. What a row's state means and how prices read is decided in `terms`, so the row itself
 * just picks which texts to show. The badge and the small button are shared with the detail page
 * and its parts.
 */
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { dateFormatFunc } from '@/app/format/dates';
import { useNavigation } from '@/app/navigation/hooks';
import { useAppSelector, useStationId } from '@/app/store/hooks';
import type { CourierCooperation } from '@/business/domain/types/cooperation';
import { getH5UrlNoServer } from '@/business/domain/webAddresses';
import { StateColors, ThemeColors } from '@/common/base/theme';
import { ThemeButton } from '@/common/components/inputs/ThemeButton';
import { Icon } from '@/common/components/media/Icon';
import { ListCell } from '@/common/components/rows/ListCell';
import { HorizontalLine } from '@/common/components/rows/lines';
import { look } from '../look';
import * as terms from './terms';

/** Marks a courier whose prices the station doesn't set. */
export const CooperationBadge = () => (
  <View style={styles.badge} accessible accessibilityRole="image" accessibilityLabel="平台合作">
    <Icon name="link" size={14} color={StateColors.information.text} />
  </View>
);

/**
 * The name line and the terms below it both open the detail page. The state label appears for
 * 'withAgent' alone, and an application's button reads differently while the station still has to
 * check it.
 */
export function CooperationRow({ row }: { row: CourierCooperation }) {
  const { pushTo } = useNavigation();
  const userId = useStationId();
  const { expId, expName = '' } = row;
  const state = terms.stateOf(row);

  // The whole row travels as `applyInfo`. The detail page starts from this copy, so it shows what
  // the list last read.
  const openDetail = () => void pushTo({ page: 'ExpressCooperationInfoPage', params: { applyInfo: row } });
  // The courier's name becomes the title of the bills page.
  const openBills = () => void pushTo({ page: 'ExpressCooperationAccountPage', params: { expId, title: expName } });
  const openStatistics = async () => {
    // The address has to be awaited before the page can open, as the parameters are appended to
    // it. They start with `&`, so the address must already carry a query.
    const address = await getH5UrlNoServer({ type: 'statinallBag', userId });
    // The name passes through `nameInAddress` first, since it is free text within a query; the ids
    // are put in as they are.
    const uri = `${address}&expid=${expId}&stationid=${userId}&name=${terms.nameInAddress(expName)}`;
    await pushTo({ page: 'WebviewHelper', params: { uri } });
  };
  return (
    <View style={look.card} testID="cooperation">
      <ListCell
        onPress={openDetail}
        leftEl={
          <View style={[look.line, look.fill]}>
            <View style={styles.who}>
              <Text style={look.name} numberOfLines={1}>
                {expName}
              </Text>
              <Text style={look.label}>({row.userMobile})</Text>
            </View>
            {!terms.setsPrices(row) && <CooperationBadge />}
          </View>
        }
        contentEl={state === 'withAgent' && <Text style={[look.value, look.accent]}>{terms.stateLabel(row)}</Text>}
      />
      <TouchableOpacity style={look.padded} onPress={openDetail}>
        <Terms row={row} />
      </TouchableOpacity>
      <View style={styles.actions}>
        <HorizontalLine top={0} left={10} right={10} />
        {terms.isApplication(row) ? (
          <Action title={state === 'checkPending' ? '去审核' : '修改'} isMain onPress={openDetail} />
        ) : (
          <>
            <Action title="包裹统计" onPress={() => void openStatistics()} />
            <Action title="账单管理" isMain onPress={openBills} />
          </>
        )}
      </View>
    </View>
  );
}

/**
 * The lines that depend on the kind of row. An application shows when it was made in place of the
 * prices. The prices net of the subsidy need both a running cooperation and a subsidy that applies
 * to this user.
 */
function Terms({ row }: { row: CourierCooperation }) {
  const userInfo = useAppSelector(({ user }) => user.userInfo);
  // Relies on the order of `terms.sizes`, large before small. If that order changed, the two net
  // prices below would swap their labels.
  const [large, small] = terms.sizes;
  // An empty string means that no price is waiting, and the line is left out.
  const waiting = terms.waitingPricesLine(row);
  // Brands the courier asks to add, parted by commas. A missing value or a single blank shows
  // nothing, and "A,B" is shown as "A、B".
  const wanted = row.applyCompanyNames ?? '';
  return (
    <>
      <Text style={look.value} numberOfLines={2}>
        快递类型：{row.companyNames}
      </Text>
      <Text style={look.value}>
        {terms.isApplication(row)
          ? `申请时间：${dateFormatFunc(row.createTime, 'YYYY-MM-DD HH:mm')}`
          : `定价：大件${terms.perParcel(row.largeSinglePrice)}；小件${terms.perParcel(row.singlePrice)}`}
      </Text>
      {waiting !== '' && <Text style={[look.note, look.waiting]}>{waiting}</Text>}
      {terms.stateOf(row) === 'cooperated' && terms.hasSubsidy(row, userInfo) && (
        <Text style={look.value}>
          补贴期间实付：大件{terms.netPrice(row, large)};小件{terms.netPrice(row, small)}
        </Text>
      )}
      {wanted.replace(' ', '') !== '' && (
        <Text style={[look.note, styles.wanted]} numberOfLines={1}>
          <Text style={look.accent}>申请增加：</Text>
          {wanted.replaceAll(',', '、')}
        </Text>
      )}
    </>
  );
}

/** A small outlined button. */
export function Action({ title, isMain, onPress }: { title: string; isMain?: boolean; onPress: () => void }) {
  // The main button has one colour for its title and border; the other has a dark title within a
  // lighter border.
  const color = isMain ? StateColors.failure.text : ThemeColors.contentColor;
  const borderColor = isMain ? color : ThemeColors.lightAssistColor;
  return (
    <ThemeButton
      title={title}
      style={[styles.action, { borderColor }]}
      titleStyle={[styles.actionTitle, { color }]}
      onPress={onPress}
    />
  );
}

/**
 * The badge comes out round: an icon of 14 with a padding of 3 on both sides is 20 wide, and the
 * radius of 10 is half of that.
 */
const styles = StyleSheet.create({
  who: { flexShrink: 1, flexDirection: 'row', alignItems: 'center' },
  badge: { padding: 3, borderRadius: 10, backgroundColor: StateColors.information.tint },
  wanted: { paddingHorizontal: 10, paddingVertical: 6, borderRadius: 4, backgroundColor: '#FFF6F0' },
  actions: { flexDirection: 'row', justifyContent: 'flex-end', gap: 10, paddingHorizontal: 10, paddingVertical: 8 },
  action: { minWidth: 84, height: 36, paddingHorizontal: 10, borderWidth: 1, backgroundColor: 'white' },
  actionTitle: { fontSize: 14, fontWeight: '400' },
});
