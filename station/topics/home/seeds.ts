/*
 * Seeds a station's message centre with sample announcements, two of which also rotate on the home
 * screen.
 */
import type { Platform } from '@/station/plumbing/platform';
import { now, hour } from '@/station/plumbing/time';

/** Newest first. */
const announcements = [
  {
    title: '元旦期间（12月31日至1月2日）各快递公司派送时效调整',
    content: '元旦期间部分线路停发，派件时效顺延1至2天。请提前告知客户，并留意各快递公司的到件时间。',
    rotates: 1,
  },
  {
    title: '入库拍照可以减少纠纷',
    content: '在“设置-入库设置”中打开入库拍照，每件包裹入库时自动留下面单照片，客户有疑问时随时可查。',
    rotates: 1,
  },
  {
    title: '滞留件可以自动提醒',
    content: '包裹超过设定天数未取时，系统可以自动再通知一次。请在通知管理中打开滞留件通知。',
    rotates: 0,
  },
  { title: '冬季用电安全提醒', content: '请勿在包裹旁使用取暖设备，下班前切断打印机和取暖设备的电源。', rotates: 0 },
];

export function addAnnouncements({ db }: Platform, stationId: number) {
  // The first announcement is dated 3 hours back and each further one 40 hours earlier, so the
  // fourth is 123 hours old and the list sorts as written.
  announcements.forEach((announcement, index) =>
    db.insert('pushRecord', { stationId, ...announcement, sentAt: now() - (index * 40 + 3) * hour }),
  );
}
