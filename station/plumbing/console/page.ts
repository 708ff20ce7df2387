import { layout } from '../layout';
import { accounts } from '@/station/topics/accounts/seeds';

const extraStyle = `
main{max-width:1100px;columns:330px;column-gap:10px}
header{column-span:all;padding:10px}
article{margin:0 0 10px;padding:15px;break-inside:avoid}
a.line{padding:10px 0;color:#0062CC;text-decoration:none}
article h2{margin:0 0 10px;display:flex;justify-content:space-between;align-items:center}
.rows{max-height:60vh;overflow:auto;margin:0 -15px -15px}
.row{border-top:1px solid #e6e6e6;padding:10px 15px;overflow-wrap:anywhere}
.row b{font-size:20px;line-height:24px;font-variant-numeric:tabular-nums}
.line{display:flex;justify-content:space-between;gap:10px}
button,select,input{font:inherit;min-height:42px;border-radius:4px;border:0;background:#f2f2f2;color:#333;padding:0 15px}
button{font-weight:700;cursor:pointer}
button.main{background:var(--theme);color:#fff;font-size:16px}
form{display:flex;flex-wrap:wrap;gap:10px}
form>*{flex:1 1 130px;min-width:0}
[name=path]{flex-basis:100%}
.empty{padding:30px 15px;text-align:center;color:#666;border-top:1px solid #e6e6e6}
printed-labels{display:flex;gap:10px;overflow:auto;margin-top:5px;padding-bottom:5px}
.label{flex:0 0 auto;width:min(100%,300px);border:1px solid #d9d9d9;border-radius:4px}
output{display:block;min-height:20px;color:#0A7A1A;font-size:13px;flex-basis:100%}
.failed{color:#C81E1E;font-size:13px}
.buttons{display:flex;justify-content:flex-end;gap:10px;margin-top:5px}`;

const body = `<main>
<header><h1>练习驿站控制台</h1><p class="faint">这里是驿站以外的世界：客户收到的短信、打印机打出的标签，都在这里查看。</p></header>
<article><h2>短信</h2><div class="rows" id="sms"></div></article>
<article><h2>微信和语音通知</h2><div class="rows" id="notices"></div></article>
<article><h2>图形验证码</h2><div class="rows" id="captchas"></div></article>
<article><h2>最近变动的包裹</h2><div class="rows" id="parcels"></div></article>
<article><h2>快递员正在送来</h2>
<form id="deliver"><input name="count" type="number" min="1" max="1000" value="20" aria-label="件数"><button>再送一批</button><output></output></form>
<div class="rows" id="arrivals"></div></article>
<article><h2>快递员账单</h2>
<form id="bills"><input name="expId" required inputmode="numeric" placeholder="快递员编号" aria-label="快递员编号">
<input name="count" type="number" min="0" max="30" value="2" aria-label="未结算账单数"><input name="expMoney" inputmode="numeric" placeholder="余额（分）" aria-label="余额"><button>设定</button><output></output></form>
<div class="rows" id="couriers"></div></article>
<article><h2>平台审核</h2><div class="rows" id="reviews"></div></article>
<article><h2>意见反馈</h2>
<form id="answer"><input name="text" required placeholder="回复最新反馈" aria-label="回复"><button>回复</button><output></output></form>
<div class="rows" id="feedback"></div></article>
<article><h2>客户排队取件</h2><p class="faint">客户扫驿站的取件码后看到的页面。驿站开工后才能排队。</p>
${accounts.map(({ id, station }) => `<a class="line" href="/share/mypackage?id=${id}" target="_blank">${station.stationName}</a>`).join('')}</article>
<article><h2>亮灯货架</h2><p class="faint">驿站按下自助取件后，客户到亮灯处取走包裹。</p>
<form id="takeLitParcels"><button>客户取走包裹</button><output></output></form></article>
<article><h2>首页弹窗</h2>
<form id="popup"><input name="title" placeholder="标题" aria-label="标题"><input name="content" required placeholder="内容" aria-label="内容">
<input name="link" placeholder="链接（可不填）" aria-label="链接"><button>发布</button><output></output></form>
<form id="rechargePop"><select name="rechargePop" aria-label="充值提醒"><option value="1">每天提醒充值</option><option value="">不再提醒充值</option></select><button>设置</button><output></output></form></article>
<article><h2>云打印机打出的标签</h2><div class="rows" id="prints"></div></article>
<article><h2>云打印机</h2><p class="faint">机身上的二维码，在应用的打印机列表里扫描后绑定。</p><div class="rows" id="printBoxes"></div></article>
<article><h2>客户扫寄件贴纸下的单</h2><div class="rows" id="stickers"></div></article>
<article><h2>数据</h2>
<form id="reset"><select name="scenario" aria-label="数据集"><option value="demo">演示数据</option><option value="empty">新驿站</option><option value="large">大量数据</option></select>
<button>重新开始</button><output></output></form></article>
<article><h2>故障练习</h2>
<form id="fault"><input name="path" required placeholder="parcelApi/savePacket.do" aria-label="操作路径">
<select name="kind" aria-label="故障"><option value="refuse">拒绝</option><option value="drop-reply">完成后丢失回复</option><option value="delay">延迟回复</option></select>
<input name="times" type="number" min="1" value="1" aria-label="次数"><button>安排</button><output></output></form></article>
</main>
<script>
const statuses = ['已到站', '已提货', '通知中', '拒收件', '异常件', '通知失败', '拒收出库', '异常出库'];
const time = seconds => new Date(seconds * 1000).toLocaleString('zh-CN', { month: 'numeric', day: 'numeric', hour: '2-digit', minute: '2-digit' });
const element = (tag, text, className = '') => Object.assign(document.createElement(tag), { textContent: text, className });
const row = (left, right, big, text) => {
  const line = element('div', '', 'line faint');
  line.append(element('span', left), element('span', right));
  const box = element('div', '', 'row');
  box.append(line, ...(big ? [element('b', big)] : []), element('div', text));
  return box;
};
const views = {
  sms: sms => {
    const box = row(sms.mobile, time(sms.sentAt), sms.code, sms.content);
    if (sms.errorMsg) box.append(element('div', '未送达：' + sms.errorMsg, 'failed'));
    return box;
  },
  notices: notice => row(notice.mobile + (notice.type === 1 ? ' 微信' : ' 语音'), time(notice.sentAt), '', notice.content),
  reviews: ({ kind, id, stationName, text }) => {
    const button = (title, objection) => Object.assign(element('button', title), { onclick: () => act('review', { kind, id, objection }) });
    const buttons = element('div', '', 'buttons');
    buttons.append(button('驳回', '内容不符合平台规范'), button('通过', ''));
    const box = row(stationName, kind === 'shop' ? '店铺信息' : '通知模板', '', text);
    box.append(buttons);
    return box;
  },
  captchas: captcha => row(captcha.mobile, time(captcha.createdAt), captcha.text, ''),
  parcels: parcel => row(parcel.mailNo, statuses[parcel.parcelStatus], parcel.takeCode, parcel.recipientName + ' ' + parcel.recipientMobile),
  arrivals: parcel => row(parcel.companyName, parcel.recipientName + ' ' + parcel.recipientMobile, '', parcel.mailNo),
  couriers: courier => row(String(courier.expId), '余额¥' + (courier.expMoney / 100).toFixed(2), '', courier.expName + '：' + courier.openBills + '个未结算账单'),
  feedback: feedback => row(feedback.contact, feedback.addTime, '', feedback.content + (feedback.reply && '（已回复：' + feedback.reply + '）')),
  prints: print => {
    const box = row(print.deviceName, time(print.printedAt), '', '');
    box.append(Object.assign(document.createElement('printed-labels'), { commands: print.commands }));
    return box;
  },
  printBoxes: box => row(box.deviceName, box.stationName ?? '未绑定', '', box.code + (box.wifiName && ' · 无线网 ' + box.wifiName)),
  stickers: order => row(order.sendName + ' 寄给 ' + order.receiveName, order.expressNum || '未取号', '', order.code),
};
const shown = {};
async function refresh() {
  for (const [name, view] of Object.entries(views)) {
    const text = await fetch('/console/api/' + name).then(reply => reply.text());
    if (shown[name] === text) continue;
    shown[name] = text;
    const rows = JSON.parse(text).slice(0, 100).map(view);
    document.getElementById(name).replaceChildren(...(rows.length ? rows : [element('div', '还没有记录', 'empty')]));
  }
}
const act = (name, fields) => fetch('/console/api/' + name, { method: 'POST', body: JSON.stringify(fields) }).finally(refresh);
for (const form of document.forms) form.onsubmit = async event => {
  event.preventDefault();
  const output = form.querySelector('output');
  output.textContent = '…';
  const reply = await act(form.id, Object.fromEntries(new FormData(form))).catch(() => {});
  output.textContent = reply?.ok ? '完成' : '未能完成';
  output.className = reply?.ok ? '' : 'failed';
};
const keepFresh = () => refresh().catch(() => {}).finally(() => setTimeout(keepFresh, document.hidden ? 5000 : 1500));
keepFresh();
</script>
<script src="/labels.js" async></script>`;

export const consolePage = layout('练习驿站控制台', body, { extraStyle });
