/*
 * Describes the switches of the hand-out camera's settings as data, and leaves loading, showing
 * and storing them to SwitchesPage.
 */
import { readOutWaySetting, writeOutWaySetting, type OutWaySetting } from '@/business/domain/setting/outWaySetting';
import { localSaveRow, SwitchesPage, type SwitchEntry } from './SwitchesPage';

/**
 * Needs aren't followed from row to row, so localFailSave names both of its own: with photoOut off
 * and localSave still on, it would otherwise show.
 */
const rows: SwitchEntry<keyof OutWaySetting>[] = [
  { field: 'photoOut', title: '出库拍照' },
  { field: 'autoPhoto', title: '自动拍照', subTitle: '关闭后，需手动点击拍照', needs: ['photoOut'] },
  { ...localSaveRow, needs: ['photoOut'] },
  {
    field: 'localFailSave',
    title: '仅保存上传失败的照片',
    subTitle: '开启后拍照出库底单上传失败的照片被保存',
    needs: ['photoOut', 'localSave'],
  },
  { field: 'quickToPhotoOut', title: '出库页展示', subTitle: '当开启该功能后，将在出库页有快捷按钮跳转拍照出库页面' },
];

export default function PhotographOutGoodsSettingPage() {
  return <SwitchesPage title="拍照出库设置" rows={rows} read={readOutWaySetting} write={writeOutWaySetting} />;
}
