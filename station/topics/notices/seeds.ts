import { templateKind } from './templates';

/** Notice texts of a station's own, in each state of review. */
export const stationTemplates = [
  {
    templateSince: templateKind.arrival,
    templateContent: '{companyName}到啦，取件码{frameCode}，{openTime}都在，{address}',
    templateStatus: 1,
  },
  {
    templateSince: templateKind.arrival,
    templateContent: '取件码{frameCode}，到店取件满三次送鸡蛋',
    templateStatus: 2,
    remarks: '不能包含营销内容',
  },
  {
    templateSince: templateKind.retention,
    templateContent: '包裹{frameCode}等您{retentionTime}了，方便时来取，电话{mobile}',
    templateStatus: 0,
  },
  {
    templateSince: templateKind.voice,
    templateContent: '您好，{stationName}提醒您，取件码{frameCode}，请及时取件',
    templateStatus: 1,
  },
];
