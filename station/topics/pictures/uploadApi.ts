import type { Call } from '@/station/plumbing/call';
import { uploadToken } from './pictures';

export const uploadApi = {
  'commonApi/getQiniuUpToken.do': ({ platform, stationId }: Call) => ({ upToken: uploadToken(platform, stationId) }),
};
