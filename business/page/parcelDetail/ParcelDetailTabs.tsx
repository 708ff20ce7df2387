/*
 * Shows one of three views by the title of the chosen tab. The photos are worked out once from
 * `pic` and shared by the basic information and the handling log, which open them through the same
 * function. The editor presses pass untouched to the basic information.
 */
import type { Target } from '@/app/navigation/targets';
import type { ParcelRecord } from '@/business/domain/types/parcel';
import type { ParcelHandleLogEntry, ParcelNoticeInfo, ParcelPicInfo } from '@/business/domain/types/parcelData';
import { BaseInformation, type EditorPresses } from './BaseInformation';
import { HandleLog } from './HandleLog';
import { NoticeRecord } from './NoticeRecord';
import { photosOf } from './photos';

/**
 * `as const` turns the titles into literal types, so menuTitle and the switch accept no other
 * text.
 */
export const detailTabs = [{ title: '基本信息' }, { title: '通知记录' }, { title: '操作记录' }] as const;

interface ParcelDetailTabsProps extends EditorPresses {
  menuTitle: (typeof detailTabs)[number]['title'];
  parcelDetail: ParcelRecord;
  noticeInfo: ParcelNoticeInfo;
  handleList: ParcelHandleLogEntry[];
  pic: ParcelPicInfo;
  goPageByParams: (request: Target) => void;
}

/** The body of the chosen tab. */
export function ParcelDetailTabs({
  menuTitle,
  parcelDetail,
  noticeInfo,
  handleList,
  pic,
  goPageByParams,
  ...presses
}: ParcelDetailTabsProps) {
  const photos = photosOf(pic);
  // The index is left out when not given, while 0, the first photo, is still passed on.
  const openPhotos = (urls: string[], index?: number) =>
    goPageByParams({ page: 'PicInfoPage', params: { urls, ...(index !== undefined && { index }) } });
  switch (menuTitle) {
    case '基本信息':
      return <BaseInformation parcel={parcelDetail} photos={photos} openPhotos={openPhotos} {...presses} />;
    case '通知记录':
      return <NoticeRecord parcel={parcelDetail} noticeInfo={noticeInfo} />;
    case '操作记录':
      return <HandleLog handleList={handleList} photos={photos} openPhotos={openPhotos} />;
  }
}
