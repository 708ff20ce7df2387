/*
 * Edits two print settings of one courier: whether the paper carries a printed brand logo, and
 * which waybill form is used. Both go through useServerSetting, which shows a change at once and
 * sends the two together, so altering one keeps the other.
 */
import { useAsk } from '@/app/hooks/useAsk';
import { useStationId } from '@/app/store/hooks';
import {
  getExpressStationPrintSetAction,
  savePrintSetAction,
  type BrandPrintSetting,
  type StationCourier,
} from '@/business/domain/sendOrder/onlineExpressApi';
import { ThemeColors } from '@/common/base/theme';
import { Toast } from '@/common/base/toast';
import { Icon } from '@/common/components/media/Icon';
import { ScrollPage } from '@/common/components/page/Page';
import { SettingGroup } from '@/common/components/rows/SettingGroup';
import { useServerSetting } from './ServerSetting';

/**
 * The codes are texts, while a missing setting is read as the number 0; the tick therefore
 * compares both sides as numbers.
 */
const forms = [
  { code: '1', title: '一联面单', subTitle: '尺寸：76mm*130mm' },
  { code: '0', title: '两联面单', subTitle: '尺寸：100mm*180mm' },
];

/** How the waybills of one courier are printed. */
export default function PrintSettingPage({ info }: { info: StationCourier }) {
  const ask = useAsk();
  const brand = { stationId: useStationId(), expressId: info.expressId ?? '' };
  const { values, change } = useServerSetting<BrandPrintSetting>({
    async read() {
      const setting = await ask(getExpressStationPrintSetAction, brand);
      return { printLogo: setting?.printLogo ?? 0, selectSendListType: setting?.selectSendListType ?? 0 };
    },
    // The brand is added to what is saved, since the values alone don't say whose they are. The
    // toast waits for the reply, so a failed save shows none.
    async save(all) {
      await ask(savePrintSetAction, { ...brand, ...all });
      Toast.showShortCenter('设置成功～');
    },
  });
  const { printLogo = 0, selectSendListType = 0 } = values ?? {};
  return (
    <ScrollPage title="打印模版设置">
      <SettingGroup
        rows={[
          {
            title: '使用印刷有快递品牌标识的打印纸打印',
            isOn: Number(printLogo) !== 0,
            onChange: isOn => change({ printLogo: Number(isOn) }),
          },
        ]}
      />
      <SettingGroup
        rows={forms.map(({ code, ...texts }) => ({
          ...texts,
          right: Number(code) === Number(selectSendListType) && (
            <Icon name="tick" size={20} color={ThemeColors.getThemeColor()} />
          ),
          onPress: () => change({ selectSendListType: code }),
        }))}
      />
    </ScrollPage>
  );
}
