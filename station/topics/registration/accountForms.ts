import { yuanText } from '@/station/plumbing/yuan';
import { settings } from '@/settings';
import { input, type FormParts } from '@/station/plumbing/formPage';
import { choiceStyle, providerChoice } from '@/station/topics/payments/checkout';
import { pageAddress } from './actions';
import { registrationFee, steps, type Applicant } from './applicants';

export const loginLink = (look = 'button') =>
  `<a class="${look}" href="${settings.loginHookOrigin}/login">返回登录</a>`;

const mobileInput = (value = '') => input('userMobile', '手机号', 'inputmode="numeric" maxlength="11"', value);

export const accountForm = ({ searchParams }: URL): FormParts => ({
  title: '注册驿站',
  body: `<article><form data-action="register"><h1>创建账号</h1>${mobileInput(searchParams.get('phone') ?? '')}
    <div class="line">${input('imageCode', '图形验证码', 'autocomplete="off"')}<button type="button" id="captcha" aria-label="换一张图形验证码">点击获取</button></div>
    <div class="line">${input('verifyCode', '短信验证码', 'inputmode="numeric"')}<button type="button" id="send">获取验证码</button></div>
    ${input('password', '密码（6-12位字母加数字）', 'type="password" maxlength="12" autocomplete="new-password"')}
    <input type="hidden" name="validateCodeImageId"><input type="hidden" name="verifyId">
    <output></output><button class="filled">下一步</button>${loginLink()}</form></article>`,
  style:
    '#captcha,#send{width:115px;padding:0;overflow:hidden}#captcha img{width:115px;height:46px}#send{color:var(--theme);font-weight:700}',
  script: `
const [form] = document.forms;
$('#captcha').onclick = async () => {
  const captcha = await post({ ...fieldsOf(form), password: '', action: 'captcha' });
  if (!captcha) return;
  form.validateCodeImageId.value = captcha.validateCodeImageId;
  $('#captcha').replaceChildren(Object.assign(new Image(), { src: 'data:image/jpeg;base64,' + captcha.validateCodeImage }));
};
form.imageCode.onfocus = () => form.validateCodeImageId.value || $('#captcha').onclick();
$('#send').onclick = async () => {
  $('#send').disabled = true;
  const sent = await post({ ...fieldsOf(form), password: '', action: 'sendCode' });
  if (sent) form.verifyId.value = sent.verifyId;
  for (let left = sent ? 60 : 0; left > 0; left--) {
    $('#send').textContent = left + 's';
    await new Promise(resolve => setTimeout(resolve, 1000));
  }
  Object.assign($('#send'), { disabled: false, textContent: '获取验证码' });
};`,
});

export const signInForm = (): FormParts => ({
  title: '继续入驻',
  body: `<article><form data-action="signIn"><h1>继续入驻</h1><small>请输入注册时的手机号和密码</small>
    ${mobileInput()}${input('password', '密码', 'type="password"')}
    <output></output><button class="filled">继续</button>${loginLink()}</form></article>`,
});

/** The fee is paid on another page, or on the console. */
const whenPaid = (statement: string) => `
const watch = setInterval(async () => {
  if (!(await send({ action: 'isPaid' }).catch(() => ({}))).isPaid) return;
  clearInterval(watch);
  ${statement};
}, 1500);`;

export const payForm = (address: URL, { id, userMobile }: Applicant): FormParts => ({
  title: '支付入驻服务费',
  body: `<article><form data-action="pay"><div class="centre">账号 ${userMobile} 的入驻服务费<div class="amount">￥${yuanText(registrationFee)}</div></div>
    ${providerChoice}<output></output><button class="filled">立即支付</button></form></article>`,
  style: choiceStyle,
  script: whenPaid(`location.replace(${JSON.stringify(pageAddress(address, 'paySuccess', id))})`),
});

/** Without `uid` it stands in a page of the app that has no hook but the login's, so it links to no other step. */
export function payResult(address: URL, { id, toPage }: Applicant): FormParts {
  const isPaid = toPage !== 'pay';
  const onward = address.searchParams.get('uid')
    ? `<a class="button filled" href="${pageAddress(address, steps[toPage].page, id)}">${isPaid ? '继续填写资料' : '重新支付'}</a>${loginLink()}`
    : `<small class="centre">重新登录后可以继续入驻</small>${loginLink('button filled')}`;
  const result = isPaid
    ? '<p class="note done centre">入驻服务费已支付</p>'
    : '<p class="note centre">尚未收到入驻服务费</p>';
  return {
    title: '支付结果',
    body: `<article><form><h1 class="centre">${isPaid ? '支付成功' : '支付未完成'}</h1>${result}${onward}</form></article>`,
    script: isPaid ? '' : whenPaid('location.reload()'),
  };
}
