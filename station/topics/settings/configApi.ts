/*
 * Answers the app's questions about a station's choices and stores its changes. Simple choices are
 * built from query, change and changeStatus, which tie an operation to one setting name. Choices
 * per company go through getChoice and setChoice instead, and their lists start from the station's
 * rows in brand, so a company without a stored choice still appears with a default. Before such a
 * choice is written, ownCompany checks that the station works with the company.
 */
import type { Call } from '@/station/plumbing/call';
import { Refusal } from '@/station/plumbing/refusal';
import { Reply } from '@/station/plumbing/reply';
import { companyName } from '@/station/topics/brands/catalogue';
import { usualRetentionDay } from '@/station/topics/statistics/dayCounts';
import { change, changeStatus, get, query } from './choices';
import { getChoice, setChoice } from './settings';

/**
 * The settings that share getUserConfig and setUserConfig. Thanks to as const the names keep their
 * literal types, so one that is missing from the first values in settings.ts does not compile.
 */
const userConfigs = [
  'interceptConfig',
  'specialBillConfig',
  'voicePhone',
  'openSubstituteSms',
  'needFrameCode',
] as const;
/**
 * The cast relies on choice returning one of the names passed to it.
 */
const userConfig = (call: Call) => call.choice('configCode', ...userConfigs) as (typeof userConfigs)[number];

/** The companies that the station works with, in the catalogue's order. */
const ownCompanies = ({ db, stationId }: Call) =>
  db
    .all<{ companyId: number }>('SELECT companyId FROM brand WHERE stationId = ? ORDER BY companyId', stationId)
    .map(({ companyId }) => ({ companyId, companyName: companyName(companyId) }));

/**
 * Query replies carry the value under the setting's own name, while getUserConfig answers with
 * status whichever setting was asked for. In setUserConfig the name is known only from the call,
 * so changeStatus builds the handler there and it runs at once with the same call.
 */
export const configApi = {
  'userApi/getUserPacketnumRepeat.do': query('packetnumRepeat'),
  'userApi/changeUserPacketnumRepeat.do': change('packetnumRepeat', '1', '2'),
  'userApi/getUserPrintLabel.do': query('printLabel'),
  'userApi/changeUserPrintLabel.do': change('printLabel', '1', '2', '3'),
  'configApi/queryParcelEncodeType.do': query('parcelEncodeType'),
  'configApi/setParcelEncodeType.do': change('parcelEncodeType', '1', '2', '3', '4', '5', '6', '7', '8'),
  'configApi/queryTransferEncodeType.do': query('transferEncodeType'),
  'configApi/setTransferEncodeType.do': change('transferEncodeType', '1', '2'),
  'configApi/getSendListType.do': query('selectSendListType'),
  'configApi/getUserConfig.do': (call: Call) => ({ status: get(call, userConfig(call)) }),
  'configApi/setUserConfig.do': (call: Call) => changeStatus(userConfig(call))(call),
  'configApi/openSubstituteSms.do': changeStatus('openSubstituteSms'),
  'configApi/openMatchLocalMobile.do': changeStatus('openMatchLocalMobile'),

  'configApi/queryShelConfig.do': ({ db, stationId }: Call) => ({
    shelSum: db.one('SELECT count(*) FROM shelf WHERE stationId = ?', stationId),
  }),

  'configApi/getOpenAutoSign.do': (call: Call) =>
    ownCompanies(call).map(company => ({
      ...company,
      desc: '开启后，入库的包裹在次日自动上传签收记录',
      openAutoSign: getChoice(call.db, call.stationId, 'openAutoSign', company.companyId) ?? '0',
    })),
  'configApi/openAutoSign.do'(call: Call) {
    // For company 3 this writes the setting named openAutoSign:3. The company is checked while the
    // arguments are evaluated, so a refusal leaves the table as it was.
    setChoice(call.db, call.stationId, 'openAutoSign', ownCompany(call), call.choice('status', '0', '1'));
  },

  'configApi/getRetentionConfig.do': (call: Call) =>
    ownCompanies(call).map(company => ({
      ...company,
      retentionDay: getChoice(call.db, call.stationId, 'retentionDay', company.companyId) ?? usualRetentionDay,
    })),
  'configApi/setRetentionConfig.do'(call: Call) {
    setChoice(
      call.db,
      call.stationId,
      'retentionDay',
      ownCompany(call),
      call.choice('retentionDay', '1', '2', '3', '4', '5', '6', '7'),
    );
  },

  'configApi/getStationRegisterList.do': ownCompanies,

  /** How many unsettled bills a courier may have. */
  'configApi/queryAccountTerm.do': () => new Reply(undefined, { accountTerm: 3 }),
};

/**
 * Returns the companyId of the call if this station has it in brand, and refuses otherwise.
 * Without the check a choice could be stored that neither list shows, since both run over
 * ownCompanies.
 */
function ownCompany(call: Call) {
  const companyId = call.number('companyId');
  if (!ownCompanies(call).some(company => company.companyId === companyId)) throw new Refusal('请先添加该合作快递');
  return companyId;
}
