/*
 * Operations on the signed-in user's own station: reading its record and status, verifying the
 * real name, and changing the mobile number or super password. The last two are wrapped for the
 * owner and also spend a code.
 */
import type { Call } from '@/station/plumbing/call';
import { Refusal } from '@/station/plumbing/refusal';
import { userRecord } from './logins';
import { forOwner, requireOwner } from './owner';
import { requireFreeMobile } from './stations';
import { readIdCard } from './typed';
import { spendOwnersCode } from './verification';

export const userApi = {
  'userApi/getUserInfo.do': (call: Call) => userRecord(call, call.login, call.token),

  /** Signed like every request, so that an answer alone says that the login still holds. */
  'userApi/getUserStatus.do': ({ db, stationId }: Call) =>
    db.get('SELECT userStatus, message FROM station WHERE id = ?', stationId),

  'userApi/querySmsBuyCount.do': ({ db, stationId }: Call) =>
    db.get('SELECT buyCount FROM station WHERE id = ?', stationId),

  /** Whoever opens the shop may verify it; the name then stays the owner's. */
  'secondUserApi/updateRealName.do'(call: Call) {
    // Once an identity number is stored, only the owner may replace it; while it is empty, members
    // may fill it in.
    if (call.db.one('SELECT userCradNo FROM station WHERE id = ?', call.stationId)) requireOwner(call);
    const userCradNo = readIdCard(call);
    call.db.update('station', call.stationId, {
      userRealName: call.needed('realName', '姓名'),
      userCradNo,
      idCardFrontUrl: call.needed('idCardFrontUrl', '身份证正面照片'),
      idCardBackUrl: call.needed('idCardBackUrl', '身份证反面照片'),
    });
  },
};

export const securityApi = forOwner({
  'userApi/updateUserMobile.do'(call: Call) {
    const userMobile = call.text('userMobile');
    // Leaves out the station itself, so its present number isn't refused. Comes before the code is
    // spent, so a number that is taken costs no code.
    requireFreeMobile(call.platform, userMobile, call.stationId);
    spendOwnersCode(call);
    call.db.update('station', call.stationId, { userMobile });
  },

  'userApi/setSuperPassword.do'(call: Call) {
    const password = call.text('superPassword');
    // The set counts the different digits: 12345678 passes, 11234567 has only seven and is
    // refused.
    if (!/^\d{8}$/.test(password) || new Set(password).size < 8) throw new Refusal('超级密码须为8位不重复的数字');
    spendOwnersCode(call);
    call.db.update('station', call.stationId, { sealedSuperPassword: call.platform.seal.close(password) });
  },
});
