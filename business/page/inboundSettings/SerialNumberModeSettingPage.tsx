/*
 * Shows two independent settings: a switch that hides the first letter of pick-up codes, and the
 * list of numbering modes. The switch is read from the server when the page loads and is changed
 * on screen and in the store before the server answers. The mode comes from the store and is sent
 * off by a tap.
 */
import { SettingGroup } from '@/common/components/rows/SettingGroup';
import { useAsk } from '@/app/hooks/useAsk';
import { useLoad } from '@/app/hooks/useLoad';
import { useSubmit } from '@/app/hooks/useSubmit';
import { useActions, useAppSelector, useStationId } from '@/app/store/hooks';
import { tickIf } from '@/common/components/page/ChoicePage';
import { ScrollPage } from '@/common/components/page/Page';
import { encodeTypes, serialNumberModel } from '@/business/domain/pickupCode/modes';
import { getUserConfigAction } from '@/business/domain/setting/configApi';
import { setRkSettingData } from '@/business/domain/setting/settingRecords';
import { setParcelEncodeTypeAction, setUserConfigAction } from '@/business/domain/setting/settingSavers';

/**
 * Reading and writing must use the same code, or the switch would show another setting than it
 * saves.
 */
const configCode = 'needFrameCode';

/** Whether recipients see the letter that pick-up codes begin with; the server keeps "0" for hidden. */
function useHiddenLetter(userId: string | number) {
  const ask = useAsk();
  const { setUserConfigTo, setRkSettingDataTo } = useActions({
    setUserConfigTo: setUserConfigAction,
    setRkSettingDataTo: setRkSettingData,
  });
  // Until the reply comes, or when it has no status, the switch counts as off: String(undefined)
  // is not "0".
  const { data: isHidden = false, setData } = useLoad(
    async () => String((await ask(getUserConfigAction, { userId, configCode }))?.status) === '0',
  );
  const hide = useSubmit((noShowCharacter: boolean) => {
    // Goes first, so the switch moves under the finger instead of waiting for the request.
    setData(() => noShowCharacter);
    void setRkSettingDataTo({ noShowCharacter }); // inbound pages follow at once
    // The value is inverted on the way out: hiding (true) is sent as "0", showing (false) as "1".
    return setUserConfigTo({ configCode, userId, status: noShowCharacter ? '0' : '1' });
  });
  return [isHidden, hide] as const;
}

/** How the station numbers its pick-up codes. */
export default function SerialNumberModeSettingPage({ originPage = '' }: { originPage?: string }) {
  const userId = useStationId();
  // Turned into a string for the tick, so a stored 2 and a stored "2" mark the same row.
  const current = useAppSelector(({ setting }) => setting.rkSettingData.parcelEncodeType);
  const [isHidden, hide] = useHiddenLetter(userId);
  const { setParcelEncodeTypeTo } = useActions({ setParcelEncodeTypeTo: setParcelEncodeTypeAction });
  // The result of the save is returned, so useSubmit can follow it to its end.
  const choose = useSubmit((parcelEncodeType: (typeof encodeTypes)[number]) =>
    setParcelEncodeTypeTo({ parcelEncodeType, userId }),
  );
  // The page that prints labels ahead knows no labels for these two.
  const offered =
    originPage === 'homePagePrint' ? encodeTypes.filter(code => code !== '3' && code !== '4') : encodeTypes;
  return (
    <ScrollPage title="编号模式">
      <SettingGroup
        rows={[
          {
            title: '隐藏取件码首字母',
            subTitle: '开启后，客户收到的取件通知中取件码将不再含字母',
            isOn: isHidden,
            onChange: hide,
          },
        ]}
      />
      <SettingGroup
        rows={offered.map(code => ({
          title: serialNumberModel[code],
          right: tickIf(String(current) === code),
          onPress: () => choose(code),
        }))}
      />
    </ScrollPage>
  );
}
