/*
 * Binds couriers' co-distribution accounts to stations. A cooperation code leads to the account,
 * whose stationId is 0 while it is free; an account of another station is refused for lookup,
 * binding and unbinding. One call shows the courier behind a code, and the binding call must send
 * the code together with his expId. Brand settings belong to the account and are deleted when it
 * is unbound.
 */
import type { CoMatchCourier, CoMatchCourierAccount } from '@/business/domain/types/coMatch';
import type { Call } from '@/station/plumbing/call';
import type { Database } from '@/station/plumbing/database';
import { Refusal } from '@/station/plumbing/refusal';
import { now } from '@/station/plumbing/time';
import { companyName } from '@/station/topics/brands/catalogue';

export interface Account extends Required<CoMatchCourier> {
  cooperationCode: string;
  stationId: number;
  bindTime: number;
  refusal: string;
}

export const findAccount = (db: Database, expId: number) =>
  db.get<Account>('SELECT * FROM coMatchAccount WHERE expId = ?', expId);

export const companySettingOf = (db: Database, expId: number) =>
  db
    .all<{ companyId: number; opreationType: number }>(
      'SELECT companyId, opreationType FROM coMatchBrand WHERE expId = ? ORDER BY companyId',
      expId,
    )
    .map(({ companyId, opreationType }) => ({ companyName: companyName(companyId), opreationType }));

/**
 * The condition on stationId leaves a bound account as it is, so binding it again to the same
 * station keeps its first time and place. bindOrder becomes one more than the highest of all
 * accounts, 8 after 7, which sorts the list by binding even when two times are equal.
 */
export const bind = (db: Database, expId: number, stationId: number, at = now()) =>
  db.run(
    `UPDATE coMatchAccount SET stationId = ?, bindTime = ?, bindOrder = (SELECT max(bindOrder) + 1 FROM coMatchAccount)
     WHERE expId = ? AND stationId = 0`,
    stationId,
    at,
    expId,
  );

/**
 * The values go in by position and must follow the column order of coMatchBrand.
 */
export const setBrand = (db: Database, expId: number, companyId: number, opreationType: number) =>
  db.run('INSERT OR REPLACE INTO coMatchBrand VALUES (?, ?, ?)', expId, companyId, opreationType);

/**
 * Keeps the rest of the row, such as cooperationCode and refusal, out of the answers.
 */
const courierOf = ({ expId, expName, expMobile, siteName }: Account) => ({ expId, expName, expMobile, siteName });

/**
 * Passes free accounts and the caller's own, and returns the account so that callers can use it in
 * the same expression.
 */
function unlessForeign(account: Account, { stationId }: Call) {
  if (account.stationId && account.stationId !== stationId) throw new Refusal('该账号已绑定其他驿站');
  return account;
}

function accountOfCode(call: Call) {
  const code = call.text('cooperationCode').trim();
  const account = call.db.get<Account>('SELECT * FROM coMatchAccount WHERE cooperationCode = ?', code);
  if (!account) throw new Refusal('合作码不存在');
  return unlessForeign(account, call);
}

export const accountApi = {
  'gpApiV2/getAccountByCooperationCode': (call: Call): CoMatchCourier => courierOf(accountOfCode(call)),

  'gpApiV2/bindAccount'(call: Call) {
    const { expId } = accountOfCode(call);
    // The code alone would find the account; comparing expId as well refuses a code that belongs
    // to a different courier than the one the app sent.
    if (expId !== call.number('expId')) throw new Refusal('合作码与快递员不符');
    bind(call.db, expId, call.stationId);
  },

  'gpApiV2/gpAccountList': ({ db, stationId }: Call): CoMatchCourierAccount[] =>
    db.all<Account>('SELECT * FROM coMatchAccount WHERE stationId = ? ORDER BY bindOrder', stationId).map(account => ({
      ...courierOf(account),
      bindTime: account.bindTime,
      companySetting: companySettingOf(db, account.expId),
    })),

  /** His brands were set for this station, and go with the binding. */
  'gpApiV2/unboundAccount'(call: Call) {
    const account = findAccount(call.db, call.number('expId'));
    if (!account) throw new Refusal('共配账号不存在');
    const { expId } = unlessForeign(account, call);
    // bindOrder stays behind, but the next binding replaces it, so the account then moves to the
    // end of the list.
    call.db.run('UPDATE coMatchAccount SET stationId = 0, bindTime = 0 WHERE expId = ?', expId);
    call.db.run('DELETE FROM coMatchBrand WHERE expId = ?', expId);
  },
};
