/*
 * Lets a station choose how its pick-up codes are numbered and whether their first letter is
 * hidden from recipients. The two settings take separate paths. The letter's switch is read from
 * the server by the hook, which keeps the choice in local state and writes it to both the server
 * and the store. The numbering mode is read from the store, so its tick moves when the store
 * changes and not with the press itself.
 */
import { useEffect, useEffectEvent, useState } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { useActions, useAppSelector } from '@/app/store/hooks';
import { ThemeColors } from '@/common/base/theme';
import { Icon } from '@/common/components/media/Icon';
import { Spacer } from '@/common/components/rows/lines';
import { NavBackButton, NavBar } from '@/common/components/page/NavBar';
import { ThemeSwitch } from '@/common/components/inputs/ThemeSwitch';
import { SettingRow } from '@/common/components/rows/SettingRow';
import { encodeTypes, serialNumberModel } from '@/business/domain/pickupCode/modes';
import { getUserConfigAction } from '@/business/domain/setting/configApi';
import { setRkSettingData } from '@/business/domain/setting/settingRecords';
import { setParcelEncodeTypeAction, setUserConfigAction } from '@/business/domain/setting/settingSavers';

const configCode = 'needFrameCode';

/** Whether recipients see the letter that pick-up codes begin with; the server keeps "0" for hidden. */
function useHiddenLetter(userId: string | number) {
  // What the server reported. The switch stands at off until that answer comes.
  const [loaded, setLoaded] = useState(false);
  // Undefined until the switch is touched. From then on it outranks the loaded value, so an answer
  // that arrives late can't flip the switch back.
  const [chosen, setChosen] = useState<boolean>();
  const { getUserConfigTo, setUserConfigTo, setRkSettingDataTo } = useActions({
    getUserConfigTo: getUserConfigAction,
    setUserConfigTo: setUserConfigAction,
    setRkSettingDataTo: setRkSettingData,
  });
  // As an effect event it reads the current userId without being a dependency, so the effect below
  // runs on mount and not again when the id changes.
  const load = useEffectEvent(() =>
    getUserConfigTo({ userId, configCode, callback: config => setLoaded(String(config?.status) === '0') }),
  );
  useEffect(() => void load(), []);
  // Hiding is the "0" on the server but true in the store: hide(true) sends status "0" and sets
  // noShowCharacter to true. The switch moves before either write has answered.
  const hide = (noShowCharacter: boolean) => {
    setChosen(noShowCharacter);
    void setUserConfigTo({ configCode, userId, status: noShowCharacter ? '0' : '1' });
    void setRkSettingDataTo({ noShowCharacter }); // inbound pages follow at once
  };
  // This must be `??` and not `||`: a chosen false has to win over a loaded true.
  return [chosen ?? loaded, hide] as const;
}

/** How the station numbers its pick-up codes. */
export default function SerialNumberModeSettingPage({ originPage = '' }: { originPage?: string }) {
  const userId = useAppSelector(({ user }) => user.userInfo.userId) ?? '';
  const current = useAppSelector(({ setting }) => setting.rkSettingData.parcelEncodeType);
  const [isHidden, hide] = useHiddenLetter(userId);
  const { setParcelEncodeTypeTo } = useActions({ setParcelEncodeTypeTo: setParcelEncodeTypeAction });
  // The page that prints labels ahead knows no labels for these two.
  const offered =
    originPage === 'homePagePrint' ? encodeTypes.filter(code => code !== '3' && code !== '4') : encodeTypes;
  // The tick compares as text, since the codes are strings and the stored mode may be a number.
  // The last row is counted in the offered list, which can be shorter than all the types.
  return (
    <>
      <NavBar title="编号模式" left={<NavBackButton />} />
      <ScrollView style={styles.page}>
        <Spacer />
        <SettingRow
          title="隐藏取件码首字母"
          subTitle="开启后，客户收到的取件通知中取件码将不再含字母"
          style={styles.letter}
          right={<ThemeSwitch value={isHidden} onValueChange={hide} accessibilityLabel="隐藏取件码首字母" />}
          isLast
        />
        <Spacer />
        {offered.map((code, index) => (
          <SettingRow
            key={code}
            title={serialNumberModel[code]}
            right={String(current) === code && <Icon name="tick" size={20} color={ThemeColors.getThemeColor()} />}
            isLast={index === offered.length - 1}
            onPress={() => void setParcelEncodeTypeTo({ parcelEncodeType: code, userId })}
          />
        ))}
      </ScrollView>
    </>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: ThemeColors.defaultBackgroundColor },
  letter: { height: 'auto', minHeight: 70, justifyContent: 'center' },
});
