/*
 * Edits three switches for waybill printing: the price, the weight and printing by customers
 * themselves. They are read and saved as one set through useServerSetting, which sends the full
 * set after each press. The first row leads on to the waybill forms of the couriers.
 */
import { StyleSheet, Text } from 'react-native';
import { useNavigation } from '@/app/navigation/hooks';
import { modifyPrintSettingActionName, queryPrintSettingActionName } from '@/business/domain/sendOrder/sendApi';
import { StateColors } from '@/common/base/theme';
import { ScrollPage } from '@/common/components/page/Page';
import { SettingGroup } from '@/common/components/rows/SettingGroup';
import { look } from '../parts/look';
import { useSendService } from '../useSendService';
import { switchCode, useServerSetting } from './ServerSetting';

export default function SendExpressPrintSettingPage() {
  const send = useSendService();
  const { pushTo } = useNavigation();
  // Picks out three fields because whatever is read here is also sent back on a save; other fields
  // of the reply stay out of it. A missing field counts as off.
  const read = async () => {
    const { isShowWeight, faceSheetShowPrice, userCanSelfPrint } = (await send(queryPrintSettingActionName)) ?? {};
    return {
      isShowWeight: isShowWeight ?? '0',
      faceSheetShowPrice: faceSheetShowPrice ?? '0',
      userCanSelfPrint: userCanSelfPrint ?? '0',
    };
  };
  // Read again on each appearance; a reply that arrives after a press is dropped, so the press
  // stays visible.
  const { values, change } = useServerSetting(
    { read, save: all => send(modifyPrintSettingActionName, all) },
    { onEachAppear: true },
  );
  // Title and field name make a group of one row. Until the values are there the switch shows as
  // off.
  const row = (title: string, name: keyof NonNullable<typeof values>) => [
    { title, isOn: values?.[name] === '1', onChange: (isOn: boolean) => change({ [name]: switchCode(isOn) }) },
  ];
  return (
    <ScrollPage title="打印设置">
      <SettingGroup rows={[{ title: '打印模版设置', onPress: () => void pushTo({ page: 'PrintModalSetPage' }) }]} />
      <SettingGroup
        rows={row('面单纸上打印快递费金额', 'faceSheetShowPrice')}
        help="开启打印快递费时，会将收取的快递费打印在面单上"
      />
      <SettingGroup
        hasGap={false}
        rows={row('面单纸上打印重量', 'isShowWeight')}
        help="开启打印重量时，会将重量打印在面单上"
      />
      <SettingGroup hasGap={false} rows={row('允许客户下单自助打印', 'userCanSelfPrint')} />
      <Text style={[look.small, styles.help]}>
        开启后，客户下单时可通过云打印机自助打印快递单。（温馨提示：请确保云打印机在线，且
        <Text style={styles.warning}>客户下单自动打印后，无法修改订单。</Text>）
      </Text>
    </ScrollPage>
  );
}

const styles = StyleSheet.create({
  help: { paddingHorizontal: 10, paddingTop: 5 },
  warning: { color: StateColors.failure.text },
});
