import regions from '@/business/domain/region/regions.json';
import type { Call } from '@/station/plumbing/call';
import { hashToken } from '@/station/plumbing/secrets';

const regionText = JSON.stringify(regions);
const regionMark = hashToken(regionText).slice(0, 12);

export const commonApi = {
  /** An empty list when the caller holds this version already. */
  'commonApi/getAllRegionInfoUsedApp.do': (call: Call) => ({
    cityJson: call.text('updateTime') === regionMark ? '[]' : regionText,
    updateTime: regionMark,
  }),

  /** Names the version that the asking app has, so that no update is offered. */
  'updateApi/updateInfo.do'(call: Call) {
    const digits = call.text('versionCode');
    return {
      version: [digits.slice(0, 1), digits.slice(1, 2), digits.slice(2)].join('.'),
      apkUrl: `${call.origin}/download`,
      force: 'false',
    };
  },
};
