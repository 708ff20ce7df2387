/*
 * Binds a courier's account to the station in two steps on one page. The first footer button looks
 * the typed code up; once a courier is known for exactly that code, his details and the consent
 * box appear and the button changes to binding. Any edit of the code takes the page back to the
 * first step. Binding needs the consent, sends the code together with the courier's details, and
 * closes the page.
 */
import { useState } from 'react';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { useAsk } from '@/app/hooks/useAsk';
import { useSubmit } from '@/app/hooks/useSubmit';
import { useNavigation } from '@/app/navigation/hooks';
import { useClosePage } from '@/app/navigation/useClosePage';
import { useStationId } from '@/app/store/hooks';
import { Tick } from '@/business/components/parcel/ParcelListItem';
import type { CoMatchCourier } from '@/business/domain/types/coMatch';
import { staticPage } from '@/business/domain/webAddresses';
import { StateColors, ThemeColors } from '@/common/base/theme';
import { Toast } from '@/common/base/toast';
import { ClearableInput } from '@/common/components/inputs/ClearableInput';
import { FooterButton } from '@/common/components/page/FooterButton';
import { ScrollPage } from '@/common/components/page/Page';
import { SettingGroup } from '@/common/components/rows/SettingGroup';
import { factRow } from '@/common/components/rows/SettingRow';
import { look } from '../look';
import { courierRows } from './accountRows';
import { bindAccountAction, getAccountByCooperationCodeAction } from './coMatchApi';

/** Looks a courier up by his cooperation code, then binds his account. */
export default function CoMatchAddBindingPage() {
  const stationId = useStationId();
  const ask = useAsk();
  const close = useClosePage();
  const { pushTo } = useNavigation();
  const [cooperationCode, setCode] = useState('');
  // The courier is kept with the code he was asked for, and the next step depends on that pair.
  // Say 123 is looked up and the field is changed to 1234 before the reply: the reply is stored
  // under 123, which differs from 1234, so courier stays undefined and the footer still offers the
  // lookup.
  const [found, setFound] = useState<{ code: string; courier: CoMatchCourier }>();
  const [consents, setConsents] = useState(false);
  // A reply may come when the code has been changed.
  const courier = found?.code === cooperationCode ? found.courier : undefined;

  // Clears the consent along with the courier, so a tick given for one courier can't count for the
  // next one.
  const type = (code: string) => {
    setCode(code);
    setFound(undefined);
    setConsents(false);
  };
  const lookUp = useSubmit(async () => {
    if (!cooperationCode) return Toast.showShortBottom('请输入合作码');
    const reply = await ask(getAccountByCooperationCodeAction, { cooperationCode });
    // Fields left out of the reply, or a reply of undefined, get these defaults, so the stored
    // courier has all four fields that the rows and the binding request use.
    const { expId = 0, expName = '', expMobile = '', siteName = '' } = reply ?? {};
    // cooperationCode is the value from the render in which the lookup started, not what the field
    // holds by now. That is what makes the comparison with the current code work.
    setFound({ code: cooperationCode, courier: { expId, expName, expMobile, siteName } });
  });
  // Offered by the footer only while courier is set, so the spread below adds his four fields to
  // the request. Without the consent it stops at a toast and sends nothing.
  const bind = useSubmit(async () => {
    if (!consents) return Toast.showShortBottom('您还没有勾选风险提示');
    await ask(bindAccountAction, { cooperationCode, stationId, ...courier });
    // Reached only when the binding request has resolved. After a rejection the page stays open
    // with the code, the courier and the consent as they were.
    close();
    return 'done';
  });
  const openRisks = () =>
    void pushTo({
      page: 'WebviewHelper',
      params: { uri: staticPage('risk_statement') },
    });

  // The footer and the middle part hang on the same courier value, so the binding button can't
  // show without the details it is about.
  return (
    <ScrollPage
      title="共配账号绑定"
      footer={
        courier ? <FooterButton title="确定绑定" onPress={bind} /> : <FooterButton title="确定" onPress={lookUp} />
      }
    >
      <View style={[look.card, styles.box]}>
        <Text style={[look.label, styles.centred]}>请输入共配合作码</Text>
        <ClearableInput
          style={styles.field}
          inputStyle={styles.code}
          inputProps={{
            placeholder: '请输入',
            keyboardType: 'numeric',
            clearButtonMode: 'while-editing',
            value: cooperationCode,
            onChangeText: type,
          }}
        />
      </View>
      {courier && (
        <>
          <SettingGroup rows={courierRows(courier)} />
          <SettingGroup rows={[factRow('合作快递品牌', '待快递员设置')]} />
          <View style={styles.consent}>
            <TouchableOpacity
              style={[look.line, styles.touch]}
              role="checkbox"
              aria-checked={consents}
              onPress={() => setConsents(!consents)}
            >
              <Tick isSelected={consents} size={20} />
              <Text style={look.note}>勾选即为您已阅读并知悉</Text>
            </TouchableOpacity>
            <TouchableOpacity style={[look.line, styles.touch]} role="link" onPress={openRisks}>
              <Text style={[look.note, styles.link]}>《风险提示》</Text>
            </TouchableOpacity>
          </View>
        </>
      )}
    </ScrollPage>
  );
}

const styles = StyleSheet.create({
  box: { padding: 20, gap: 15 },
  centred: { textAlign: 'center' },
  field: { height: 49, borderRadius: 4, backgroundColor: ThemeColors.inputBgColor },
  code: { fontSize: 22, textAlign: 'center' },
  consent: { flexDirection: 'row', paddingHorizontal: 10 },
  touch: { height: 44 },
  link: { color: StateColors.information.text },
});
