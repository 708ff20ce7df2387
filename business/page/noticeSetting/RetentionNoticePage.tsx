/*
 * Turns the automatic reminders for uncollected parcels on or off and picks their waiting times
 * and channels. choiceOf makes plain flags and codes of the stored record, and pressed lies over
 * them as a draft that holds just the fields the user has touched. Switching off is sent at once,
 * while switching on reveals the options and waits for save. Both requests go through send, which
 * closes the page once the server has accepted them.
 */
import { xor } from 'es-toolkit/array';
import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { useAsk } from '@/app/hooks/useAsk';
import { useLoad } from '@/app/hooks/useLoad';
import { useSubmit } from '@/app/hooks/useSubmit';
import { useClosePage } from '@/app/navigation/useClosePage';
import { apiDeps } from '@/app/request/apiDeps';
import type { RetentionReminder } from '@/app/store/settingRecords';
import { useActions, useAppSelector, useStationId } from '@/app/store/hooks';
import { AppAlert } from '@/common/base/toast';
import { ThemeButton } from '@/common/components/inputs/ThemeButton';
import { ListEmptyComponent } from '@/common/components/lists/ListEmptyComponent';
import { tickIf } from '@/common/components/page/ChoicePage';
import { ScrollPage } from '@/common/components/page/Page';
import { SettingGroup } from '@/common/components/rows/SettingGroup';
import { retentionTimeNoTip, retentionType } from '@/business/domain/codes';
import type { RetentionChange } from '@/business/domain/setting/configApi';
import { queryRetentionEncodeTypeAction } from '@/business/domain/setting/settingLoaders';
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

/**
 * Gives a full choice for any record, with everything off and no codes when there is none. A
 * missing list splits into one empty part, which the filter drops along with the off code, so a
 * stored "0" leaves no step ticked.
 */
const choiceOf = (stored: RetentionReminder = {}) => ({
  isOn: String(stored.status) === retentionType.open,
  codes: String(stored.retentionEncodeType ?? '')
    .split(',')
    .filter(code => code && code !== off),
  wechatOpen: Boolean(stored.wechatOpen),
  smsOpen: Boolean(stored.smsOpen),
  voiceOpen: Boolean(stored.voiceOpen),
});
type Choice = ReturnType<typeof choiceOf>;

/** When and how recipients are reminded of parcels that they haven't collected. */
export default function RetentionNoticePage() {
  const userId = useStationId();
  const stored = useAppSelector(({ setting }) => setting.noticeSetData.retentionEncodeType);
  const { load } = useActions({ load: queryRetentionEncodeTypeAction });
  // Loads just when the store has no record. hasFailed and reload serve the placeholder that is
  // shown until there is one.
  const { hasFailed, reload } = useLoad(async () => stored ?? load({ userId }));
  // Beneath what was pressed here shows what is stored, also when that comes late.
  const [pressed, setPressed] = useState<Partial<Choice>>({});
  // The later spread wins, so a pressed field hides the stored one and untouched fields keep
  // following the store. What remains after isOn and codes are the three channel flags, which save
  // spreads into its request.
  const { isOn, codes, ...channels } = { ...choiceOf(stored), ...pressed };
  // The updater merges into the latest draft, so presses on two different fields before the next
  // render are both kept.
  const press = (change: Partial<Choice>) => setPressed(last => ({ ...last, ...change }));
  const ask = useAsk();
  const close = useClosePage();

  const send = useSubmit(async (change: Partial<RetentionChange>) => {
    await ask(RetentionEncodeTypeAction, { type: 'new', userId, ...change });
    close();
    return 'done';
  });
  // Turning off sends the off code without channels or sendType. Turning on sends nothing by
  // itself: that is left to save, once a time is chosen.
  const turn = (isWanted: boolean) => {
    press({ isOn: isWanted });
    if (!isWanted) send({ retentionEncodeType: off });
  };
  // At least one waiting time is needed, otherwise the alert ends the call before anything is
  // sent. The codes go out as one string joined by commas, the form that choiceOf splits again.
  const save = () => {
    if (!codes.length) return AppAlert.alert('提示', '请选择通知时间');
    // A missing sendType, or a numeric 0, falls back to "1", and any other stored value is sent
    // back as it was.
    const sendType = String(stored?.sendType || '1');
    send({
      sendType,
      retentionEncodeType: codes.join(','),
      ...channels,
      stationId: userId,
      versionCode: apiDeps.versionCode,
    });
  };

  // Or channels that nobody has seen would be saved as off.
  if (!stored)
    return (
      <ScrollPage title="催提通知">
        <ListEmptyComponent kind="offline" whenRender={hasFailed} onRetry={reload} />
      </ScrollPage>
    );
  return (
    <ScrollPage title="催提通知">
      <SettingGroup rows={[{ title: '滞留件自动发送通知(可多选)', isOn, onChange: turn }]} />
      {isOn && (
        <>
          <SettingGroup
            rows={steps.map(({ code, title }) => ({
              title,
              right: tickIf(codes.includes(code)),
              // xor adds the code when it is absent and removes it when it is there: A with B
              // gives A and B, and pressing B again leaves A.
              onPress: () => press({ codes: xor(codes, [code]) }),
            }))}
          />
          <Section
            title="通知方式"
            rows={channelRows.map(({ flag, title }) => ({
              title,
              right: tickIf(channels[flag]),
              onPress: () => press({ [flag]: !channels[flag] }),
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
