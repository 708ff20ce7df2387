/*
 * Edits the three photo switches on a local copy and hands that copy to the save action when the
 * page disappears. The first switch is also passed to the native module at the moment it changes.
 */
import { useState } from 'react';
import { usePageFocus } from '@/app/navigation/hooks';
import { useActions, useAppSelector, useStationId } from '@/app/store/hooks';
import type { PhotoInputGoodsSettingData } from '@/app/store/settingRecords';
import { ScrollPage } from '@/common/components/page/Page';
import { SettingGroup } from '@/common/components/rows/SettingGroup';
import { UserInfoUtils } from '@/native/modules';
import { setPhotoInputGoodsSettingData } from '@/business/domain/setting/deviceSettings';

/** Each switch is shown while all above it are on. */
const rows: { name: keyof PhotoInputGoodsSettingData; title: string; subTitle: string }[] = [
  { name: 'photoInput', title: '入库拍照', subTitle: '开启后，扫单号自动拍照' },
  {
    name: 'localSave',
    title: '照片本地存储',
    subTitle: '开启后拍照入库底单上传后同时自动保存,Iphone保存相册，android手机文件管理-zvk_app-in_good',
  },
  { name: 'localFailSave', title: '仅保存上传失败的照片', subTitle: '开启后拍照入库底单上传失败的照片被保存' },
];

/** Photos of the labels, taken while parcels are scanned in. */
export default function PhotographInputGoodsSettingPage() {
  const userId = useStationId();
  const stored = useAppSelector(({ setting }) => setting.photoInputGoodsSettingData);
  // The store only gives the starting values; later changes to it don't reach this copy.
  const [flags, setFlags] = useState(stored);
  const { saveTo } = useActions({ saveTo: setPhotoInputGoodsSettingData });
  usePageFocus({ componentWillDisappear: () => void saveTo(userId, flags) });

  const change = (name: keyof PhotoInputGoodsSettingData, isOn: boolean) => {
    // Only the named flag changes, so a switch that gets hidden keeps its value and comes back
    // with it.
    setFlags({ ...flags, [name]: isOn });
    if (name === 'photoInput') UserInfoUtils.setInputGoodsImage(isOn ? 'open' : 'close');
  };
  const firstOff = rows.findIndex(({ name }) => !flags[name]);
  // With photoInput on and localSave off, firstOff is 1 and two rows are shown. With all on it is
  // -1, and the whole list is shown.
  const shown = firstOff < 0 ? rows : rows.slice(0, firstOff + 1);
  return (
    <ScrollPage title="拍照入库设置">
      <SettingGroup
        rows={shown.map(({ name, ...row }) => ({ ...row, isOn: flags[name], onChange: isOn => change(name, isOn) }))}
      />
    </ScrollPage>
  );
}
