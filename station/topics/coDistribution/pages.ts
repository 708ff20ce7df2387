import { editionOf, layout } from '@/station/plumbing/layout';
import type { Page } from '@/station/plumbing/topic';

const textPage =
  (title: string, sections: Record<string, string>): Page =>
  (_, address) => {
    const text = Object.entries(sections).map(([heading, paragraph]) => `<h2>${heading}</h2><p>${paragraph}</p>`);
    const body = `<main><article><h1>${title}</h1>${text.join('')}</article></main>`;
    return layout(title, body, { colour: editionOf(address).colour });
  };

export const helpPage = textPage('共配合作说明', {
  什么是共配:
    '共配仓的一位快递员同时派送几家快递的包裹。绑定他的账号后，驿站入库时会替他上传到件和派件记录，不必再扫一遍。',
  怎样绑定: '向快递员要合作码，点“添加绑定”输入，核对姓名和共配仓后确认。合作的快递品牌由快递员在他的App里设置。',
  到派和派:
    '“到派”：入库时上传到件和派件两条记录。“派”：只上传派件记录。“无”：不上传。几个账号做同一品牌时，用最先绑定的那个。',
  异常件怎么办: '上传失败的记录会连同原因列在“异常件”里。请快递员处理后，勾选并点“重传”，一次最多50条。',
  怎样解绑: '点快递员的卡片，再点“解绑”。已有的记录仍可查询。',
});

export const riskPage = textPage('风险提示', {
  '一、记录以快递员的名义上传':
    '绑定后，本驿站入库的包裹会用该快递员的账号上传到件、派件记录，并计入快递公司的时效考核。',
  '二、请核对身份': '只绑定您认识的快递员。绑定前请核对姓名、电话和共配仓名称，不要使用来历不明的合作码。',
  '三、上传可能失败':
    '快递公司或共配仓的系统可能拒绝记录。请每天查看异常件并及时重传，因延误产生的考核由合作双方协商处理。',
  '四、合作结束请解绑': '解绑后不再上传新的记录，已上传的记录不能撤回。',
});
