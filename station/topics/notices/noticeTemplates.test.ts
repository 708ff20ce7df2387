/*
 * Takes one arrival text of a station through its life: written, refused as default, approved,
 * chosen, changed, rejected and deleted. Each step builds on the state the one before it left, so
 * their order can't change.
 */
import type { NoticeTemplate } from '@/business/domain/types/template';
import { call, onConsole, save, texts } from '@/station/demoStation';

const recipientMobile = '13744440000';
const write = (templateContent: string, templateId: NoticeTemplate['templateId'] = '') =>
  call('userApi/updateSmsTemplate.do', { templateSince: '4', templateContent, templateId });
/**
 * `isDefault: '1'` asks for the station's own list, which is sorted by id, so the last entry is
 * the newest.
 */
const newest = async () =>
  (await call<NoticeTemplate[]>('smsTemplateApi/getSmsTemplateList.do', { smsTemplateType: '1', isDefault: '1' })).at(
    -1,
  )!;

async function nextNotice() {
  await save({ recipientMobile });
  return (await texts(recipientMobile))[0];
}

test("a station's own text is sent only while it is approved", async () => {
  await write('请凭{extractCode}取件');
  const { templateId } = await newest();
  const choose = () => call('smsTemplateApi/setDefaultSmsTemplate.do', { templateId, smsTemplateType: '1' });
  await expect(choose()).rejects.toThrow('审核通过后');
  await onConsole('review', { kind: 'template', id: templateId });
  await choose();
  expect(await newest()).toMatchObject({ templateStatus: '1', isDefault: 0, templateCreateUser: '1001' });
  expect(await nextNotice()).toMatch(/^请凭\d{6}取件$/);

  // A change puts the text back to waiting, so the next notice falls back to another text.
  await write('取件送鸡蛋', templateId);
  expect(await nextNotice()).toContain('包裹已到');
  await onConsole('review', { kind: 'template', id: templateId, objection: '含营销内容' });
  expect(await newest()).toMatchObject({ templateStatus: '2', remarks: '含营销内容', isDefault: 1 });

  await call('userApi/delSmsTemplate.do', { templateId });
  await write('另一个模板');
  // The choice may still hold the deleted id, so a new text must not get that id again.
  expect((await newest()).templateId).not.toBe(templateId);
});
