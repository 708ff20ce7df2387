import { pickBy } from 'es-toolkit';
import type { RecipientLabel, RecipientPage, RecipientRecord } from '@/business/domain/types/recipient';
import type { Call } from '@/station/plumbing/call';
import { isMobile } from '@/station/plumbing/mobile';
import { Refusal } from '@/station/plumbing/refusal';
import { timeText } from '@/station/plumbing/time';

const columns = `id, userId, recipientName, recipientMobile, recipientPhone, provinceName, cityName, areaName, address, recipient.status,
  sendType, isAgreementCustomer, customerType, authentication, createTime,
  (SELECT ifnull(group_concat(label), '') FROM recipientLabel JOIN label USING (labelId) WHERE recipientId = recipient.id) AS recipientLabel`;

const textFields = ['recipientName', 'recipientPhone', 'provinceName', 'cityName', 'areaName', 'address'];
const numberFields = ['sendType', 'isAgreementCustomer', 'customerType'];
const mostLabels = 6;

export interface RecipientRow {
  id: number;
  recipientName: string;
  recipientMobile: string;
  status: number;
  sendType: number;
}

const readOwn = ({ db, stationId }: Call, id: number) => {
  const recipient = db.get<RecipientRow & RecipientRecord>(
    `SELECT ${columns} FROM recipient WHERE id = ? AND userId = ?`,
    id,
    stationId,
  );
  if (!recipient) throw new Refusal('联系人不存在');
  return recipient;
};

function requireLabel({ db, stationId }: Call, labelId: number) {
  if (!db.one('SELECT 1 FROM label WHERE labelId = ? AND stationId IN (0, ?)', labelId, stationId))
    throw new Refusal('标签不存在');
  return labelId;
}

export const recipientApi = {
  'recipientApi/queryRecipientPageList.do'(call: Call): RecipientPage {
    const { db, stationId } = call;
    const { size, start } = call.page(1000);
    const page = 'SELECT id FROM recipient WHERE userId = ? ORDER BY id LIMIT ? OFFSET ?'; // apart, or every skipped row's labels are read
    return {
      resultList: db.all(`SELECT ${columns} FROM recipient WHERE id IN (${page}) ORDER BY id`, stationId, size, start),
      count: db.one<number>('SELECT count(*) FROM recipient WHERE userId = ?', stationId),
    };
  },

  'recipientApi/updateRecipient.do'(call: Call): RecipientRecord {
    const { db, stationId } = call;
    const recipientMobile = call.text('recipientMobile').trim();
    if (!isMobile(recipientMobile)) throw new Refusal('手机号格式不正确');
    const sent = {
      recipientMobile,
      ...Object.fromEntries(
        textFields.filter(name => call.body[name] !== undefined).map(name => [name, call.text(name).trim()]),
      ),
      ...Object.fromEntries(numberFields.filter(name => call.has(name)).map(name => [name, call.number(name)])),
      ...(call.has('status') && { status: Number(call.choice('status', '0', '2', '-1')) }),
    };
    const known = db.one<number>(
      'SELECT id FROM recipient WHERE userId = ? AND recipientMobile = ?',
      stationId,
      recipientMobile,
    );
    const id = call.number('id') || known;
    if (!id) return readOwn(call, db.insert('recipient', { userId: stationId, createTime: timeText(), ...sent }));
    if (known && known !== id) throw new Refusal('该手机号已有联系人');
    const stored = readOwn(call, id);
    // A form without an id didn't show what is stored, so its blanks wipe nothing.
    const isGiven = (value: unknown, name: string) => value !== '' && !(name === 'isAgreementCustomer' && value === 0);
    db.update('recipient', id, call.number('id') ? sent : { ...pickBy(sent, isGiven), customerType: 1 });
    if (stored.recipientMobile !== recipientMobile) db.update('recipient', id, { authentication: 0, isFan: 0 });
    return readOwn(call, id);
  },

  'recipientApi/delRecipient.do'(call: Call) {
    const { id } = readOwn(call, call.number('recipientId'));
    call.db.run('DELETE FROM recipientLabel WHERE recipientId = ?', id);
    call.db.run('DELETE FROM recipient WHERE id = ?', id);
  },

  'recipientApi/updateBlackList.do'(call: Call) {
    const { id } = readOwn(call, call.number('recipientId'));
    call.db.update('recipient', id, { status: Number(call.choice('status', '0', '2', '-1')) });
  },

  'recipientApi/queryStationLabelList.do': ({ db, stationId }: Call): RecipientLabel[] =>
    db.all(
      'SELECT labelId, label, stationId <> 0 AS type FROM label WHERE stationId IN (0, ?) ORDER BY labelId',
      stationId,
    ),

  /** `id` names a label that the station has already. */
  'recipientApi/addRecipientLabel.do'(call: Call): RecipientLabel {
    const { db, stationId } = call;
    const { id: recipientId } = readOwn(call, call.number('recipientId'));
    const label = call.needed('label', '标签');
    if (label.length > 15) throw new Refusal('标签最多15个字');
    if (label.includes(',')) throw new Refusal('标签不能包含逗号');
    const known =
      call.number('id') ||
      db.one<number>('SELECT labelId FROM label WHERE stationId IN (0, ?) AND label = ?', stationId, label);
    const labelId = known ? requireLabel(call, known) : db.insert('label', { stationId, label });
    const count =
      db.one<number>(
        'SELECT count(*) FROM recipientLabel WHERE recipientId = ? AND labelId <> ?',
        recipientId,
        labelId,
      ) ?? 0;
    if (count >= mostLabels) throw new Refusal(`最多添加${mostLabels}个标签`);
    db.run('INSERT OR IGNORE INTO recipientLabel (recipientId, labelId) VALUES (?, ?)', recipientId, labelId);
    return { labelId, label };
  },

  'recipientApi/delRecipientLabel.do'(call: Call) {
    const { id } = readOwn(call, call.number('recipientId'));
    const labelId = requireLabel(call, call.number('receiveLabelId'));
    call.db.run('DELETE FROM recipientLabel WHERE recipientId = ? AND labelId = ?', id, labelId);
  },

  'recipientApi/delStatioinLabel.do'(call: Call) {
    const labelId = requireLabel(call, call.number('labelId'));
    if (call.db.one('SELECT stationId FROM label WHERE labelId = ?', labelId) === 0)
      throw new Refusal('系统标签不能删除');
    call.db.run('DELETE FROM recipientLabel WHERE labelId = ?', labelId);
    call.db.run('DELETE FROM label WHERE labelId = ?', labelId);
  },
};
