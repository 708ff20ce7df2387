import type { Call } from '@/station/plumbing/call';
import { isMobile } from '@/station/plumbing/mobile';
import { Refusal } from '@/station/plumbing/refusal';
import { userRecord } from './logins';
import { spendCode } from './verification';

export const userApi = {
  'userApi/getUserInfo.do': (call: Call) => userRecord(call, call.login, call.token),

  /** Signed like every request, so that an answer alone says that the login still holds. */
  'userApi/getUserStatus.do': ({ db, stationId }: Call) =>
    db.get('SELECT userStatus, message FROM station WHERE id = ?', stationId),

  'userApi/updateUserMobile.do'(call: Call) {
    const userMobile = call.text('userMobile');
    if (!isMobile(userMobile)) throw new Refusal('手机号格式不正确');
    spendCode(call, userMobile);
    const isTaken = call.db.one('SELECT 1 FROM station WHERE userMobile = ? AND id <> ?', userMobile, call.stationId);
    if (isTaken) throw new Refusal('该手机号已被其他账号使用');
    call.db.update('station', call.stationId, { userMobile });
  },

  'userApi/setSuperPassword.do'(call: Call) {
    const password = call.needed('superPassword', '超级密码');
    spendCode(call, call.db.one<string>('SELECT userMobile FROM station WHERE id = ?', call.stationId) ?? '');
    call.db.update('station', call.stationId, { sealedSuperPassword: call.platform.seal.close(password) });
  },

  'userApi/querySmsBuyCount.do': ({ db, stationId }: Call) =>
    db.get('SELECT buyCount FROM station WHERE id = ?', stationId),

  'secondUserApi/updateRealName.do'(call: Call) {
    const userCradNo = call.needed('idCard', '身份证号');
    if (!/^(\d{15}|\d{17}[\dX])$/.test(userCradNo)) throw new Refusal('身份证号格式不正确');
    call.db.update('station', call.stationId, {
      userRealName: call.needed('realName', '姓名'),
      userCradNo,
      idCardFrontUrl: call.needed('idCardFrontUrl', '身份证正面照片'),
      idCardBackUrl: call.needed('idCardBackUrl', '身份证反面照片'),
    });
  },
};
