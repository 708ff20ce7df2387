import { useEffect, useState, type ReactNode } from 'react';
import { Image, StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { getDefaultAvatar } from '@/business/domain/editionPictures';
import type { PickTask } from '@/business/domain/types/pickTask';
import { StateColors, ThemeColors } from '@/common/base/theme';
import { durationText } from './duration';

interface CardProps {
  item: PickTask;
  onPress: () => void;
}

const Accent = ({ children }: { children: ReactNode }) => (
  <Text style={[styles.accent, { color: ThemeColors.getThemeColor() }]}>{children}</Text>
);

/** Only this text renders each second. */
function Clock({ since }: { since: number }) {
  const [now, setNow] = useState<number>();
  useEffect(() => {
    const timer = setInterval(() => setNow(Date.now() / 1000), 1000);
    return () => clearInterval(timer);
  }, []);
  return <Accent>{now === undefined ? '' : durationText(since, now)}</Accent>;
}

interface TaskCardProps extends CardProps {
  button: string;
  /** Without it the button is a ring. */
  fill?: string;
  /** The time line. */
  children: ReactNode;
}

function TaskCard({ item, button, fill, onPress, children }: TaskCardProps) {
  const themeColor = ThemeColors.getThemeColor();
  return (
    <View style={styles.card} testID="task">
      <Image style={styles.avatar} source={getDefaultAvatar()} />
      <View style={styles.texts}>
        <View style={styles.head}>
          <Text style={styles.code}>{item.code}</Text>
          <Text style={styles.text}>
            共<Accent>{item.parcelIds ? String(item.parcelIds).split(',').length : 0}</Accent>个包裹待取
          </Text>
        </View>
        <Text style={[styles.text, styles.time]}>{children}</Text>
      </View>
      <TouchableOpacity
        style={[styles.button, { backgroundColor: fill, borderColor: fill ?? themeColor }]}
        onPress={onPress}
        accessibilityRole="button"
        accessibilityLabel={button.replace('\n', '')}
      >
        <Text style={fill ? styles.filledTitle : [styles.ringTitle, { color: themeColor }]}>{button}</Text>
      </TouchableOpacity>
    </View>
  );
}

const waitOf = ({ createTime, startTime }: PickTask) => <Accent>{durationText(createTime, startTime)}</Accent>;

export const WaitingTaskCard = (card: CardProps) => (
  <TaskCard {...card} button="处理" fill={ThemeColors.getThemeColor()}>
    已等待 <Clock since={card.item.createTime} />
  </TaskCard>
);

export const DealingTaskCard = (card: CardProps) => (
  <TaskCard {...card} button="查看" fill={StateColors.information.text}>
    取件耗时 {waitOf(card.item)} + <Clock since={card.item.createTime} />
  </TaskCard>
);

export const HistoryTaskCard = (card: CardProps) => (
  <TaskCard {...card} button={'查看\n详情'}>
    取件耗时 {waitOf(card.item)} + <Accent>{durationText(card.item.startTime, card.item.endTime)}</Accent>
  </TaskCard>
);

export const noHistoryText = '暂无处理完成的包裹！';

export const NoTasks = ({ text }: { text: string }) => <Text style={styles.none}>{text}</Text>;

const styles = StyleSheet.create({
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    padding: 10,
    backgroundColor: 'white',
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: ThemeColors.lineColor,
  },
  avatar: { width: 40, height: 40, borderRadius: 20 },
  texts: { flex: 1, gap: 3 },
  head: { flexDirection: 'row', alignItems: 'baseline', gap: 10 },
  code: {
    fontSize: 24,
    lineHeight: 30,
    fontWeight: '700',
    color: ThemeColors.titleColor,
    fontVariant: ['tabular-nums'],
  },
  text: { fontSize: 14, lineHeight: 20, color: ThemeColors.titleColor },
  time: { color: ThemeColors.contentColor },
  accent: { fontSize: 16, fontWeight: '700', fontVariant: ['tabular-nums'] },
  button: { width: 54, height: 54, borderRadius: 27, borderWidth: 1, alignItems: 'center', justifyContent: 'center' },
  filledTitle: { fontSize: 16, lineHeight: 22, fontWeight: '700', color: 'white' },
  ringTitle: { fontSize: 13, lineHeight: 17, fontWeight: '700' },
  none: {
    paddingVertical: 20,
    fontSize: 15,
    lineHeight: 22,
    textAlign: 'center',
    color: ThemeColors.fontGray,
    backgroundColor: 'white',
  },
});
