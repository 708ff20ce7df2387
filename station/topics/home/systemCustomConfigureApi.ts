/*
 * Stores one text per station and type among the station's settings and hands it back on request.
 * Both operations build the same key through kind, so a query finds what the last update for that
 * type kept.
 */
import type { Call } from '@/station/plumbing/call';
import { Refusal } from '@/station/plumbing/refusal';
import { getChoice, setChoice } from '@/station/topics/settings/settings';

const kind = (call: Call) => call.choice('type', '1');

/** What the app keeps here for a user; type 1 is the home menu. */
export const systemCustomConfigureApi = {
  'systemCustomConfigureApi/queryOneCustomConfigureByRelationIdAndType.do'(call: Call) {
    const jsonData = getChoice(call.db, call.stationId, 'customConfigure', kind(call));
    return jsonData === undefined ? undefined : { relationId: call.stationId, type: call.number('type'), jsonData };
  },
  'systemCustomConfigureApi/updateConfigure.do'(call: Call) {
    const jsonData = call.needed('jsonData', '配置内容');
    // Counts UTF-16 units, not bytes, and lets exactly 100,000 through. A refusal here comes
    // before setChoice, so the earlier text stays.
    if (jsonData.length > 100_000) throw new Refusal('配置内容过长');
    setChoice(call.db, call.stationId, 'customConfigure', kind(call), jsonData);
  },
};
