import { AppAlert, Toast } from '@/common/base/toast';
import { checkSimpleMobilePhone } from '@/app/format/phones';
import { delay, navigate, pushRoute, reset } from '@/app/navigation/actions';
import type { PlainRouteName, Target } from '@/app/navigation/targets';
import { apiDeps } from '@/app/request/apiDeps';
import { encryptByDES, ENCRYPT_3DES_KEY } from '@/app/request/cipher';
import { createApi } from '@/app/request/createApi';
import type { ApiEnvelope } from '@/app/request/types';
import type { UserInfo } from '@/app/store/userInfo';
import { clickRecord } from '@/app/voice/clickRecord';
import { setUserInfo } from '../user/userInfo';

export interface LoginFields {
  userName: string;
  /** The digest of the typed password; a team member's typed password itself. */
  userPwd: string;
  /** As typed. */
  password?: string;
  tag?: string;
  /** See `clientProof`. */
  sign: string;
  userMobile?: string;
  /** "phone" signs in by SMS code. */
  type?: 'phone' | 'account';
  verifyCode?: string;
  verifyId?: string;
  /** "1" for a team member. */
  subUser?: string;
}

export interface LoginRequest extends LoginFields {
  /** The sub-account that signs in, empty for an owner. Takes effect once the login completes and isn't sent. */
  subName?: string;
  /** Gets every reply that is still wanted, before anything else happens with it. */
  callback?: (reply: ApiEnvelope<LoginReply>) => void;
}

export type LoginReply = UserInfo & { toPage?: string; toPageMessage?: string };
type OpenRoute = (route: Target) => void;

/** What account operations put into the body's `sign` before anybody is signed in. */
export const clientProof = () => encryptByDES(ENCRYPT_3DES_KEY);

const loginApi = createApi<LoginFields, LoginReply>('userApi/login.do');
const loginBySMSCodeApi = createApi<LoginFields, LoginReply>('userApi/loginBySMSCode.do');

/** The one login flow: judges the reply, stores the user and opens the next page, unless nobody wants it by then. */
export async function loginAction(
  request: LoginRequest,
  openRoute: OpenRoute,
  isWanted = () => true,
): Promise<unknown[]> {
  const { callback, subName = '', ...fields } = request;
  const api = fields.type === 'phone' ? loginBySMSCodeApi : loginApi;
  const reply = await api({ ...fields, _options: { withRaw: true, shouldHandleError: false } }).catch(() => undefined);
  if (!reply) return []; // the request layer has shown a toast
  if (!isWanted()) return [];
  callback?.(reply);
  const payload = reply.data ?? {};
  switch (reply.e) {
    case '200':
      return showNextStep(payload, openRoute) ? [] : completeLogin({ ...fields, subName }, payload);
    case '8002':
      return [pushRoute({ page: 'LoginVerityPage', params: { loginParams: { ...request, ...payload } } })];
    case '8003':
      return register(fields.userName);
    default:
      Toast.showLongCenter(reply.m);
      return [];
  }
}

function completeLogin(request: LoginFields & { subName: string }, payload: LoginReply) {
  const { subName, password = '' } = request;
  const userName = String(payload.userName || request.userName || ''); // one of digits may come as a number
  const userPwd = payload.userPwd || request.userPwd || '';
  apiDeps.accountNumber = String(payload.userId ?? '');
  apiDeps.loginAccount = payload.userMobile ?? '';
  apiDeps.userPwd = userPwd;
  apiDeps.userName = userName;
  apiDeps.subName = subName;
  apiDeps.token = payload.token ?? '';
  return [
    setUserInfo({ ...payload, userName, userPwd, password, subName }),
    reset({ index: 0, actions: [navigate({ page: 'HomePage' })] }),
  ];
}

async function register(userName: string) {
  Toast.showLongCenter('新用户请完成注册');
  void clickRecord({ eventKey: 'RegisterH5Page', eventName: '注册' });
  await delay(1000)(undefined);
  const phone = checkSimpleMobilePhone(userName) ? userName : '';
  return [pushRoute({ page: 'RegisterShopInfoPage', params: { type: 'registerInfo', phone } })];
}

/** Accounts that still owe a step of their registration: the step's page and the word on the button that opens it. */
const openSteps: Record<string, string> = { userBaseInfo: '查看', decorationInfo: '查看', pay: '继续' };
const notices: Record<string, string> = { login: '确定', firstAudit: '知道了', endAudit: '知道了' };

/** True when the account can't work yet and the user was told why. */
function showNextStep({ toPage = '', toPageMessage, userId }: LoginReply, openRoute: OpenRoute) {
  const openText = Object.hasOwn(openSteps, toPage) && openSteps[toPage];
  const closeText = Object.hasOwn(notices, toPage) && notices[toPage];
  if (closeText) AppAlert.alert(toPageMessage, '', [{ text: closeText }]);
  if (openText) {
    const open = () => openRoute({ page: 'RegisterShopInfoPage', params: { userId, type: toPage } });
    AppAlert.alert(toPageMessage, '', [{ text: '取消' }, { text: openText, onPress: open }]);
  }
  return Boolean(openText || closeText);
}

export const loginOut = ({ pageName }: { pageName: PlainRouteName }) => [
  setUserInfo({}),
  reset({ index: 0, actions: [navigate({ page: pageName })] }),
];
