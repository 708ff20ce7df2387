/*
 * Holds the titles and subtitles for the scan, repeat and delivery settings, keyed by the stored
 * codes. The scan modes come from a function because they depend on the device; the other two are
 * plain tables.
 */
import { barGunModel } from '@/app/device/scannerModels';
import { settings } from '@/settings';
import type { Choice } from '@/common/components/page/ChoicePage';
import { allowGoodsRepeat, deliveryType, settingRkType } from '@/business/domain/codes';

/**
 * Required makes the subtitle compulsory here, though a Choice may lack one.
 */
type Mode = Required<Choice>;

/** How parcels can be scanned in on this device. */
export function rkMode(): Partial<Record<string, Mode>> {
  // For the app type 'mrvs' the condition is false, and spreading false adds no key, so two modes
  // remain instead of three.
  return {
    ...(settings.appType !== 'mrvs' && {
      [settingRkType.direct]: { title: '全屏扫描', subTitle: '入库时默认开启相机（此模式较为耗电)' },
    }),
    [settingRkType.common]: {
      title: barGunModel() ? '巴枪扫描（无相机）' : '普通扫描（无相机）',
      subTitle: '入库时默认不开启相机',
    },
    [settingRkType.region]: { title: '框选扫描', subTitle: '需要对准手机号或运单号扫描，褶皱或窝卷面单可选择此设置' },
  };
}

export const allowRepeatMode: Partial<Record<string, Mode>> = {
  [allowGoodsRepeat.allow]: { title: '允许', subTitle: '当日入库包裹编号可以重复使用' },
  [allowGoodsRepeat.notAllow]: { title: '不允许', subTitle: '当日入库包裹编号不可以重复使用' },
};

export const deliveryMode: Partial<Record<string, Mode>> = {
  [deliveryType.open]: { title: '派送', subTitle: '需要送货上门，入库时不发送通知' },
  [deliveryType.close]: { title: '自提', subTitle: '用户到门店自提，入库以门店设置的该联系人的通知方式进行通知' },
};
