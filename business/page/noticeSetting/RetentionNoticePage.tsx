import { xor } from 'es-toolkit/array';
import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { useAsk } from '@/app/hooks/useAsk';
import { useSubmit } from '@/app/hooks/useSubmit';
import { useClosePage } from '@/app/navigation/useClosePage';
import { apiDeps } from '@/app/request/apiDeps';
import { useAppSelector, useStationId } from '@/app/store/hooks';
import { AppAlert } from '@/common/base/toast';
import { ThemeButton } from '@/common/components/inputs/ThemeButton';
import { tickIf } from '@/common/components/page/ChoicePage';
import { ScrollPage } from '@/common/components/page/Page';
import { SettingGroup } from '@/common/components/rows/SettingGroup';
import { retentionTimeNoTip, retentionType } from '@/business/domain/codes';
import type { RetentionChange } from '@/business/domain/setting/configApi';
import { RetentionEncodeTypeAction } from '@/business/domain/setting/settingSavers';
import { Section } from './Section';

const steps = [
  { code: retentionTimeNoTip.hour_24, title: '24小时未提' },
  { code: retentionTimeNoTip.hour_48, title: '48小时未提' },
  { code: retentionTimeNoTip.hour_72, title: '72小时未提' },
];

/** Sent in place of the steps, so a server may give it back as one. */
const off = '0';
const channelRows = [
  { flag: 'wechatOpen', title: '微信通知' },
  { flag: 'smsOpen', title: '短信通知' },
  { flag: 'voiceOpen', title: '语音通知' },
] as const;

/** When and how recipients are reminded of parcels that they haven't collected. */
export default function RetentionNoticePage() {
  const stored = useAppSelector(({ setting }) => setting.noticeSetData.retentionEncodeType) ?? {};
  const [isOn, setOn] = useState(String(stored.status) === retentionType.open);
  const [codes, setCodes] = useState(() =>
    String(stored.retentionEncodeType ?? '')
      .split(',')
      .filter(code => code && code !== off),
  );
  const [channels, setChannels] = useState({
    wechatOpen: Boolean(stored.wechatOpen),
    smsOpen: Boolean(stored.smsOpen),
    voiceOpen: Boolean(stored.voiceOpen),
  });
  const userId = useStationId();
  const ask = useAsk();
  const close = useClosePage();

  const send = useSubmit(async (change: Partial<RetentionChange>) => {
    await ask(RetentionEncodeTypeAction, { type: 'new', userId, ...change });
    close();
    return 'done';
  });
  const turn = (isWanted: boolean) => {
    setOn(isWanted);
    if (!isWanted) send({ retentionEncodeType: off });
  };
  const save = () => {
    if (!codes.length) return AppAlert.alert('提示', '请选择通知时间');
    const sendType = String(stored.sendType || '1');
    send({
      sendType,
      retentionEncodeType: codes.join(','),
      ...channels,
      stationId: userId,
      versionCode: apiDeps.versionCode,
    });
  };

  return (
    <ScrollPage title="催提通知">
      <SettingGroup rows={[{ title: '滞留件自动发送通知(可多选)', isOn, onChange: turn }]} />
      {isOn && (
        <>
          <SettingGroup
            rows={steps.map(({ code, title }) => ({
              title,
              right: tickIf(codes.includes(code)),
              onPress: () => setCodes(xor(codes, [code])),
            }))}
          />
          <Section
            title="通知方式"
            rows={channelRows.map(({ flag, title }) => ({
              title,
              right: tickIf(channels[flag]),
              onPress: () => setChannels({ ...channels, [flag]: !channels[flag] }),
            }))}
          />
          <ThemeButton title="保存" style={styles.save} titleStyle={styles.saveTitle} onPress={save} />
        </>
      )}
    </ScrollPage>
  );
}

const styles = StyleSheet.create({
  save: { marginTop: 30, marginHorizontal: 15 },
  saveTitle: { color: 'white' },
});
