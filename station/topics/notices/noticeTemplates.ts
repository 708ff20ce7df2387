/*
 * Lists, chooses, writes and deletes the texts that notices are made from. Platform texts and
 * station texts share one table, where station 0 marks the platform's. An own text has to be
 * written, then approved, and only then can it be chosen for its kind. Older and newer operations
 * differ in how they name the kind, but meet in `listTemplates` and `choose`. The guided text is
 * apart from this: it is switched on and off by a setting.
 */
import type { NoticeTemplate } from '@/business/domain/types/template';
import type { Call } from '@/station/plumbing/call';
import { ownParcels } from '@/station/topics/parcels/parcels';
import { Refusal } from '@/station/plumbing/refusal';
import { setChoice } from '@/station/topics/settings/settings';
import { defaultTemplate, guidedTemplates, isGuided, templateKind } from './templates';

/**
 * A row as stored. `templateStatus` is a number here and becomes text in the lists: 0 waits, 1 is
 * approved, 2 is rejected.
 */
interface Row {
  templateId: number;
  stationId: number;
  templateSince: string;
  templateContent: string;
  templateStatus: number;
  remarks: string;
}

const kinds: string[] = Object.values(templateKind);
/** The newer operations name the two SMS kinds by a number of their own. */
const smsKind = (call: Call) =>
  call.choice('smsTemplateType', '1', '2') === '1' ? templateKind.arrival : templateKind.retention;

/**
 * Shown as the creator of a platform text, which has no station id to show.
 */
const isFromPlatform = { sms: 'admin', voice: '0' };

function listTemplates({ platform, db, stationId }: Call, kind: string, which: 'all' | 'platform' | 'own') {
  const inUse = defaultTemplate(platform, stationId, kind)?.templateId;
  // Both places are always filled: "all" asks for 0 and the station, "own" for the station twice,
  // "platform" for 0 twice. The order puts the platform's texts first and a station's newest last.
  const rows = db.all<Row>(
    'SELECT * FROM template WHERE templateSince = ? AND stationId IN (?, ?) ORDER BY stationId, templateId',
    kind,
    which === 'own' ? stationId : 0,
    which === 'platform' ? 0 : stationId,
  );
  // `isDefault` runs against its name: 0 marks the text in use and 1 the others. With 12 in use,
  // row 12 gets 0 and row 13 gets 1.
  return rows.map(({ stationId: owner, templateStatus, ...row }) => ({
    ...row,
    templateStatus: String(templateStatus),
    templateCreateUser: owner ? String(owner) : isFromPlatform[kind === templateKind.voice ? 'voice' : 'sms'],
    isDefault: Number(row.templateId !== inUse),
  }));
}

function choose(call: Call, kind: string) {
  // Searching the station's own view of one kind means that another station's text, or one of
  // another kind, counts as not existing.
  const chosen = listTemplates(call, kind, 'all').find(({ templateId }) => templateId === call.number('templateId'));
  if (!chosen) throw new Refusal('模板不存在');
  if (chosen.templateStatus !== '1') throw new Refusal('模板审核通过后才能使用');
  setChoice(call.db, call.stationId, 'template', kind, String(chosen.templateId));
}

/**
 * Must run before a change or delete, since those statements go by `templateId` alone. Platform
 * texts belong to station 0 and so never match; an unknown id gets the same refusal.
 */
function requireOwn({ db, stationId }: Call, templateId: number) {
  const isOwn = db.one('SELECT 1 FROM template WHERE templateId = ? AND stationId = ?', templateId, stationId);
  if (!isOwn) throw new Refusal('系统模板无法修改和删除');
}

/** The text as it is: phones fill its keys with samples, the notice itself with the parcel's values. */
function noticeText(call: Call, kind: string): NoticeTemplate | undefined {
  // The result is not used: the parcels have no say in which text comes back.
  if (call.has('parcelId')) ownParcels(call.db, call.stationId, call.ids('parcelId'));
  return defaultTemplate(call.platform, call.stationId, kind);
}

export const noticeTemplates = {
  'userApi/querySmsTemplateList.do': (call: Call): NoticeTemplate[] =>
    listTemplates(call, call.choice('templateSince', ...kinds), 'all'),
  'userApi/defaultSmsTemplate.do': (call: Call) => choose(call, call.choice('templateSince', ...kinds)),

  /** New and changed texts wait for the platform's review. */
  'userApi/updateSmsTemplate.do'(call: Call) {
    const { db, stationId } = call;
    const template = {
      templateSince: call.choice('templateSince', ...kinds),
      templateContent: call.needed('templateContent', '模板内容'),
      templateStatus: 0,
      remarks: '',
    };
    const templateId = call.number('templateId');
    // No id means a new text. Sending the same text again for the same kind adds no second row and
    // raises no error, but a copy of a platform text is stored, because only the station's own are
    // compared.
    if (!templateId) {
      const isKnown = listTemplates(call, template.templateSince, 'own').some(
        ({ templateContent }) => templateContent === template.templateContent,
      );
      if (!isKnown) db.insert('template', { stationId, ...template });
      return;
    }
    requireOwn(call, templateId);
    // The kind stays as it was first stored. Status 0 and the emptied remark wipe an earlier
    // verdict, even when the text is the same as before.
    db.run(
      'UPDATE template SET templateContent = ?, templateStatus = 0, remarks = ? WHERE templateId = ?',
      template.templateContent,
      '',
      templateId,
    );
  },
  'userApi/delSmsTemplate.do'(call: Call) {
    requireOwn(call, call.number('templateId'));
    call.db.run('DELETE FROM template WHERE templateId = ?', call.number('templateId'));
  },

  'smsTemplateApi/getDefaultTemplateType.do'(call: Call) {
    // Only own texts are looked through, so "1" means one of them is in use and "0" that none is.
    const inUse = listTemplates(call, smsKind(call), 'own').some(({ isDefault }) => isDefault === 0);
    return { defaultTemplateType: inUse ? '1' : '0' };
  },
  /** Here `isDefault` says which list is wanted: "0" the platform's, "1" the station's own. */
  'smsTemplateApi/getSmsTemplateList.do': (call: Call): NoticeTemplate[] =>
    listTemplates(call, smsKind(call), call.text('isDefault') === '1' ? 'own' : 'platform'),
  'smsTemplateApi/setDefaultSmsTemplate.do'(call: Call) {
    // Guided texts are looked for first, as they are not chosen per kind. Naming one flips the
    // setting, so a second call with the same id switches it off again.
    const guided = guidedTemplates.find(({ templateId }) => templateId === call.number('templateId'));
    if (!guided) return choose(call, smsKind(call));
    setChoice(call.db, call.stationId, 'guidedTemplate', '', isGuided(call.db, call.stationId) ? '0' : '1');
  },
  'smsTemplateApi/getGuidedSmsTemplate.do': (call: Call): NoticeTemplate => ({
    ...guidedTemplates[0],
    title: '用户引导短信模板',
    templateContent: '引导用户关注公众号',
    remark: '启用后，未关注公众号的收件人按此模板收到短信',
    templateStatus: '1',
    isDefault: Number(!isGuided(call.db, call.stationId)),
  }),
  'smsTemplateApi/getGuidedSmsTemplateDetail.do': (): NoticeTemplate[] => guidedTemplates,

  'smsTemplateApi/queryDefaultArrivalSmsTemplate.do': (call: Call) => noticeText(call, templateKind.arrival),
  'smsTemplateApi/queryDefaultRetentionSmsTemplate.do': (call: Call) => noticeText(call, templateKind.retention),
};
