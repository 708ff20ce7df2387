/*
 * Draws one team member as a card: account name and state, then real name and for one type an end
 * date, then the buttons. The state's wording and the status changes on offer are worked out in
 * `members` from the same record, so the card keeps no state of its own. Editing and renewing push
 * their pages from here, while a status change is merely reported through `onChange`, which leaves
 * asking and sending to the parent.
 */
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { dateFormatFunc } from '@/app/format/dates';
import { useNavigation } from '@/app/navigation/hooks';
import { ThemeColors } from '@/common/base/theme';
import type { SubUser } from '@/business/domain/types/funds';
import { changesOf, stateOf, type StatusChange } from './members';

/**
 * Touches count up to 5 beyond the edge, which makes the 34-high button 44 high for a finger.
 * Neighbours are 10 apart, so their widened areas meet without overlapping.
 */
const CardButton = ({ title, onPress }: { title: string; onPress: () => void }) => (
  <TouchableOpacity style={styles.button} hitSlop={5} onPress={onPress} accessibilityRole="button">
    <Text style={styles.buttonTitle}>{title}</Text>
  </TouchableOpacity>
);

/**
 * Compares `type` as text, so 2 and "2" count alike. Type 1 gets no renewal button, type 2 shows
 * its end date, and another type would get the button without the date.
 */
export function MemberCard({ member, onChange }: { member: SubUser; onChange: (change: StatusChange) => void }) {
  const { pushTo } = useNavigation();
  const { id, subName, subRealName, type, expireTime } = member;
  const { text, color } = stateOf(member);
  // The present end goes along as `time`, so that the renewed period starts there and not today.
  const renew = () => pushTo({ page: 'PaySubUserPage', params: { user: subName, subUserId: id, time: expireTime } });
  return (
    <View style={styles.card} testID="member">
      <View style={styles.line}>
        <Text style={styles.name}>{subName}</Text>
        <Text style={[styles.state, { color }]}>{text}</Text>
      </View>
      <View style={styles.line}>
        <Text style={[styles.detail, styles.shrinks]}>姓名：{subRealName || '未设置'}</Text>
        {String(type) === '2' && <Text style={styles.detail}>{dateFormatFunc(expireTime, 'YYYY-MM-DD')}到期</Text>}
      </View>
      <View style={styles.buttons}>
        <CardButton title="修改" onPress={() => pushTo({ page: 'ModifySubUserPage', params: { subUser: member } })} />
        {String(type) !== '1' && <CardButton title="续费" onPress={renew} />}
        {changesOf(member).map(change => (
          <CardButton key={change.status} title={change.title} onPress={() => onChange(change)} />
        ))}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  card: { marginBottom: 10, padding: 10, gap: 3, backgroundColor: 'white' },
  line: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: 10 },
  name: { fontSize: 16, lineHeight: 24, fontWeight: '700', color: ThemeColors.titleColor },
  state: { fontSize: 14, lineHeight: 20, fontWeight: '700' },
  detail: { fontSize: 14, lineHeight: 20, color: ThemeColors.contentColor },
  shrinks: { flex: 1 },
  buttons: { flexDirection: 'row', justifyContent: 'flex-end', gap: 10, marginTop: 5 },
  button: {
    height: 34,
    paddingHorizontal: 20,
    justifyContent: 'center',
    borderRadius: 4,
    backgroundColor: ThemeColors.inputBgColor,
  },
  buttonTitle: { fontSize: 14, lineHeight: 20, color: ThemeColors.titleColor },
});
