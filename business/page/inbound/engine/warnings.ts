import type { RkSettingData } from '@/app/store/settingRecords';
import type { MailNoCheck } from '@/business/domain/types/parcel';

interface Warning {
  voice: string;
  /** Undefined: the voice is enough. */
  title?: string;
}

const cashOnDelivery = 2;
const freshGoods = 7;

/** Waybills that need care, by their tag. */
const warnings: Record<number, Required<Warning>> = {
  1: { voice: '到付件', title: '到付件，请谨慎处理' },
  [cashOnDelivery]: { voice: '代收货款件，请谨慎操作', title: '代收货款件，请谨慎处理' },
  3: { voice: '拦截件请谨慎处理', title: '拦截件，请谨慎处理' },
  4: { voice: '精准件', title: '精准件，请谨慎处理' },
  5: { voice: '隐私件', title: '隐私件，请谨慎处理' },
  6: { voice: 'vip件', title: 'VIP件，请谨慎处理' },
  [freshGoods]: { voice: '生鲜件', title: '生鲜件，请谨慎处理' },
  8: { voice: '电联件', title: '电联件，请谨慎处理' },
};
const ownVoices = [cashOnDelivery, 3];

/** Where the station's switches can't be had, a needless warning does less harm than a missing one. */
export const warnsOfAll: RkSettingData = { interceptConfig: '1', specialBillConfig: '1' };

/** What the operator hears and reads about a tagged waybill; undefined where the station has switched that off. */
export function warningOf(reply: MailNoCheck, settings: RkSettingData, hasFullWarnings: boolean): Warning | undefined {
  const tag = Number(reply.tag);
  const isOn = (tag === cashOnDelivery ? settings.specialBillConfig : settings.interceptConfig) === '1';
  const warning = warnings[tag];
  if (!isOn || !warning) return undefined;
  if (!hasFullWarnings) return { ...warning, voice: ownVoices.includes(tag) ? warning.voice : '特殊件请谨慎入库' };
  return { voice: warning.voice, title: tag === freshGoods ? undefined : reply.tagDesc || warning.title };
}
