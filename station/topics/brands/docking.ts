import type { Database } from '@/station/plumbing/database';
import { isMobile } from '@/station/plumbing/mobile';
import { Refusal } from '@/station/plumbing/refusal';

export const dockingState = {
  notDocked: '0',
  docked: '1',
  notPassed: '2',
  closedByPlatform: '3',
  closedByStation: '4',
  notOffered: '99',
} as const;

/** The brand that is docked through a courier's account. */
const accountBrand = 194;

/** Undefined for a company that isn't one of the station's brands. */
export const brandState = (db: Database, stationId: number, companyId: number) =>
  db.one<string>('SELECT status FROM brand WHERE stationId = ? AND companyId = ?', stationId, companyId);

/** Refuses a change that isn't the station's to make. */
export function checkDocking(db: Database, stationId: number, companyId: number, status: string, empCode: string) {
  const state = brandState(db, stationId, companyId);
  if (state === undefined) throw new Refusal('请先添加该合作快递');
  if (state === dockingState.notOffered) throw new Refusal('该快递暂无对接');
  if (state === dockingState.closedByPlatform) throw new Refusal('该快递的对接已被总后台关闭，请联系客服');
  if (status === dockingState.docked && companyId === accountBrand && !isMobile(empCode))
    throw new Refusal('请填写快递员的手机号账号');
}

export function setDocking(db: Database, stationId: number, companyId: number, status: string, empCode: string) {
  checkDocking(db, stationId, companyId, status, empCode);
  db.run(
    'UPDATE brand SET status = ?, empCode = ? WHERE stationId = ? AND companyId = ?',
    status,
    empCode,
    stationId,
    companyId,
  );
}
