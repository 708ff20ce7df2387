/*
 * Compares what a caller sends with the money settings stored for the station, and refuses on a
 * mismatch. Both checks read the row under call.stationId and return nothing: getting past them
 * without an exception is the approval.
 */
import type { Call } from '@/station/plumbing/call';
import type { Platform } from '@/station/plumbing/platform';
import { Refusal } from '@/station/plumbing/refusal';
import { isPassword } from '@/station/plumbing/secrets';

export interface FundRow {
  payPwdHash: string;
  bankCard: string;
  realName: string;
  idCard: string;
  openSubsidy: number;
  isFreeDate: number;
  surplusFreeTimes: number;
  serviceChargeRate: number;
}

/**
 * The `!` counts on the row that money's reaction to stationCreated inserts under the station's
 * id.
 */
export const fundOf = ({ db }: Pick<Platform, 'db'>, stationId: number) =>
  db.get<FundRow>('SELECT * FROM fundAccount WHERE id = ?', stationId)!;

export function checkPayPassword(call: Call, field = 'payPwd') {
  const { payPwdHash } = fundOf(call, call.stationId);
  if (!payPwdHash) throw new Refusal('您还未设置支付密码');
  if (!isPassword(call.needed(field, '支付密码'), payPwdHash)) throw new Refusal('支付密码不正确');
}

export function checkHolder(call: Call) {
  const { bankCard, idCard } = fundOf(call, call.stationId);
  if (!bankCard) throw new Refusal('尚未绑定提现账号，请联系客服');
  // Upper-casing lets a typed final x match a stored X.
  if (call.text('bankCard').trim() !== bankCard || call.text('idCard').toUpperCase() !== idCard)
    throw new Refusal('提现账号或身份证号不正确');
}
