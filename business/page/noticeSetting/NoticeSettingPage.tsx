/*
 * Shows two tabs: the rows that say when and by which channel notices go out, and the entries to
 * the template lists. The page holds just the tab index, hands it to useNoticeSettings and spreads
 * the result into NoticeKinds as props. NoticeKinds reads the other values from noticeSetData in
 * the store and turns them into labels, while the pages it pushes to do the changing.
 * TemplateEntries asks for the default template type before it opens an SMS list.
 */
import { useState } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { useAsk } from '@/app/hooks/useAsk';
import { useSubmit } from '@/app/hooks/useSubmit';
import { useNavigation } from '@/app/navigation/hooks';
import { useAppSelector, useStationId } from '@/app/store/hooks';
import { iosBottom } from '@/common/base/screen';
import { tickIf } from '@/common/components/page/ChoicePage';
import { Page } from '@/common/components/page/Page';
import { PageTabs } from '@/common/components/page/PageTabs';
import { SettingGroup } from '@/common/components/rows/SettingGroup';
import { ckMode, notice, retentionType, voiceNoticeRange } from '@/business/domain/codes';
import { getDefaultTemplateTypeAction } from '@/business/domain/template/templateApi';
import { Section } from './Section';
import { templateKind } from './templates/templateTexts';
import { useNoticeSettings } from './useNoticeSettings';

const tabs = [{ title: '通知类型' }, { title: '通知模板' }];

const noticeWays = [
  { code: 2, title: '短信通知' },
  { code: 1, title: '微信/短信', subTitle: '微信通知，失败后补发短信' },
  { code: 5, title: '微信+短信', subTitle: '同时发送微信通知和短信通知' },
];

/**
 * Just two ranges have a label here. NoticeKinds shows 全部通知 for any other value, one that hasn't
 * loaded included.
 */
const voiceRanges: Record<string, string> = {
  [voiceNoticeRange.allNoNotice]: '不通知',
  [voiceNoticeRange.newNotice]: '新用户通知',
};

/** When, by which channel and in which words recipients are told. */
export default function NoticeSettingPage() {
  const [tab, setTab] = useState(0);
  const settings = useNoticeSettings(tab);
  return (
    <Page title="通知设置">
      <PageTabs tabs={tabs} selected={tab} onPress={setTab} />
      <ScrollView contentContainerStyle={styles.content}>
        {tab === 0 ? <NoticeKinds {...settings} /> : <TemplateEntries />}
      </ScrollView>
    </Page>
  );
}

function NoticeKinds({ noticeWay, isMerging, chooseWay, setMerging }: ReturnType<typeof useNoticeSettings>) {
  const { openIntelligentVoice, noticeType, outParcelNotice, retentionEncodeType } = useAppSelector(
    ({ setting }) => setting.noticeSetData,
  );
  const { pushTo } = useNavigation();
  // String() lets a number or a string from the store match the string keys. A missing value
  // becomes "undefined", finds no label and falls back to 全部通知.
  const voice = {
    title: '语音通知',
    value: voiceRanges[String(openIntelligentVoice)] ?? '全部通知',
    onPress: () => void pushTo({ page: 'VoiceNoticeRangePage' }),
  };
  // A schedule with the time "09:30" reads 今日09:30. Until a notice type is loaded the row reads
  // 立即通知.
  const time = {
    title: '入库通知时间',
    value: noticeType?.noticeType === notice.定时通知 ? `今日${noticeType.time ?? ''}` : '立即通知',
    onPress: () => void pushTo({ page: 'NoticeTimeSettingPage' }),
  };
  // Anything but the allow code reads as 否, so a value that hasn't loaded looks the same as a
  // refusal.
  const pickUp = {
    title: '出库微信通知',
    value: String(outParcelNotice) === ckMode.allow ? '是' : '否',
    onPress: () => void pushTo({ page: 'OutputNoticePage' }),
  };
  const reminders = {
    title: '催提通知',
    value: String(retentionEncodeType?.status) === retentionType.close ? '关闭' : '开启',
    onPress: () => void pushTo({ page: 'RetentionNoticePage' }),
  };
  const merging = {
    title: '合并短信通知',
    subTitle: '批量发送到站通知、催提通知时，相同手机号包裹合并通知',
    isOn: isMerging,
    onChange: setMerging,
  };
  // The code is taken out of each channel before the rest is spread, so Section gets row props and
  // the tick comes from comparing the code with noticeWay.
  return (
    <>
      <Section
        title="入库通知"
        rows={noticeWays.map(({ code, ...row }) => ({
          ...row,
          right: tickIf(code === noticeWay),
          onPress: () => chooseWay(code),
        }))}
      />
      <SettingGroup rows={[voice]} />
      <SettingGroup rows={[time]} />
      <Section title="其他通知" rows={[pickUp, reminders]} />
      <SettingGroup rows={[merging]} />
    </>
  );
}

function TemplateEntries() {
  const userId = useStationId();
  const ask = useAsk();
  const { pushTo } = useNavigation();
  // The push waits for the reply because SmsTemplatePage takes its first tab from
  // defaultTemplateType: "1" opens 自定义. If ask rejects, no page is opened.
  const openSmsList = useSubmit(async (smsType: string, title: string) => {
    const { defaultTemplateType } = await ask(getDefaultTemplateTypeAction, { userId, smsTemplateType: smsType });
    void pushTo({ page: 'SmsTemplatePage', params: { smsType, title, defaultTemplateType } });
  });
  // The voice list has no tabs to preselect, so it opens without a request.
  const openVoiceList = () =>
    void pushTo({ page: 'VoiceTemplatePage', params: { title: '语音模板', templateSince: templateKind.voice } });
  return (
    <Section
      title="通知模板"
      rows={[
        { title: '短信模板', onPress: () => openSmsList('1', '短信模板') },
        { title: '语音模板', onPress: openVoiceList },
        { title: '催提模板', onPress: () => openSmsList('2', '催提模板') },
      ]}
    />
  );
}

const styles = StyleSheet.create({ content: { paddingBottom: 20 + iosBottom } });
