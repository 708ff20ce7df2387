/*
 * Shows the choices for sending a notice again, with a preview of the text and an estimate of the
 * messages. The state and its changes come from outside as a `ResendDialog`; taps call `change` or
 * `chooseKind`, and the new state returns as props. The first kind offers one of several ways to
 * send, the others offer channels that can be switched one by one. With `isArrivalOnly` the tabs
 * go and the title takes their place.
 */
import { Text, TouchableOpacity, View } from 'react-native';
import { badgeColor, PlatformStyleSheet, ThemeColors } from '@/common/base/theme';
import { CommonDialog } from '@/common/components/dialogs/CommonDialog';
import { Icon } from '@/common/components/media/Icon';
import { TopTabMenu } from '@/common/components/page/TopTabMenu';
import {
  arriveSendTypes,
  noticeKinds,
  smsCountEstimate,
  type ArriveSendType,
  type ResendDialog,
} from './useResendNotice';

interface ResendNoticeDialogProps extends ResendDialog {
  confirmText: string;
  /** Leaves the reminders out. */
  isArrivalOnly?: boolean;
}

const width = 305;
/**
 * The tabs share the full width evenly: two kinds would get 152.5 points each.
 */
const tabWidth = width / noticeKinds.length;
/**
 * The keys are the names of the state's own fields, since they are used both to read
 * `state[channel]` and to build the change. Their order here is the order on screen.
 */
const channels = { smsSend: '短信', wechatSend: '微信', voiceSend: '语音' } as const;
/** In the order in which they are offered, which is none of numbers. */
const arrivalWays = [2, 1, 5] as const satisfies ArriveSendType[];

/** Tells recipients again that their parcels wait, with what they will read and how many messages that takes. */
export function ResendNoticeDialog({
  confirmText,
  isArrivalOnly = false,
  visible,
  change,
  chooseKind,
  onCancel,
  onConfirm,
  ...state
}: ResendNoticeDialogProps) {
  // The preview, the character count and the estimate all use this one text. The count is its
  // `length`, in which an emoji usually counts as two or more.
  const { topMenuFilterIndex, smsTemplate } = state;
  // `isArrivalOnly` wins over the stored tab. If the state still holds 1, the ways of the first
  // kind are shown and the estimate is also made for 0, so that both speak of the same kind.
  const isArrival = isArrivalOnly || topMenuFilterIndex === 0;
  // `title` is always the first kind's name, but it is hidden while the tabs show, because they
  // name the kinds themselves.
  return (
    <CommonDialog
      visible={visible}
      title={noticeKinds[0]}
      hiddenTitle={!isArrivalOnly}
      style={styles.box}
      onCancel={onCancel}
      buttons={[
        { text: '取消', onPress: onCancel },
        { text: confirmText, onPress: onConfirm },
      ]}
    >
      <TopTabMenu
        whenRender={!isArrivalOnly}
        menuArray={noticeKinds.map(title => ({ title }))}
        selectIndex={topMenuFilterIndex}
        onPress={(_, index) => chooseKind(index)}
        menuWidth={tabWidth}
        menuStyle={styles.tab}
        menuAllWidth={width}
        selectTextColor={ThemeColors.titleColor}
        noSelectTextColor={ThemeColors.contentColor}
        selectColor={ThemeColors.getThemeColor()}
        noSelectColor="white"
      />
      <View style={styles.content}>
        <View style={styles.choices}>
          {isArrival
            ? arrivalWays.map(way => (
                <Choice
                  key={way}
                  role="radio"
                  title={arriveSendTypes[way]}
                  isChosen={way === state.arriveSendType}
                  onPress={() => change({ arriveSendType: way })}
                />
              ))
            : (Object.keys(channels) as (keyof typeof channels)[]).map(channel => (
                <Choice
                  key={channel}
                  role="checkbox"
                  title={channels[channel]}
                  isChosen={state[channel]}
                  onPress={() => change({ [channel]: !state[channel] })}
                />
              ))}
        </View>
        <Text style={styles.preview}>{smsTemplate}</Text>
        <View style={styles.counts}>
          <Count title="短信字数：" count={smsTemplate.length} />
          <Count
            title="预计发送："
            count={smsCountEstimate(smsTemplate, { ...state, topMenuFilterIndex: isArrival ? 0 : topMenuFilterIndex })}
            unit="条/件"
          />
        </View>
      </View>
    </CommonDialog>
  );
}

interface ChoiceProps {
  title: string;
  /**
   * Only tells screen readers whether one or several can be chosen; the rule itself lies in what
   * `onPress` changes.
   */
  role: 'radio' | 'checkbox';
  isChosen: boolean;
  onPress: () => void;
}

/**
 * Looks the same for both roles, as a round of `ok` or `off` with its title. It holds no state and
 * follows `isChosen`.
 */
const Choice = ({ title, role, isChosen, onPress }: ChoiceProps) => (
  <TouchableOpacity style={styles.choice} onPress={onPress} accessibilityRole={role} aria-checked={isChosen}>
    <Icon name={isChosen ? 'ok' : 'off'} size={20} color={isChosen ? badgeColor : ThemeColors.lightAssistColor} />
    <Text style={styles.choiceTitle}>{title}</Text>
  </TouchableOpacity>
);

/**
 * The figure is a `Text` inside a `Text`, so it flows in the same line with its own size and
 * color. Without a `unit` nothing follows it.
 */
const Count = ({ title, count, unit }: { title: string; count: number; unit?: string }) => (
  <Text style={styles.count}>
    {title}
    <Text style={[styles.figure, { color: ThemeColors.getThemeColor() }]}>{count}</Text>
    {unit}
  </Text>
);

/**
 * The preview's least height of 108 is four lines of 22 plus 10 points of padding above and below,
 * so a short text does not make the dialog shrink; a longer one lets it grow.
 */
const styles = PlatformStyleSheet.create({
  box: { width },
  tab: {
    width: tabWidth,
    backgroundColor: 'white',
    borderBottomWidth: PlatformStyleSheet.hairlineWidth,
    borderBottomColor: ThemeColors.lineColor,
  },
  content: { padding: 20, paddingTop: 10, gap: 10 },
  choices: { flexDirection: 'row', justifyContent: 'space-between' },
  choice: { height: 44, flexDirection: 'row', alignItems: 'center', gap: 5 },
  choiceTitle: { fontSize: 14, lineHeight: 20, color: ThemeColors.titleColor, includeFontPadding: false },
  preview: {
    minHeight: 108,
    padding: 10,
    borderRadius: 4,
    overflow: 'hidden',
    fontSize: 14,
    lineHeight: 22,
    color: ThemeColors.titleColor,
    backgroundColor: ThemeColors.inputBgColor,
  },
  counts: { flexDirection: 'row', justifyContent: 'space-between' },
  count: { fontSize: 13, lineHeight: 22, color: ThemeColors.contentColor, includeFontPadding: false },
  figure: { fontSize: 16, fontWeight: '700', fontVariant: ['tabular-nums'] },
});
