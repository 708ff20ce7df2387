/*
 * Joins the state of a ProblemDesk to the camera page and its two dialogs. That state decides what
 * is open: waitTakeModel shows the dialog for marking, inputShelfModal the one for a return, and
 * signIn names the waybill being photographed. Presses go straight to the desk, which ignores
 * those that come while a request runs, so nothing is guarded here.
 */
import { useLoad } from '@/app/hooks/useLoad';
import { useStationId } from '@/app/store/hooks';
import { ProblemDialog } from '@/business/components/parcel/ProblemDialog';
import { RemarkDialog } from '@/business/components/parcel/RemarkDialog';
import { readQuestionSetting } from '@/business/domain/setting/outWaySetting';
import { CameraPage } from './CameraPage';
import { ProblemPhotos } from './ProblemPhotos';
import { useProblemDesk } from './useProblemDesk';

/** Marks, photographs and returns problem parcels at the camera. */
export default function QuestionPhotographOutGoodsPage() {
  const userId = useStationId();
  // The switch is changed on the settings page that belongs to this one, so a value read only once
  // would be out of date afterwards.
  const { data: setting } = useLoad(() => readQuestionSetting(userId), { onEachAppear: true });
  const { desk, shutter, state } = useProblemDesk();
  // Until the setting is loaded, localSave counts as false: photos are attached but not put into
  // the album.
  const renderPhotos = (pressShutter: () => void) => (
    <ProblemPhotos
      photos={state.listImage}
      onRemove={desk.removePhoto}
      onMore={pressShutter}
      onSubmit={() => void desk.uploadImage(setting?.localSave ?? false)}
    />
  );
  return (
    <CameraPage
      title="问题件"
      settingsPage="QuestionPhotographOutGoodsSettingPage"
      engine={desk}
      shutter={shutter}
      state={state}
      photoOf={state.signIn}
      renderPhotos={state.listImage.length ? renderPhotos : undefined}
    >
      <ProblemDialog
        visible={state.waitTakeModel}
        choice={state.choice}
        setChoice={desk.choose}
        onCancel={desk.release}
        onConfirm={() => void desk.mark()}
      />
      <RemarkDialog
        visible={state.inputShelfModal}
        title={state.alertDesc}
        placeholder="请输入备注"
        comment={state.comment}
        onChange={desk.typeComment}
        onCancel={desk.release}
        onConfirm={() => void desk.giveBack()}
      />
    </CameraPage>
  );
}
