import type { RkSettingData } from '@/app/store/settingRecords';

/** Switches that the server keeps under a code each, and what they mean for inbound. */
export const userConfigFields: Record<string, (status: string) => RkSettingData> = {
  interceptConfig: status => ({ interceptConfig: status }),
  specialBillConfig: status => ({ specialBillConfig: status }),
  voicePhone: status => ({ voicePhone: status }),
  openSubstituteSms: status => ({ substituteSms: status }),
  needFrameCode: status => ({ noShowCharacter: status === '0' }),
};
