import { userRecord } from './logins';
import type { Call } from '@/station/plumbing/call';
import { isMobile } from '@/station/plumbing/mobile';
import { Refusal } from '@/station/plumbing/refusal';
import { getSetting, setSetting } from '@/station/topics/settings/settings';
import { spendCode } from './verification';
import { change, query } from '@/station/topics/settings/choices';

const shopFields = 'provinceId, provinceName, cityId, cityName, areaId, areaName, streetId, streetName, address';
const wantedFields = ['stationName', ...shopFields.split(', ')];

export const userApi = {
  'userApi/getUserInfo.do': ({ platform, login, token }: Call) => userRecord(platform, login, token),

  /** Signed like every request, so that an answer alone says that the login still holds. */
  'userApi/getUserStatus.do': ({ db, stationId }: Call) =>
    db.get('SELECT userStatus, message FROM station WHERE id = ?', stationId),

  'userApi/getUserStoreInformation.do': ({ db, stationId }: Call) =>
    db.get(
      `SELECT stationName, ${shopFields}, url, proxyName, siteCode, storeTime, userPhone, chickResults, chickWhy FROM station WHERE id = ?`,
      stationId,
    ),

  /** Hours and phone hold at once; name and address wait for the platform's review. */
  'userApi/updateUserInfo.do'(call: Call) {
    call.needed('stationName', '店铺名称');
    call.needed('address', '详细地址');
    const wanted = Object.fromEntries(wantedFields.map(name => [name, call.text(name)]));
    call.db.update('station', call.stationId, {
      ...given(call, 'storeTime', 'userPhone'),
      wantedProfile: JSON.stringify(wanted),
      chickResults: 1,
      chickWhy: '',
    });
  },

  'userApi/updateUserInfoNoCheck.do': (call: Call) =>
    call.db.update('station', call.stationId, given(call, 'url', 'storeTime', 'userPhone')),

  'userApi/getUserLngLat.do': ({ db, stationId }: Call) =>
    db.get('SELECT lat, lng FROM station WHERE id = ?', stationId),
  'userApi/updateUserLngLat.do': (call: Call) =>
    call.db.update('station', call.stationId, { lat: call.text('lat'), lng: call.text('lng') }),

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

  'userApi/getUserPacketnumRepeat.do': query('packetnumRepeat'),
  'userApi/changeUserPacketnumRepeat.do': change('packetnumRepeat', '1', '2'),
  'userApi/getUserPrintLabel.do': query('printLabel'),
  'userApi/changeUserPrintLabel.do': change('printLabel', '1', '2', '3'),
  'userApi/getUserOutParcelNotice.do': query('outParcelNotice'),
  'userApi/changeUserOutParcelNotice.do': change('outParcelNotice', '1', '2'),

  'userApi/queryNoticeConfig.do'({ db, stationId }: Call) {
    const noticeTime = getSetting(db, stationId, 'noticeTime');
    return { noticeType: getSetting(db, stationId, 'noticeType'), ...(noticeTime && { noticeTime }) };
  },
  'userApi/updateNoticeConfig.do'(call: Call) {
    const noticeTime = call.text('noticeTime');
    if (noticeTime && !/^([01]\d|2[0-3]):[0-5]\d$/.test(noticeTime)) throw new Refusal('通知时间不正确');
    setSetting(call.db, call.stationId, 'noticeType', call.choice('noticeType', '1', '2'));
    if (noticeTime) setSetting(call.db, call.stationId, 'noticeTime', noticeTime);
  },
};

/** Those of the fields that were sent at all. */
const given = (call: Call, ...names: string[]) =>
  Object.fromEntries(names.filter(name => call.body[name] !== undefined).map(name => [name, call.text(name)]));
