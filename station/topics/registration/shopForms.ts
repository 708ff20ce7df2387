/*
 * Builds the pages for an applicant's shop details, shop photos and the wait for a review. The two
 * forms are filled from the applicant's row, so an application that was sent back opens with its
 * earlier answers and the objection above them. Their scripts declare functions that take a picked
 * location or photo and write it into the form's inputs, which hold what is submitted.
 */
import { settings } from '@/settings';
import { input, type FormParts } from '@/station/plumbing/formPage';
import { escapeHtml } from '@/station/plumbing/layout';
import { loginLink } from './accountForms';
import { photoSlots, regionTree } from './actions';
import { steps, type Applicant } from './applicants';

/**
 * While the message is the step's usual one, nothing was rejected and no note appears. Any other
 * message is the reviewer's own text and is escaped.
 */
const objection = ({ toPage, toPageMessage }: Applicant) =>
  toPageMessage === steps[toPage].message ? '' : `<p class="note">审核未通过：${escapeHtml(toPageMessage)}</p>`;

/**
 * Has no options yet: the script of the page fills them in and first chooses the value in
 * data-first.
 */
const select = (name: string, label: string, value: string) =>
  `<select name="${name}" aria-label="${label}" data-first="${escapeHtml(value)}"></select>`;

export function basicForm(_: URL, applicant: Applicant): FormParts {
  // Until an address is saved, stationName is still the placeholder from register, so the name
  // input starts without it. The phone falls back to the mobile used to register.
  const { stationName, provinceName, cityName, areaName, address, userPhone, userMobile, storeTime, lat, lng } =
    applicant;
  // One text holds both times, so 08:00-20:00 gives 08:00 and 20:00; an empty one offers 08:00 to
  // 21:00.
  const [opens, closes] = (storeTime || '08:00-21:00').split('-');
  // In the script, showRegion walks regionTree from province to city to district, each list taking
  // its names from the level chosen before it. If nothing is chosen, the lists after it keep only
  // their label. `choose` runs before the options are replaced, so it can still read the old
  // value; after a change of province, a city that isn't in the new one is dropped.
  return {
    title: '店铺基础信息',
    body: `<article><form data-action="basic">${objection(applicant)}
      <b>店铺</b>${input('stationName', '店铺名称', 'maxlength="30"', address && stationName)}
      ${input('userPhone', '联系电话', 'inputmode="tel" maxlength="20"', userPhone || userMobile)}
      <b>地址</b><div class="line">${select('provinceName', '省份', provinceName)}${select('cityName', '城市', cityName)}${select('areaName', '区县', areaName)}</div>
      ${input('address', '详细地址', 'maxlength="100"', address)}
      <a class="button" id="position" href="${settings.pageHookOrigin}/location">${lat ? '已定位，点击重新选择' : '在地图上选择位置（选填）'}</a>
      ${input('lat', '纬度', 'type="hidden"', lat)}${input('lng', '经度', 'type="hidden"', lng)}
      <b>营业时间</b><div class="line">${input('opens', '开门时间', 'type="time"', opens)}${input('closes', '关门时间', 'type="time"', closes)}</div>
      <output></output><button class="filled">提交审核</button></form></article>`,
    style: 'select{padding:0 5px;font-size:15px}',
    script: `
const [form] = document.forms;
const regions = ${JSON.stringify(regionTree)};
const lists = [form.provinceName, form.cityName, form.areaName];
function showRegion(choose) {
  let level = regions;
  for (const list of lists) {
    const names = Array.isArray(level) ? level : Object.keys(level);
    const chosen = choose(list, names);
    list.replaceChildren(new Option(list.getAttribute('aria-label'), ''), ...names.map(name => new Option(name, name, false, name === chosen)));
    level = level[list.value] ?? [];
  }
}
showRegion(list => list.dataset.first);
for (const changed of lists) changed.onchange = () => showRegion(list => list.value);
function locationCallBack(lat, lng, address) {
  form.lat.value = lat;
  form.lng.value = lng;
  if (address) form.address.value = address;
  showRegion((list, names) => names.find(name => address.includes(name)) ?? list.value);
  $('#position').textContent = Number(lat) || Number(lng) ? '已定位，点击重新选择' : '未定位，请拖动地图选择位置（选填）';
}`,
  };
}

export function fitmentForm(_: URL, applicant: Applicant): FormParts {
  // The paths are joined by commas in the order of photoSlots. A slot without a path gets no src,
  // and the style then hides its img so that the plus sign shows.
  const paths = applicant.url.split(',');
  const slots = photoSlots.map(
    (title, index) => `<a class="slot" href="${settings.pageHookOrigin}/takepic?index=${index}">
      <img alt="" ${paths[index] ? `src="${escapeHtml(paths[index])}"` : ''}><span>${title}</span>
      ${input(`photo${index}`, title, 'type="hidden"', paths[index])}</a>`,
  );
  // uploadPicSuccess sets the path on the img to show it and on the hidden input to submit it. An
  // empty path or an unknown index changes nothing.
  return {
    title: '店铺照片',
    body: `<article><form data-action="fitment">${objection(applicant)}<small>请上传三张清晰的照片，点击可以拍摄或更换</small>
      ${slots.join('')}<output></output><button class="filled">提交审核</button></form></article>`,
    style: `
.slot{position:relative;height:150px;border-radius:4px;overflow:hidden;background:#f2f2f2;display:grid;place-items:center}
.slot::before{content:'+';font-size:40px;color:#999}
.slot img{position:absolute;width:100%;height:100%;object-fit:cover}.slot img:not([src]){display:none}
.slot span{position:absolute;left:10px;bottom:10px;padding:0 10px;border-radius:12px;font-size:13px;line-height:24px;color:#fff;background:#0008}`,
    script: `
function uploadPicSuccess(path, index) {
  const slot = document.querySelectorAll('.slot')[index];
  if (path && slot) slot.querySelector('img').src = slot.querySelector('input').value = path;
}`,
  };
}

export const reviewNotice = (_: URL, { toPageMessage }: Applicant): FormParts => ({
  title: '等待审核',
  body: `<article><form><h1 class="centre">已提交</h1><p class="note done centre">${escapeHtml(toPageMessage)}</p>
    <small class="centre">登录时可以看到审核结果</small>${loginLink('button filled')}</form></article>`,
});
