/*
 * Checks that a setting written through one operation comes back through the operation that reads
 * it. The first test writes a whole table of choices, restarts the station and only then reads, so
 * it covers storage as well as the answers. The second takes the simpler pairs, whose reply has
 * exactly the fields that were sent, and reads at once. Both go through the demo station's call,
 * so the names of the operations are tested too.
 */
import { call, station } from '@/station/demoStation';

test('every choice is what its query answers after a restart', async () => {
  // Values differ from the first values where a mere default could pass for a stored choice:
  // parcelEncodeType starts as '2' and is set to '7', needFrameCode starts as '1' and is set to
  // '0'. Some answers have another form than what was sent, for example layersNum goes in as '0'
  // and comes back as the number 0.
  const choices: [set: string, sent: object, query: string, asked: object, answer: object][] = [
    [
      'configApi/setParcelEncodeType.do',
      { parcelEncodeType: '7' },
      'configApi/queryParcelEncodeType.do',
      {},
      { parcelEncodeType: '7' },
    ],
    [
      'configApi/openSubstituteSms.do',
      { status: '1' },
      'configApi/getUserConfig.do',
      { configCode: 'openSubstituteSms' },
      { status: '1' },
    ],
    [
      'configApi/setUserConfig.do',
      { configCode: 'needFrameCode', status: '0' },
      'configApi/getUserConfig.do',
      { configCode: 'needFrameCode' },
      { status: '0' },
    ],
    [
      'userApi/updateNoticeConfig.do',
      { noticeType: '2', noticeTime: '18:30' },
      'userApi/queryNoticeConfig.do',
      {},
      { noticeType: '2', noticeTime: '18:30' },
    ],
    [
      'configApi/instorageNoticeSetting.do',
      { setting: { noticeWay: 5 } },
      'configApi/queryStationServiceConfig',
      {},
      { instorageNoticeConfig: { noticeWay: 5 } },
    ],
    [
      'configApi/smsMergeSetting.do',
      { setting: { open: true } },
      'configApi/queryStationServiceConfig',
      {},
      { smsMergeConfig: { open: true } },
    ],
    [
      'configApi/pickTaskSetting.do',
      { status: 1, type: '2' },
      'configApi/getPickTaskSetting.do',
      {},
      { pickTaskVoiceOrder: 1 },
    ],
    [
      'configApi/setRetentionEncodeType.do',
      { type: 'new', retentionEncodeType: '3,1', sendType: '1', wechatOpen: true, smsOpen: false, voiceOpen: true },
      'configApi/queryRetentionEncodeType.do',
      {},
      { status: '1', retentionEncodeType: '3,1', wechatOpen: true, smsOpen: false, voiceOpen: true },
    ],
    [
      'configApi/setWechatPickParcel.do',
      { wechatPickParcel: '1', durationDeposit: '5', outDepositFreeA: '150' },
      'configApi/queryWechatPickParcel.do',
      {},
      { status: '1', serviceValue: expect.stringContaining('"outDepositFreeA":"150"') as string },
    ],
    [
      'configApi/setRetentionConfig.do',
      { companyId: 1, retentionDay: '6' },
      'configApi/getRetentionConfig.do',
      {},
      expect.arrayContaining([{ companyId: 1, companyName: '中通快递', retentionDay: '6' }]) as object,
    ],
    [
      'tvSendAppApi/post',
      { actionName: 'appSystem/modifyOrderSetting', isNeedRealName: '1' },
      'tvSendAppApi/post',
      { actionName: 'appSystem/queryOrderSetting' },
      { isNeedRealName: '1' },
    ],
    [
      'userExpressCooperationApi/remove.do',
      { expressList: [{ expressId: 3 }] },
      'userExpressCooperationApi/getExpressList.do',
      {},
      expect.not.arrayContaining([{ expressId: 3, expressName: '韵达快递' }]) as object,
    ],
    [
      'userExpressCooperationApi/add.do',
      { expressList: [{ expressId: 12 }], isJoin: 0 },
      'userExpressCooperationApi/getExpressList.do',
      {},
      expect.arrayContaining([{ expressId: 12, expressName: '百世快递' }]) as object,
    ],
    [
      'shelfApi/updateShelf.do',
      { shelfInfo: '[{"shelfCode":"7","layersNum":"0"}]' },
      'shelfApi/queryShelf.do',
      {},
      [{ shelfCode: '7', layersNum: 0, expressCompany: '无' }],
    ],
  ];
  // Everything is written before anything is read, so a choice that overwrote an earlier one would
  // show. The calls run one after another in the table's order.
  for (const [set, sent] of choices) await call(set, sent);
  await station.restart();
  // The name of the query stands on both sides so that a failure tells which operation answered
  // wrongly. toMatchObject lets a reply have further fields, but a plain array must agree in
  // length: the shelf entry passes only if shelf 7 is the one shelf left.
  for (const [, , query, asked, answer] of choices)
    expect({ query, reply: await call(query, asked) }).toMatchObject({ query, reply: answer });
});

// The names stand here without their ending .do, which the test adds. printLabel is set to '3'
// because '2' is its first value and '1' is what the demo seed stores.
test.each([
  ['userApi/changeUserPacketnumRepeat', 'userApi/getUserPacketnumRepeat', { packetnumRepeat: '1' }],
  ['userApi/changeUserPrintLabel', 'userApi/getUserPrintLabel', { printLabel: '3' }],
  ['userApi/changeUserOutParcelNotice', 'userApi/getUserOutParcelNotice', { outParcelNotice: '2' }],
  ['configApi/setTransferEncodeType', 'configApi/queryTransferEncodeType', { transferEncodeType: '2' }],
  ['configApi/setIntelligentVoiceWay', 'configApi/queryIntelligentVoiceWay', { intelligentVoiceWay: '1' }],
  ['configApi/setOpenIntelligentVoice', 'configApi/queryOpenIntelligentVoice', { openIntelligentVoice: '2' }],
  ['userApi/updateUserLngLat', 'userApi/getUserLngLat', { lat: '30.25', lng: '120.15' }],
])('%s is read by %s', async (set, query, fields) => {
  await call(`${set}.do`, fields);
  // toEqual is stricter than the match above: a further field with a value in the reply fails the
  // test.
  expect(await call(`${query}.do`)).toEqual(fields);
});
