/*
 * Sends each listed operation twice, first with an id that belongs to station 1002, then with one
 * of station 1001, the station's own. The first must be refused and the second accepted, which
 * shows that the owner of the id made the difference. A table row names the operation, the kind of
 * id and a function that builds the request; kinds holds the query that finds such an id. All rows
 * work on one running station, so what a request changes stays for the rows after it.
 */
import { call, packet, station } from './demoStation';

const idIn = (sql: string, stationId: number) => station.platform.db.one<number>(sql, stationId);
/**
 * Each query takes the station's id as its one parameter. courier and cooperation read the same
 * table but give different columns: some operations name the courier by expId, others the
 * cooperation by the row's id.
 */
const kinds = {
  parcel: 'SELECT id FROM parcel WHERE stationId = ? AND parcelStatus = 0',
  recipient: 'SELECT id FROM recipient WHERE userId = ?',
  label: 'SELECT labelId FROM label WHERE stationId = ?',
  template: "SELECT templateId FROM template WHERE stationId = ? AND templateStatus = 1 AND templateSince = '4'",
  courier: 'SELECT expId FROM courier WHERE stationId = ?',
  cooperation: 'SELECT id FROM courier WHERE stationId = ?',
};
/**
 * Call this only inside a request function: the table is built while the file loads, before
 * beforeAll has started the station. Each call queries anew, so it finds a row as earlier requests
 * have left it.
 */
const own = (kind: keyof typeof kinds) => idIn(kinds[kind], 1001);

/** There must be a request to refuse. */
function askingForBrand(expId = 0) {
  // Runs for the other station's courier as well, so a refusal there can't come from a missing
  // request. REPLACE lets it run even when the row exists already.
  station.platform.db.run('REPLACE INTO courierBrand (expId, companyId, isWanted) VALUES (?, 7, 1)', expId);
  return { expId };
}

const cooperation = (name: string) => `v2/stationCooperationApi/${name}.do`;

// Each request is sound but for the id, and is accepted with one of the station's own.
test.each<[path: string, kind: keyof typeof kinds, request: (id?: number) => object]>([
  ['parcelApi/queryParcelByIds.do', 'parcel', parcelIds => ({ parcelIds })],
  ['parcelApi/addComment.do', 'parcel', packetIds => ({ packetIds, content: '易碎' })],
  ['parcelApi/updateParcelPic.do', 'parcel', parcelId => ({ parcelId, type: 2, signPic: 'http://photos/1.jpg' })],
  ['parcelApi/transferParcel.do', 'parcel', parcelId => ({ parcelId, frameCode: 'A1-1', num: '95001' })],
  ['parcelApi/modifyParcelInfo.do', 'parcel', parcelId => ({ parcelId, frameCode: 'A1-1', num: '95002' })],
  ['stationParcelSignApi/sign.do', 'parcel', parcelIds => ({ parcelIds })],
  ['smsTemplateApi/queryDefaultArrivalSmsTemplate.do', 'parcel', parcelId => ({ parcelId })],
  ['parcelApi/rejectPacket.do', 'parcel', packetIds => ({ packetIds, status: '3' })],
  ['parcelApi/savePacket.do', 'courier', expId => ({ expId, companyId: 1, packetInfo: [packet()] })],
  ['parcelApi/savePacketForBatch.do', 'courier', expId => ({ packetInfo: [packet({ expId, companyId: 1 })] })],
  ['parcelApi/modifyParcelInfo.do', 'courier', expId => ({ expId, parcelId: own('parcel') })],
  ['recipientApi/updateRecipient.do', 'recipient', id => ({ id, recipientMobile: '13700001111' })],
  ['recipientApi/updateBlackList.do', 'recipient', recipientId => ({ recipientId, status: 2 })],
  ['recipientApi/addRecipientLabel.do', 'recipient', recipientId => ({ recipientId, label: '邻居' })],
  ['recipientApi/addRecipientLabel.do', 'label', id => ({ id, recipientId: own('recipient'), label: '老年人' })],
  ['recipientApi/delRecipientLabel.do', 'label', receiveLabelId => ({ receiveLabelId, recipientId: own('recipient') })],
  ['recipientApi/delStatioinLabel.do', 'label', labelId => ({ labelId })],
  ['recipientApi/delRecipient.do', 'recipient', recipientId => ({ recipientId })],
  ['userApi/defaultSmsTemplate.do', 'template', templateId => ({ templateId, templateSince: '4' })],
  ['smsTemplateApi/setDefaultSmsTemplate.do', 'template', templateId => ({ templateId, smsTemplateType: '1' })],
  ['userApi/delSmsTemplate.do', 'template', templateId => ({ templateId })],
  [cooperation('queryApplyInfo'), 'courier', expId => ({ expId })],
  [cooperation('agreeApply'), 'courier', expId => ({ expId })],
  [cooperation('refuseApply'), 'courier', askingForBrand],
  [cooperation('queryParcelAccount'), 'courier', expId => ({ expId, status: '1,2,3' })],
  [cooperation('getUnsettledParcelAccount'), 'courier', expId => ({ expId })],
  [cooperation('updateExpressBranchComDz'), 'cooperation', id => ({ id, modifiedPrice: 60 })],
  [cooperation('setAccountingPeriod'), 'cooperation', id => ({ id, accountingPeriod: 5 })],
  [cooperation('changeExpBranState'), 'cooperation', id => ({ id, branchState: '1' })],
  [cooperation('confirmCancelCooperation'), 'cooperation', id => ({ id })],
])('%s refuses the %s of another station', async (path, kind, request) => {
  // Both stations need a row of the kind in the demo data, or there is no id to ask with.
  await expect(call(path, request(idIn(kinds[kind], 1002)))).rejects.toThrow(/不存在|无法修改/);
  await call(path, request(own(kind)));
});
