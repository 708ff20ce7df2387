/*
 * Lets the station choose between sending arrival notices at once and sending them at a set time.
 * The stored notice type drives both ticks, and the rows, the hint and the wheel picker all end in
 * save, which sends the choice through updateNoticeConfigAction. The chip that opens the picker
 * appears just while a schedule is stored, so a first press on 定时通知 saves a time before another
 * one can be picked.
 */
import { range } from 'es-toolkit/math';
import { useRef, useState } from 'react';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { useAsk } from '@/app/hooks/useAsk';
import { useLoad } from '@/app/hooks/useLoad';
import { useSubmit } from '@/app/hooks/useSubmit';
import { useActions, useAppSelector, useStationId } from '@/app/store/hooks';
import { ThemeColors } from '@/common/base/theme';
import { Toast } from '@/common/base/toast';
import { Icon } from '@/common/components/media/Icon';
import { tickIf } from '@/common/components/page/ChoicePage';
import { ScrollPage } from '@/common/components/page/Page';
import { PickerPanel, type PickerPanelHandle } from '@/common/components/pickers/PickerPanel';
import { SettingGroup } from '@/common/components/rows/SettingGroup';
import { TouchRow } from '@/common/components/rows/TouchRow';
import { notice } from '@/business/domain/codes';
import { queryNoticeConfigAction } from '@/business/domain/setting/settingLoaders';
import { updateNoticeConfigAction } from '@/business/domain/setting/settingSavers';

/**
 * Minutes go in steps of ten, so the second wheel runs from 0分 to 50分 and has no entry for a time
 * such as 09:35.
 */
const wheels = [range(24).map(hour => `${hour}点`), range(0, 60, 10).map(minute => `${minute}分`)];
/**
 * Turns a time into wheel labels: "09:30" splits into "09" and "30", Number drops the leading
 * zero, and the column decides the unit, which gives 9点 and 30分. The labels have to keep the same
 * form as the entries of wheels.
 */
const onWheels = (time: string) => time.split(':').map((part, column) => `${Number(part)}${column ? '分' : '点'}`);

/** Whether arrival notices go out at once or wait for a time of day. */
export default function NoticeTimeSettingPage() {
  const stored = useAppSelector(({ setting }) => setting.noticeSetData.noticeType);
  const userId = useStationId();
  const ask = useAsk();
  const actions = useActions({ queryNoticeConfigAction });
  // Queries the settings just when the store holds no notice type yet.
  useLoad(async () => stored?.noticeType || actions.queryNoticeConfigAction({ userId }));
  const [picked, setPicked] = useState<string>();
  const picker = useRef<PickerPanelHandle>(null);

  const isScheduled = stored?.noticeType === notice.定时通知;
  // The stored time wins over the one just picked, and 00:00 stands in until there is either. The
  // chip shows this value, and a press on 定时通知 sends it.
  const time = stored?.time || picked || '00:00';
  const save = useSubmit(async (choice: { noticeType: string; noticeTime?: string }) => {
    await ask(updateNoticeConfigAction, { userId, ...choice });
    Toast.showShortCenter('修改成功～');
  });
  const schedule = (noticeTime: string) => save({ noticeType: notice.定时通知, noticeTime });
  // Pads each part to two digits, so "9" and "0" become "09:00". The pick is remembered before the
  // save, and the wheels prefer it to the stored time, so they stand at the new time even while
  // the store still has the old one.
  const pick = (numbers: string[]) => {
    const noticeTime = numbers.map(number => number.padStart(2, '0')).join(':');
    setPicked(noticeTime);
    schedule(noticeTime);
  };

  return (
    <ScrollPage
      title="通知时间"
      footer={
        <PickerPanel
          ref={picker}
          pickerTitleText="修改通知时间"
          pickerData={wheels}
          selectedValue={onWheels(picked ?? time)}
          onConfirm={pick}
        />
      }
    >
      <SettingGroup
        rows={[
          {
            title: '立即通知',
            subTitle: '开启后，入库后立即发送通知',
            right: tickIf(!isScheduled),
            // No noticeTime goes along here: the request carries the type and the user id alone.
            onPress: () => save({ noticeType: notice.立即通知 }),
          },
          {
            title: '定时通知',
            subTitle: '开启后，未超过通知时间入库的包裹，按照通知时间发送通知，超过通知时间入库的包裹，会立即发送通知',
            right: <View style={styles.tick}>{tickIf(isScheduled)}</View>,
            // Sends the time shown, also when a schedule is already set. A press on the hint below
            // does the same.
            onPress: () => schedule(time),
          },
        ]}
      />
      <View style={styles.block}>
        <TouchRow onPress={() => schedule(time)}>
          <Text style={[styles.hint, { color: ThemeColors.getThemeColor() }]}>
            温馨提示：每日上午10:30-11:30，下午15:00-16:00，下午17:00-19:00为系统高峰期，通知可能会延迟，请慎重选择
          </Text>
        </TouchRow>
        {isScheduled && (
          <TouchableOpacity style={styles.chip} onPress={() => picker.current?.show()} accessibilityRole="button">
            <Text style={styles.time}>今日{time}</Text>
            <Icon name="forward" size={16} color={ThemeColors.contentColor} />
          </TouchableOpacity>
        )}
      </View>
    </ScrollPage>
  );
}

const styles = StyleSheet.create({
  tick: { width: 20 }, // the long text keeps its lines when the tick comes
  block: { paddingLeft: 10, paddingRight: 40, paddingBottom: 15, gap: 10, backgroundColor: 'white' },
  hint: { fontSize: 12, lineHeight: 17 },
  chip: {
    alignSelf: 'flex-start',
    height: 44,
    paddingHorizontal: 15,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 5,
    borderRadius: 4,
    backgroundColor: ThemeColors.inputBgColor,
  },
  time: { fontSize: 16, lineHeight: 22, fontWeight: '700', color: ThemeColors.titleColor },
});
