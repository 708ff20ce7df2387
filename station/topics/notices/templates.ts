/*
 * Holds the platform's notice texts and picks the one a station uses for a kind of notice.
 * defaultTemplate looks at approved templates of the station and of station 0 and sorts the id
 * stored in the station's setting first. Without such a setting the comparison is NULL for all
 * rows alike, so the lowest station and then the lowest id win: 101 for arrivals. The same happens
 * when the stored choice is not approved, since it is filtered out before sorting. callAsks builds
 * on this choice for voice calls.
 */
import type { Database } from '@/station/plumbing/database';
import type { Platform } from '@/station/plumbing/platform';
import { getChoice } from '@/station/topics/settings/settings';

/** What a notice is for. */
export const templateKind = { arrival: '4', retention: '11', voice: '8' } as const;

/** Templates of station 0 belong to the platform. */
export const platformTemplates = [
  {
    templateId: 101,
    templateSince: templateKind.arrival,
    templateContent: '您的{companyName}包裹已到{address}，取件码{frameCode}，营业时间{openTime}，电话{mobile}',
  },
  {
    templateId: 102,
    templateSince: templateKind.arrival,
    templateContent: '取件码{frameCode}，{companyName}尾号{mailNo}已到站，请到{address}领取',
  },
  {
    templateId: 103,
    templateSince: templateKind.arrival,
    templateContent: '您有包裹到站，凭提货码{extractCode}到{address}领取，点{pickLink}查看',
  },
  {
    templateId: 201,
    templateSince: templateKind.retention,
    templateContent: '您的{companyName}包裹已到站{retentionTime}，取件码{frameCode}，请尽快到{address}领取',
  },
  {
    templateId: 202,
    templateSince: templateKind.retention,
    templateContent: '温馨提醒：取件码{frameCode}的包裹仍在{address}等您，营业时间{openTime}',
  },
  {
    templateId: 1001,
    templateSince: templateKind.voice,
    templateContent: '您好，您的{companyName}包裹已到{stationName}，自提请按1，送货上门请按2',
  },
  {
    templateId: 1002,
    templateSince: templateKind.voice,
    templateContent: '您好，{stationName}收到您的包裹，取件码{frameCode}，需要派件请按2',
  },
];

export interface Template {
  templateId: number;
  templateContent: string;
}

/** The station's own choice while it is approved, else the platform's first. */
export const defaultTemplate = ({ db }: Platform, stationId: number, kind: string) =>
  db.get<Template>(
    `SELECT templateId, templateContent FROM template
     WHERE templateSince = ? AND stationId IN (0, ?) AND templateStatus = 1
     ORDER BY templateId = (SELECT value FROM setting WHERE stationId = ? AND name = 'template:' || templateSince) DESC, stationId, templateId LIMIT 1`,
    kind,
    stationId,
    stationId,
  );

/** The platform's voice templates ask "pick-up or delivery"; a station's own only tell. */
export function callAsks(platform: Platform, stationId: number) {
  // Matching by id works because the platform's templates are seeded with the fixed ids listed
  // above. If no approved voice template is found, nothing matches and the answer is false.
  const inUse = defaultTemplate(platform, stationId, templateKind.voice);
  return platformTemplates.some(({ templateId }) => templateId === inUse?.templateId);
}

/** SMS texts that tell recipients who don't follow the station's WeChat account how to. */
export const guidedTemplates = [
  { templateId: 301, templateContent: '您有包裹到站，取件码{frameCode}，关注微信公众号{WeChatNumber}可随时查看' },
  { templateId: 302, templateContent: '您的{companyName}包裹已到{address}，微信搜索{WeChatNumber}查取件码' },
];

/**
 * Any stored value other than "1" counts as off.
 */
export const isGuided = (db: Database, stationId: number) => getChoice(db, stationId, 'guidedTemplate', '') === '1';

/**
 * Undefined means that no guided text applies, so the caller has to bring another one. When
 * guiding is on, the first entry is used, so the order of guidedTemplates matters.
 */
export const guidedTemplate = (db: Database, stationId: number) =>
  isGuided(db, stationId) ? guidedTemplates[0]?.templateContent : undefined;
