import type { Call } from '@/station/plumbing/call';
import { Refusal } from '@/station/plumbing/refusal';
import { setChoice } from '@/station/topics/settings/settings';
import { callAsks, defaultTemplate, templateKind } from './templates';

/** The way isn't stored: it is "0" while the default voice template is the platform's, "1" while it is the station's own. */
const wayOf = ({ platform, stationId }: Call) => (callAsks(platform, stationId) ? '0' : '1');

export const voiceWay = {
  'configApi/queryIntelligentVoiceWay.do': (call: Call) => ({ intelligentVoiceWay: wayOf(call) }),
  'configApi/setIntelligentVoiceWay.do'(call: Call) {
    const { db, stationId } = call;
    const way = call.choice('intelligentVoiceWay', '0', '1');
    if (way === '1' && wayOf(call) === '1') return;
    const approved = 'FROM template WHERE templateSince = ? AND stationId = ? AND templateStatus = 1';
    const templateId =
      way === '1'
        ? db.one<number>(`SELECT max(templateId) ${approved}`, templateKind.voice, stationId)
        : systemTemplateId(call);
    if (!templateId) throw new Refusal('请先添加语音模板，审核通过后才能使用');
    setChoice(db, stationId, 'template', templateKind.voice, String(templateId));
  },
};

/** The one in use, else the first. Stored even when in use: an own choice under review would else come back. */
function systemTemplateId({ platform, stationId }: Call) {
  return defaultTemplate(platform, callAsks(platform, stationId) ? stationId : 0, templateKind.voice)?.templateId;
}
