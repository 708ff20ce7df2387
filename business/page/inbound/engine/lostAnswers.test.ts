/*
 * Simulates a station that refuses its first requests, and checks what a parcel is stored with
 * then. `refuse` puts a counting wrapper round a server operation that fails a given number of
 * times and then answers as before. With it, `takeIn` brings parcels up to a hand-over or a save,
 * the points at which the engine has to ask again for what it lacks. A second failure there lets
 * the parcel go on with the default value '0', so a busy station can't block the work.
 */
import type { InboundServer } from './services';
import { frameSelect, terminalBatch, terminalSingle, type InboundSwitches } from './switches';
import { openInbound, phone, rest, waybill } from './testing';

const [w1, w2] = [waybill(1), waybill(2)];

/** The station is too busy for the next requests of this kind. Returns those made. */
function refuse(server: InboundServer, operation: 'checkMailNo' | 'getCooperationCourierList', times: number) {
  // The wrapper keeps the real operation as its fallback. The rejections queued below are used up
  // first, one for each call in order, and later calls get through. With one refusal, the check of
  // w1 fails, as it is the first to be made, and the next one succeeds.
  const asked = jest.fn<Promise<unknown>, unknown[]>(server[operation] as (...args: unknown[]) => Promise<unknown>);
  for (let left = times; left > 0; left--) asked.mockRejectedValueOnce(new Error('系统繁忙，请稍后再试'));
  Object.assign(server, { [operation]: asked });
  return asked;
}

describe.each<[string, InboundSwitches, string]>([
  ['camera, single', frameSelect, 'one'],
  ['camera, batch', frameSelect, 'more'],
  ['terminal, single', terminalSingle, 'one'],
  ['terminal, batch', terminalBatch, 'more'],
])('a waybill whose check got no answer (%s)', (_, page, type) => {
  /** Two parcels of a batch are handed over, or one is saved. */
  async function takeIn(tag: number, refusals: number) {
    // `refusals` counts failed checks over both parcels, not for w1 alone. `stored` hides the
    // difference between the modes: a batch is read from the parameters of the page it was handed
    // to, a single parcel from the saves sent. It is undefined for a batch that hasn't been handed
    // over yet.
    const opened = openInbound(page, { params: { type }, checks: { [w1]: { tag } } });
    const { engine, scan, saved } = opened;
    const checks = refuse(engine.services.server, 'checkMailNo', refusals);
    await scan(w1, phone(1));
    if (type === 'more') await scan(w2, phone(2));
    void (type === 'more' ? engine.batch.complete() : engine.saving.savePacket());
    await rest();
    const stored = () =>
      type === 'more' ? opened.opened[0]?.params?.localScanResultList : saved.flatMap(({ packetInfo }) => packetInfo);
    return { ...opened, stored, checked: () => checks.mock.calls.filter(([mailNo]) => mailNo === w1).length };
  }
  // In a batch the later parcel stands first, so `last` is put before `first` in the expectations.
  // It is empty for a single save, which lets the same expectation serve both modes.
  const last = type === 'more' ? [{ barcode: w2, inputPhone: phone(2) }] : [];
  // The rows of a list and the packets of a save name the same facts differently, hence two shapes
  // for one parcel.
  const first = type === 'more' ? { barcode: w1, inputPhone: phone(1) } : { mailNo: w1, recipientMobile: phone(1) };

  // The first check is lost, so the tag becomes known only during the hand-over or save. Tag 1 is
  // kept by the operator and must arrive as type '1'. With tag 3 nothing may be stored while the
  // question is open; after `removeParcel` the batch goes on with w2 alone, and a single save
  // sends nothing.
  test('is checked again before it goes on: 到付 is kept, 拦截 asks', async () => {
    const collect = await takeIn(1, 1);
    collect.engine.waybills.keepParcel();
    await rest();
    expect(collect.stored()).toMatchObject([...last, { ...first, type: '1' }]);

    const intercepted = await takeIn(3, 1);
    expect([intercepted.engine.state.commonErrorModal, intercepted.stored() ?? []]).toEqual([true, []]);
    intercepted.engine.waybills.removeParcel();
    await rest();
    expect(intercepted.stored() ?? []).toMatchObject(last);
  });

  // Four refusals are enough for two attempts at both parcels of a batch. w1 is then stored with
  // type '0', and its count of 2 shows that there is one repetition and no endless asking.
  test('goes on without one when that fails too', async () => {
    const { stored, checked } = await takeIn(1, 4);
    expect([stored(), checked()]).toMatchObject([[...last, { ...first, type: '0' }], 2]);
  });
});

// One refusal hits the first request for the couriers, and the repetition brings courier 7 in time
// for the save. After two refusals the parcel goes out with '0'. Both saves fail without a
// connection, yet they must carry the same `expId`, and the couriers aren't asked a third time: an
// answer between the two saves would make the second differ from the first.
test.each<[string, InboundSwitches, number, unknown]>([
  ['camera', frameSelect, 1, 7],
  ['terminal', terminalSingle, 1, 7],
  ['camera, refused twice', frameSelect, 2, '0'],
])('a single parcel whose couriers got no answer is billed when they come (%s)', async (_, page, refusals, expId) => {
  const save = () => Promise.reject(new Error('网络连接异常，请检查网络', { cause: 'no connection' }));
  const { engine, scan, saved } = openInbound(page, { params: { type: 'one' }, save });
  const couriers = refuse(engine.services.server, 'getCooperationCourierList', refusals);
  await scan(w1, phone(1));
  for (const _press of [1, 2]) await engine.saving.savePacket();
  // By the same courier the station's refusal is known as that of a parcel that it has stored.
  expect([saved, couriers.mock.calls.length]).toMatchObject([[{ expId }, { expId }], 2]);
});
