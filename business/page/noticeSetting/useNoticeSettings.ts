/*
 * Gives the current notice way and the merging switch, with the functions that change them. The
 * station's config is kept by useLoad and is what both values are read from, while two store
 * actions are started beside it. A change goes into that local data at once, and into the store's
 * noticeSetData when its request has succeeded.
 */
import { passOnFault } from '@/app/hooks/failures';
import { useAsk } from '@/app/hooks/useAsk';
import { useLoad } from '@/app/hooks/useLoad';
import { useActions, useAppDispatch, useStationId } from '@/app/store/hooks';
import {
  instorageNoticeSettingAction,
  queryStationServiceConfigAction,
  smsMergeSettingAction,
  type StationServiceConfig,
} from '@/business/domain/setting/configApi';
import { initNoticeSetAction, queryNoticeConfigAction } from '@/business/domain/setting/settingLoaders';
import { changeSetting } from '@/business/domain/setting/settingRecords';

/** Loads all notice settings, anew with each tab. Way and merging show as pressed; the store gets them once they are accepted. */
export function useNoticeSettings(tab: number) {
  const stationId = useStationId();
  const ask = useAsk();
  const dispatch = useAppDispatch();
  const actions = useActions({ initNoticeSetAction, queryNoticeConfigAction });
  const { data, setData } = useLoad(
    () => {
      // Neither action is awaited, so the data of this load comes from the config request alone.
      void actions.initNoticeSetAction({ userId: stationId });
      void actions.queryNoticeConfigAction({ userId: stationId });
      return ask(queryStationServiceConfigAction, { stationId });
    },
    { key: tab },
  );

  // The request is already under way when it arrives here. The merge is shallow, so a field given
  // replaces the whole object under that name. If saving rejects, the store stays as it was and
  // the fault goes to passOnFault.
  function change(fields: StationServiceConfig, saving: Promise<unknown>) {
    setData(shown => ({ ...shown, ...fields }));
    void saving.then(() => dispatch(changeSetting('noticeSetData', () => fields)), passOnFault);
  }

  // Way 1 stands in until the config is there or when it names none. Number makes a way given as
  // text equal to its code, which the strict comparison in chooseWay needs.
  const noticeWay = Number(data?.instorageNoticeConfig?.noticeWay ?? 1);
  return {
    noticeWay,
    isMerging: Boolean(data?.smsMergeConfig?.open),
    chooseWay(code: number) {
      if (code === noticeWay) return;
      const setting = { noticeWay: code };
      change({ instorageNoticeConfig: setting }, ask(instorageNoticeSettingAction, { stationId, setting }));
    },
    setMerging(open: boolean) {
      change({ smsMergeConfig: { open } }, ask(smsMergeSettingAction, { stationId, setting: { open } }));
    },
  };
}
