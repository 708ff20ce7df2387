/*
 * Holds the operations that work without a session: signing in by password or by SMS code, asking
 * for captchas and codes, and setting a new password. Both ways of signing in find a login first
 * and end in `complete`, which judges the station and opens the session. Captchas stay in the
 * platform's memory, while logins and sessions are in the database.
 */
import { getPwdMD5 } from '@/app/request/signature';
import {
  endSessions,
  findLogin,
  findOwnerByMobile,
  isExpired,
  keptPassword,
  mayWork,
  openSession,
  userRecord,
  type Login,
} from './logins';
import type { Request } from '@/station/plumbing/call';
import { isMobile } from '@/station/plumbing/mobile';
import { Refusal } from '@/station/plumbing/refusal';
import { isPassword } from '@/station/plumbing/secrets';
import { answersCode, boundMobile, checkCode, sendCode, spendCode } from './verification';

export const signInOperations = {
  /** The network check asks the bare address whether anyone answers. */
  '': () => undefined,

  'userApi/login.do'(request: Request) {
    const login = request.text('subUser') === '1' ? memberLogin(request) : ownerLogin(request);
    const mobile = boundMobile(request, login.stationId);
    // A member's code would go to the owner's number.
    if (login.needsVerification && !login.subName) {
      // Without the right code, the refusal carries the number to verify, and no session is
      // opened.
      if (!answersCode(request, mobile))
        throw new Refusal('首次在此设备登录，请先验证手机号', '8002', { userMobile: mobile });
      spendCode(request, mobile);
    }
    return complete(request, login);
  },

  'userApi/loginBySMSCode.do'(request: Request) {
    const mobile = request.text('userMobile');
    spendCode(request, mobile);
    const login = findOwnerByMobile(request.platform, mobile);
    if (!login) throw new Refusal('新用户请完成注册', '8003');
    return complete(request, login);
  },

  'commonApi/sendVerifyCode.do': (request: Request) => sendCode(request.platform, request.text('mobile')),

  'commonApi/createImageValidateCode.do': (request: Request) =>
    request.platform.captchas.create(request.text('mobile')),

  /** Known and new numbers alike: the operation that the code is for judges the number. */
  'commonApi/sendVerifyCodeAccordingToImageValidateCode.do'(request: Request) {
    // Throws on a wrong or expired answer, so that no SMS goes out.
    request.platform.captchas.check(request.text('validateCodeImageId'), request.text('validateCodeImage'));
    return sendCode(request.platform, request.text('mobile'));
  },

  'commonApi/checkVerifyCode.do': (request: Request) => checkCode(request, request.text('mobile')),

  'userApi/updatePassWord.do'(request: Request) {
    const { db, platform } = request;
    const mobile = request.text('userMobile');
    const digest = request.needed('userPwd', '新密码');
    spendCode(request, mobile);
    const login = findOwnerByMobile(platform, mobile);
    if (!login) throw new Refusal('该手机号尚未注册');
    // The password arrives as a digest already, so it isn't digested again as `addLogin` does.
    db.update('login', login.id, keptPassword(platform, digest));
    // Signs out every device, so that sessions from before the change end with the old password.
    endSessions(platform, login);
  },
};

function ownerLogin(request: Request) {
  const name = request.text('userName');
  const login = findLogin(request.platform, name);
  // An unknown mobile number is sent to registration; any other unknown name goes on to the
  // refusal in `checkedLogin`.
  if (!login && isMobile(name)) throw new Refusal('新用户请完成注册', '8003');
  return checkedLogin(login, request.text('password'));
}

/** A member signs in with the owner's number and two digits, such as 13800000001-01. */
function memberLogin(request: Request) {
  // "13800010001-01" gives the name 13800010001 and the member 01. Without a dash `subName` is
  // empty, and a search with it would find the owner, so none is made.
  const [name = '', subName = ''] = request.text('userName').split('-');
  const login = subName ? findLogin(request.platform, name, subName) : undefined;
  return checkedLogin(login, request.text('userPwd'));
}

/**
 * An unknown account and a wrong password get the same message. Whether the login is disabled or
 * expired is told only after the password fits; if both hold, the expiry is named.
 */
export function checkedLogin(login: Login | undefined, password: string) {
  if (!login || !isPassword(getPwdMD5(password), login.passwordHash)) throw new Refusal('账号或密码错误');
  if (!mayWork(login)) throw new Refusal(isExpired(login) ? '账号已到期，请联系店主续费' : '账号已禁用，请联系店主');
  return login;
}

/**
 * A station with a `toPage` gets that page and a stopped or missing one a refusal, both before a
 * session exists. The first successful sign-in, by password or SMS, clears `needsVerification`.
 */
function complete(request: Request, login: Login) {
  const { db, platform } = request;
  const station = db.get<{ userStatus: number; message: string; toPage: string; toPageMessage: string }>(
    'SELECT userStatus, message, toPage, toPageMessage FROM station WHERE id = ?',
    login.stationId,
  );
  if (station?.toPage) return { toPage: station.toPage, toPageMessage: station.toPageMessage, userId: login.stationId };
  if (station?.userStatus !== 1) throw new Refusal(station?.message || '账号已停用，请联系客服');
  db.update('login', login.id, { needsVerification: 0 });
  return userRecord(request, login, openSession(platform, login));
}
