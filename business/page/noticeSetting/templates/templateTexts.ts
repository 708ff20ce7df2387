import type { UserInfo } from '@/app/store/userInfo';
import { smsTeamplate } from '@/native/templateLabels';
import { appNameTitle } from '@/common/base/theme';
import { settings } from '@/settings';
import { fillSamples, withSignature } from '@/business/domain/template/smsPreview';

export const templateKind = { arrival: '4', retention: '11', voice: '8' } as const;
export type TempType = 'sms' | 'voice';

/** The samples of previews and length checks. */
export const getTempDict = ({ address, storeTime }: UserInfo) => ({
  '{companyName}': 'XX快递',
  '{mailNo}': '**8888',
  '{address}': address ?? '',
  '{mobile}': settings.sampleMobile,
  '{openTime}': storeTime ?? '',
  '{frameCode}': 'X'.repeat(13),
  '{extractCode}': '666666',
  '{retentionTime}': '超过24小时',
  '{WeChatNumber}': 'X'.repeat(13),
  '{stationName}': 'Tovik快收榆汀一号店',
  '{CabinetAddress}': `榆汀1号楼东门${appNameTitle()}1号快递柜`,
  '{CabinetCode}': 'A666666',
});

export const previewOf = (content: string, userInfo: UserInfo) =>
  withSignature(fillSamples(content, getTempDict(userInfo)));

/** The plain texts and the keys between them; a known key comes as its label. */
export function chipsOf(content: string, tempType: TempType) {
  const known = new Map(Object.entries(smsTeamplate[tempType]));
  return content
    .split(/\{(.*?)\}/)
    .filter(Boolean)
    .map(piece => ({ text: known.get(piece) ?? piece, isLabel: known.has(piece) }));
}

const limits = {
  sms: { length: 100, complaint: '短信模板内容长度超过限制' },
  voice: { length: 60, complaint: '语音模板最多60个字' },
};

/** Why a text can't be saved, judged with its samples in and without the signature. */
export function complaintAbout(content: string, tempType: TempType, userInfo: UserInfo) {
  const { length } = fillSamples(content, getTempDict(userInfo));
  if (!length) return '模板内容不能为空';
  return length > limits[tempType].length ? limits[tempType].complaint : undefined;
}
