/*
 * Shows the station's brands with their docking state and leads to the pages that add and delete
 * brands. `useDocking` owns the list, the answer to a pressed switch and the state of the account
 * dialog, and this page draws them. A row passes the press on without changing anything itself, as
 * the value of its switch is derived from the brand's status. The back key also refreshes the
 * brands that the inbound pages offer. While the user's info has no `userCradNo`, the real-name
 * dialog is shown.
 */
import { useEffect, useEffectEvent } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { useNavigation } from '@/app/navigation/hooks';
import { useAppSelector } from '@/app/store/hooks';
import { RealnameDialog } from '@/business/components/realname/RealnameDialog';
import { companyType } from '@/business/domain/codes';
import { getCompanyStatusColor } from '@/business/domain/statusNames';
import type { CooperationBrand } from '@/business/domain/types/cooperation';
import { StateColors } from '@/common/base/theme';
import { ThemeSwitch } from '@/common/components/inputs/ThemeSwitch';
import { EmptyRecords } from '@/common/components/lists/RecordList';
import { FooterButton } from '@/common/components/page/FooterButton';
import { NavRightButton } from '@/common/components/page/NavBar';
import { Page } from '@/common/components/page/Page';
import { SettingRow } from '@/common/components/rows/SettingRow';
import { onBackKey } from '@/native/backKey';
import { look } from '../look';
import { CourierAccountDialog } from './CourierAccountDialog';
import { dockingLabels } from './docking';
import { useDocking } from './useDocking';
import { useRefreshBrands } from './useRefreshBrands';

/** The brands whose parcels the station takes in, each with the switch of its docking. */
export default function CooperateExpressBrandPage() {
  const { list, pressSwitch, accountDialog } = useDocking();
  const brands = list.data ?? [];
  const isVerified = useAppSelector(({ user }) => Boolean(user.userInfo.userCradNo));
  const { pushTo, popTo } = useNavigation();
  const refreshBrands = useRefreshBrands();

  // Also while other pages lie above this one.
  const pressBackKey = useEffectEvent(() => {
    // The refresh is started but not awaited, so going back doesn't depend on its reply.
    refreshBrands();
    void popTo();
    return true;
  });
  // With no dependencies this subscribes once per mount, while the effect event still sees the
  // latest `refreshBrands` and `popTo`. The result of `onBackKey` is returned to React as the
  // cleanup.
  useEffect(() => onBackKey(() => pressBackKey()), []);

  const remove = () => void pushTo({ page: 'DeleteExpressBrandPage' });
  return (
    <Page title="合作快递品牌" right={<NavRightButton whenRender={brands.length > 0} title="删除" onPress={remove} />}>
      <Text style={[look.note, styles.notice]}>为确保签收实效，入库前请确保已开启合作快递的快递对接</Text>
      <ScrollView style={look.fill}>
        {brands.map((brand, index) => (
          <SettingRow
            key={brand.expressId}
            title={brand.expressName}
            style={styles.row}
            isLast={index === brands.length - 1}
            right={<Docking brand={brand} onPress={() => void pressSwitch(brand)} />}
          />
        ))}
        {!brands.length && (
          <EmptyRecords records={{ hasFailed: list.hasFailed, reply: list.data }} onRetry={list.reload} />
        )}
      </ScrollView>
      <FooterButton title="增加" onPress={() => void pushTo({ page: 'AddExpressBrandPage' })} />
      <CourierAccountDialog {...accountDialog} />
      <RealnameDialog visible={!isVerified} />
    </Page>
  );
}

/**
 * Draws a text alone for a brand without docking, which therefore can't be switched. Other brands
 * get a label and a switch that is on for `companyType.has` alone; a status missing from
 * `dockingLabels` leaves the label empty.
 */
function Docking({ brand, onPress }: { brand: CooperationBrand; onPress: () => void }) {
  // Made text first, because the codes are compared as strings while `useDocking` writes the
  // numbers 1 and 4 into this field.
  const status = String(brand.status);
  const style = [look.value, getCompanyStatusColor(status)];
  if (status === companyType.noDocking) return <Text style={style}>暂无对接</Text>;
  return (
    <View style={look.spread}>
      <Text style={style}>{dockingLabels[status]}</Text>
      <ThemeSwitch value={status === companyType.has} onValueChange={onPress} accessibilityLabel={brand.expressName} />
    </View>
  );
}

const styles = StyleSheet.create({
  notice: { padding: 10, color: StateColors.warning.text, backgroundColor: StateColors.warning.tint },
  row: { height: 60 },
});
