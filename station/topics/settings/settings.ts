import type { Database } from '@/station/plumbing/database';

/** Every switch and choice of a station with its first value, named as the operations that set and query it name it. */
const firstValues = {
  parcelEncodeType: '2',
  packetnumRepeat: '2',
  printLabel: '2',
  outParcelNotice: '1',
  noticeType: '1',
  noticeTime: '',
  noticeWay: '1',
  smsMerge: '0',
  interceptConfig: '1',
  specialBillConfig: '1',
  voicePhone: '1',
  openSubstituteSms: '0',
  needFrameCode: '1',
  openMatchLocalMobile: '1',
  transferEncodeType: '1',
  selectSendListType: '1',
  wechatPickParcel: '0',
  durationDeposit: '3',
  withinDepositFreeA: '0',
  withinDepositFreeD: '0',
  outDepositFreeA: '50',
  outDepositFreeD: '100',
  openIntelligentVoice: '0',
  retentionStatus: '0',
  retentionEncodeType: '',
  retentionSendType: '1',
  retentionWechat: '1',
  retentionSms: '0',
  retentionVoice: '0',
  pickTaskVoiceRemind: '1',
  pickTaskVoiceOrder: '0',
  createOrderVoiceRemind: '1',
  isNeedRealName: '0',
  paidSuccessVoiceRemind: '1',
} as const;

export type SettingName = keyof typeof firstValues;

/** What a station chose for one company or one kind of template. */
export const getChoice = (db: Database, stationId: number, name: string, key: string | number) =>
  db.one<string>('SELECT value FROM setting WHERE stationId = ? AND name = ?', stationId, `${name}:${key}`);

export const setChoice = (db: Database, stationId: number, name: string, key: string | number, value: string) =>
  db.run(
    'INSERT OR REPLACE INTO setting (stationId, name, value) VALUES (?, ?, ?)',
    stationId,
    `${name}:${key}`,
    value,
  );

/** Reader and writer for the switches of one topic. */
export const settingsOf = <Name extends string>(first: Record<Name, string>) => ({
  get: (db: Database, stationId: number, name: Name) =>
    db.one<string>('SELECT value FROM setting WHERE stationId = ? AND name = ?', stationId, name) ?? first[name],
  set: (db: Database, stationId: number, name: Name, value: string) =>
    db.run('INSERT OR REPLACE INTO setting (stationId, name, value) VALUES (?, ?, ?)', stationId, name, value),
});

export const { get: getSetting, set: setSetting } = settingsOf<SettingName>(firstValues);
