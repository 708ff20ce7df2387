import type { Request } from '@/station/plumbing/call';
import { uploadToken } from './pictures';

export const uploadApi = {
  /** Applicants upload their shop's photos before they can sign in. */
  'commonApi/getQiniuUpToken.do': ({ platform }: Request) => ({ upToken: uploadToken(platform) }),
};
