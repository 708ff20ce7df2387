/*
 * Ties the camera frame to the hand-out engine: the stored setting picks how photos are taken, and
 * the engine's state decides the title, the banner and the sheet.
 */
import { useLoad } from '@/app/hooks/useLoad';
import { useStationId } from '@/app/store/hooks';
import { outWayDefaults, readCameraSetting } from '@/business/domain/setting/outWaySetting';
import { CameraPage } from './CameraPage';
import { OtherParcels } from './OtherParcels';
import { usePhotoOut } from './usePhotoOut';

/** Hands out what the camera scans, and photographs it. */
export default function PhotographOutGoodsPage() {
  const userId = useStationId();
  // The defaults apply until the setting is read. Reading again on each appearance picks up
  // changes made on the settings page.
  const { data: setting = outWayDefaults } = useLoad(() => readCameraSetting(userId), { onEachAppear: true });
  const { photoOut, autoPhoto, localSave, localFailSave } = setting;
  const cameraWay = autoPhoto ? 'auto' : 'manual';
  // When photoOut is off, autoPhoto has no effect. Only 'manual' makes the engine set signIn,
  // which turns the frame from scanning to the shutter.
  const { engine, shutter, state } = usePhotoOut(photoOut ? cameraWay : 'none', localSave && !localFailSave);
  return (
    <CameraPage
      title={state.signIn ? '拍照签收' : '拍照出库'}
      settingsPage="PhotographOutGoodsSettingPage"
      engine={engine}
      shutter={shutter}
      state={state}
      photoOf={state.signIn?.mailNo}
      handled={state.handled}
      notice={photoOut ? `已开启-${autoPhoto ? '自动拍照' : '手动拍照'}，【设置】中可修改` : undefined}
    >
      {state.isSheetOpen && <OtherParcels parcels={state.noParcelList} onClose={engine.closeSheet} />}
    </CameraPage>
  );
}
