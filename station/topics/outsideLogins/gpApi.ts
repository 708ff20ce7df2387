/*
 * Binds a station to a co-distribution account in two steps. Verifying the login stores a proof
 * and returns its bindId; saving the binding then trades that bindId for a row in gpBinding. The
 * account name comes from the stored proof and not from the second request.
 */
import { randomUUID } from 'node:crypto';
import type { Call } from '@/station/plumbing/call';
import { Refusal } from '@/station/plumbing/refusal';
import { sameText } from '@/station/plumbing/secrets';
import { forOwner } from '@/station/topics/accounts/owner';

/** The one account that the co-distribution service knows here. */
export const practiceGpLogin = { userName: 'gongpei01', password: 'gp123456', name: '城西共配中心' };

export const gpApi = forOwner({
  'gpApi/getEmpVerify.do'(call: Call) {
    const { userName, password, name } = practiceGpLogin;
    if (call.text('userName') !== userName || !sameText(call.text('password'), password))
      throw new Refusal('共配账号或密码错误');
    const bindId = randomUUID();
    // gpProof is keyed by station, so verifying again replaces the proof and the earlier bindId no
    // longer works.
    call.db.run('REPLACE INTO gpProof (stationId, bindId, name) VALUES (?, ?, ?)', call.stationId, bindId, name);
    return { name, bindId };
  },

  'gpApi/saveOrUpdateAccountBinding.do'(call: Call) {
    const { db, stationId } = call;
    // Deleting and reading in one statement uses the proof up: a second save with the same bindId
    // finds no name and is refused.
    const name = db.one<string>(
      'DELETE FROM gpProof WHERE stationId = ? AND bindId = ? RETURNING name',
      stationId,
      call.text('bindingAccount'),
    );
    if (!name) throw new Refusal('共配账号未通过验证，请重新绑定');
    db.run(
      'REPLACE INTO gpBinding (stationId, name, lat, lng) VALUES (?, ?, ?, ?)',
      stationId,
      name,
      call.text('lat'),
      call.text('lot'),
    );
  },

  'gpApi/getAccountBinding.do': ({ db, stationId }: Call) =>
    db.get('SELECT id AS bindingId, name FROM gpBinding WHERE stationId = ?', stationId) ?? {},

  'gpApi/cancelAccountBinding.do'({ db, stationId }: Call) {
    // Zero changed rows means that the station had no binding to cancel.
    if (!db.run('DELETE FROM gpBinding WHERE stationId = ?', stationId).changes) throw new Refusal('尚未绑定共配账号');
  },
});
