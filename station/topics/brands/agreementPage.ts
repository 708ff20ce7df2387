/*
 * Serves the page on which a station reads a brand's docking agreement and opens the docking. A
 * GET shows the text; its button POSTs to the same address, which sets the state to docked. Both
 * ways pass through readAddress, which checks the station's signature and the docking signature
 * before it yields the arguments for checkDocking or setDocking. A refusal becomes text on the
 * page or the `error` of the reply.
 */
import { createHash } from 'node:crypto';
import { settings } from '@/settings';
import { parseBody } from '@/station/plumbing/api';
import { Request } from '@/station/plumbing/call';
import { sendPage } from '@/station/plumbing/http';
import { editionOf, escapeHtml, layout } from '@/station/plumbing/layout';
import type { Platform } from '@/station/plumbing/platform';
import { Refusal } from '@/station/plumbing/refusal';
import { signedStation } from '@/station/plumbing/reports';
import { sameText } from '@/station/plumbing/secrets';
import type { Route } from '@/station/plumbing/topic';
import { companyName } from './catalogue';
import { checkDocking, dockingState, setDocking } from './docking';

/** The docking that an address asks for. Only what its signatures cover counts. */
function readAddress(platform: Platform, address: URL) {
  const stationId = signedStation(platform, address);
  if (!stationId) throw new Refusal('登录已失效，请返回后重新打开');
  const read = (json: string) => new Request(platform, '', parseBody(json) ?? {});
  const text = address.searchParams.get('param') ?? '';
  // The signature covers the exact characters of bizData, so they are cut from the raw text;
  // parsing and serialising again could change them. The pattern allows no nested braces.
  const bizText = /"bizData":(\{[^{}]*\})/.exec(text)?.[1] ?? '';
  const [param, bizData] = [read(text), read(bizText)];
  const sign = createHash('md5')
    .update(bizText + settings.dockingSignKey + param.text('timestamp'))
    .digest('base64');
  // The app adds the Base64 text unescaped, so that its plus signs arrive as blanks.
  const isSigned = sameText(param.text('sign').replaceAll(' ', '+'), sign);
  if (!isSigned || param.text('accountName') !== settings.dockingAccountName) throw new Refusal('签名不正确');
  // Compares the id inside the signed bizData with the station that signed the address. An id
  // placed beside bizData isn't read.
  if (bizData.number('stationId') !== stationId) throw new Refusal('无权访问其他驿站的数据');
  // The order is that of the parameters of checkDocking and setDocking after `db`, because both
  // callers spread the tuple.
  return [stationId, bizData.number('comId'), dockingState.docked, bizData.text('empCode')] as const;
}

const style = `
button{width:100%;height:42px;border:0;border-radius:4px;background:var(--theme);color:#fff;font:inherit;font-size:16px;font-weight:700}
output{display:block;margin-top:10px;color:#C81E1E;text-align:center}`;

/**
 * A reply without `error` counts as success and follows the hidden link. A failed request or a
 * reply that isn't JSON shows the connection message.
 */
const agreeing = `<button>同意并开通</button><output></output><a href="http://gobackandrefresh/" hidden></a><script>
document.querySelector('button').onclick = async () => {
  const { error } = await fetch(location.href, { method: 'POST' })
    .then(reply => reply.json())
    .catch(() => ({ error: '网络连接异常，请重试' }));
  if (error) document.querySelector('output').textContent = error;
  else document.querySelector('a').click();
};
</script>`;

const agreement = (name: string) => `<h1>${name}对接协议</h1>
<h2>一、对接内容</h2><p>开通后，本驿站对${name}包裹的入库、代签收和出库记录会同步给${name}，并显示在物流记录中。</p>
<h2>二、驿站的责任</h2><p>如实、及时地登记包裹，妥善保管，核对取件人后再出库。不得虚假签收，不得泄露收件人信息。</p>
<h2>三、快递公司的责任</h2><p>只把同步的记录用于派送、查询和时效考核，并及时处理驿站退回的拒收件和异常件。</p>
<h2>四、关闭对接</h2><p>驿站可以随时在“合作快递品牌”中关闭对接。关闭期间，物流记录里不显示代签收和签收记录。</p>`;

function attempt<Result>(work: () => Result): { result?: Result; error?: string } {
  try {
    return { result: work() };
  } catch (failure) {
    // A Refusal's message is meant for the user; other failures are thrown on.
    if (failure instanceof Refusal) return { error: failure.message };
    throw failure;
  }
}

/** Shows a brand's agreement; a POST to the same address agrees to it. */
export const agreementPage: Route = (platform, address, request, response) => {
  if (request.method === 'POST')
    return platform.faults.answer(
      ['dockingAgreement'],
      response,
      () => attempt(() => setDocking(platform.db, ...readAddress(platform, address))),
      () => ({ error: '系统繁忙，请稍后再试' }),
    );
  // Runs the check that setDocking makes, but writes nothing, so a docking that would be refused
  // shows its reason in place of the agreement.
  const { result, error = '' } = attempt(() => {
    const docking = readAddress(platform, address);
    checkDocking(platform.db, ...docking);
    return agreement(escapeHtml(companyName(docking[1]))) + agreeing;
  });
  // `result` is HTML whose company name was escaped above; escaping it again would show its tags
  // as text.
  const body = `<main><article>${result ?? escapeHtml(error)}</article></main>`;
  sendPage(response, layout('快递协议', body, { colour: editionOf(address).colour, extraStyle: style }));
};
