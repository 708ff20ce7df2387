/*
 * Lets a contact's pick-up way, notice way, customer type and agreement be chosen by chips. The
 * pick-up way isn't stored by itself: it follows from form.sendType, where '4' belongs to 派送 and
 * the rest to 自提, and it decides which notice chips are offered. Choices go up through change,
 * except the customer type, which goes through setStatus. No state is kept here, so the chips
 * follow the form.
 */
import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { StateColors, ThemeColors } from '@/common/base/theme';
import { recipientStatus } from '@/business/domain/codes';
import { Chip } from './Chip';
import type { ContactForm } from './contactForm';
import { StatusMark } from './ContactRow';

/**
 * The keys of noticeWays are the sendType codes. The first code is taken when a way is picked, and
 * it has to be among that way's own codes, or none of its notice chips would show as chosen.
 */
const pickUpWays = [
  { title: '自提', noticeWays: { 1: '微信/短信', 2: '短信通知', 3: '自主联系' }, first: '1' },
  { title: '派送', noticeWays: { 4: '不通知' }, first: '4' },
] as const;

const statuses = [
  { title: '普通', status: recipientStatus.normal },
  { title: '标红', status: recipientStatus.red },
  { title: '拉黑', status: recipientStatus.black },
];

interface ContactChoicesProps {
  form: ContactForm;
  change: (fields: Partial<ContactForm>) => void;
  setStatus: (status: number) => void;
}

/** How a contact gets parcels and notices, and what kind of customer it is. */
export function ContactChoices({ form, change, setStatus }: ContactChoicesProps) {
  // sendType is compared as a text, so a number 4 wouldn't count as 派送.
  const pickUpWay = form.sendType === '4' ? pickUpWays[1] : pickUpWays[0];
  // Both sides are made texts, so it doesn't matter whether the form holds the status as a number
  // or as digits.
  const hasStatus = (status: number) => String(form.status) === String(status);
  // Pressing a pick-up way writes its first code even if that way is chosen already: with sendType
  // '3', 自提 sets '1'. Object.entries gives the codes as texts, which is what form.sendType is
  // compared with.
  return (
    <View style={styles.block}>
      <Choices title="提货方式">
        {pickUpWays.map(way => (
          <Chip
            key={way.title}
            title={way.title}
            isChosen={way === pickUpWay}
            onPress={() => change({ sendType: way.first })}
          />
        ))}
      </Choices>
      <Choices title="通知方式">
        {Object.entries(pickUpWay.noticeWays).map(([sendType, title]) => (
          <Chip
            key={sendType}
            title={title}
            isChosen={sendType === form.sendType}
            onPress={() => change({ sendType })}
          />
        ))}
      </Choices>
      <Choices title="客户类型">
        {statuses.map(({ title, status }) => (
          <Chip
            key={status}
            title={title}
            mark={<StatusMark status={status} />}
            isChosen={hasStatus(status)}
            onPress={() => setStatus(status)}
          />
        ))}
      </Choices>
      {hasStatus(recipientStatus.black) && <Text style={styles.warning}>*拉黑客户的包裹不允许入库</Text>}
      <Choices title="是否设为协议客户">
        <Chip title="是" isChosen={form.isDeal} onPress={() => change({ isDeal: true })} />
        <Chip title="否" isChosen={!form.isDeal} onPress={() => change({ isDeal: false })} />
      </Choices>
    </View>
  );
}

function Choices({ title, children }: { title: string; children: ReactNode }) {
  return (
    <View style={styles.row}>
      <Text style={styles.title}>{title}</Text>
      <View style={styles.chips}>{children}</View>
    </View>
  );
}

/**
 * The title's line height equals the height of a chip, 34, so it lines up with the first row of
 * chips. The warning's left margin equals the title's least width, which puts it under the chips.
 */
const styles = StyleSheet.create({
  block: { marginTop: 10, paddingHorizontal: 10, paddingVertical: 5, backgroundColor: 'white' },
  row: { paddingVertical: 8, flexDirection: 'row' },
  title: { minWidth: 75, paddingRight: 10, fontSize: 15, lineHeight: 34, color: ThemeColors.titleColor },
  chips: { flex: 1, flexDirection: 'row', flexWrap: 'wrap', gap: 5 },
  warning: { marginLeft: 75, fontSize: 13, lineHeight: 18, color: StateColors.failure.text },
});
