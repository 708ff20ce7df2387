import type { Request } from '@/station/plumbing/call';
import { choiceField, type ConsolePart, type Field } from '@/station/plumbing/console/parts';
import type { Platform } from '@/station/plumbing/platform';
import { Refusal } from '@/station/plumbing/refusal';
import { findCompany } from '@/station/topics/brands/catalogue';
import { companyField } from '@/station/topics/brands/console';
import { companySettingOf, findAccount, setBrand, type Account } from './accounts';

const operations = ['无', '到派', '派'];

const listAccounts = ({ db }: Platform, stationId = 0) =>
  db
    .all<Account>('SELECT * FROM coMatchAccount WHERE ? IN (0, stationId) ORDER BY expId', stationId)
    .map(account => ({ ...account, companySetting: companySettingOf(db, account.expId) }));

const accountField: Field = {
  name: 'expId',
  label: '共配快递员',
  options: ({ db }) => db.all("SELECT expId AS value, expName || ' · ' || siteName AS title FROM coMatchAccount"),
};

function chosenAccount(request: Request) {
  const account = findAccount(request.db, request.number('expId'));
  if (!account) throw new Refusal('找不到此共配账号');
  return account;
}

export const consolePart: ConsolePart = {
  title: '共配',
  lists: { coMatchAccounts: listAccounts },
  actions: {
    coMatchBrand(request) {
      const { expId, stationId } = chosenAccount(request);
      if (!stationId) throw new Refusal('该账号还没有绑定驿站');
      const company = findCompany(request.number('companyId'));
      if (!company) throw new Refusal('快递公司编号不正确');
      setBrand(request.db, expId, company.companyId, Number(request.choice('opreationType', '0', '1', '2')));
    },
    warehouse(request) {
      const { expId } = chosenAccount(request);
      request.db.run('UPDATE coMatchAccount SET refusal = ? WHERE expId = ?', request.text('reason').trim(), expId);
    },
  },
  cards: [
    {
      title: '共配账号',
      note: '驿站用合作码绑定账号，之后由快递员设置品牌。',
      forms: [
        {
          action: 'coMatchBrand',
          button: '设置品牌',
          fields: [
            accountField,
            companyField,
            choiceField('opreationType', '操作', Object.fromEntries(operations.entries())),
          ],
        },
        {
          action: 'warehouse',
          button: '设定共配仓',
          fields: [accountField, { name: 'reason', label: '拒绝上传的原因，留空则恢复', isOptional: true }],
        },
      ],
      rows: platform =>
        listAccounts(platform).map(({ expName, siteName, stationId, cooperationCode, companySetting, refusal }) => ({
          left: `${expName} · ${siteName}`,
          right: stationId ? `已绑定驿站${stationId}` : '未绑定',
          big: cooperationCode,
          text: companySetting.map(brand => `${brand.companyName}：${operations[brand.opreationType]}`).join('，'),
          failure: refusal,
        })),
    },
  ],
};
