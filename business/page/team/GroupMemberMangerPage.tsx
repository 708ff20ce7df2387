/*
 * Shows the team's members with the quota of free accounts and lets the user add members or change
 * their status. `loadTeam` fetches both parts as one result, which is loaded again after a status
 * change and whenever "refreshSubUserList" is heard, as after an attempt to add an account.
 * Questions from the cards and from the add button share one dialog, filled by `askFirst`.
 */
import { mapValues } from 'es-toolkit/object';
import { useState } from 'react';
import { StyleSheet, Text } from 'react-native';
import { useAsk } from '@/app/hooks/useAsk';
import { useLoad } from '@/app/hooks/useLoad';
import { useSubmit } from '@/app/hooks/useSubmit';
import { useNavigation } from '@/app/navigation/hooks';
import { useDeviceEvent } from '@/app/navigation/usePageEvent';
import { useStationId } from '@/app/store/hooks';
import { ThemeColors } from '@/common/base/theme';
import { Confirmation } from '@/common/components/dialogs/Confirmation';
import { EmptyRecords } from '@/common/components/lists/RecordList';
import { FooterButton } from '@/common/components/page/FooterButton';
import { ScrollPage } from '@/common/components/page/Page';
import {
  getFreeSubUserCountApi,
  getSubUserListApi,
  updateSubUserAction,
  type SubUserStatus,
} from '@/business/domain/account/teamApi';
import type { Id } from '@/business/domain/types/ids';
import { MemberCard } from './MemberCard';
import { quotaText } from './members';

/**
 * Serves twice: as the quota until the first load is done, and as the list of names that
 * `loadTeam` reads from the reply.
 */
const noQuota = { freeSubUserCount: 0, useFreeSubUserCount: 0 };

async function loadTeam(userId: Id) {
  // Drops `subPwd` here, so that passwords reach neither the page's state nor the cards.
  const members = (await getSubUserListApi({ userId })).map(({ subPwd: _, ...member }) => member);
  // Both requests must succeed: if either fails, the whole load does, and no members appear
  // without their quota.
  const counts = await getFreeSubUserCountApi({ userId });
  // Makes numbers of the counts, whatever form they come in: "3" becomes 3, while a missing count
  // or a text that is no number becomes 0. The comparison in `add` relies on that.
  return { members, quota: mapValues(noQuota, (_, name) => Number(counts?.[name]) || 0) };
}

/**
 * What the dialog is to show and do; without a `confirmText` the dialog's own default applies.
 */
interface Asked {
  text: string;
  confirmText?: string;
  onConfirm: () => void;
}

/** The members of the station's team. */
export default function GroupMemberMangerPage() {
  const userId = useStationId();
  const ask = useAsk();
  const { pushTo } = useNavigation();
  const { data, hasFailed, reload } = useLoad(() => loadTeam(userId));
  const { members = [], quota = noQuota } = data ?? {};
  const [question, setQuestion] = useState<Asked>();
  // Kept apart from `question`, so that closing hides the dialog without emptying its text.
  const [isAsking, setIsAsking] = useState(false);
  useDeviceEvent('refreshSubUserList', () => void reload());

  const askFirst = (asked: Asked) => {
    setQuestion(asked);
    setIsAsking(true);
  };
  const changeStatus = useSubmit(async (id: Id, status: SubUserStatus) => {
    // Reloads after a failure as well, so the cards show the status the server holds. The reload
    // isn't awaited: the submit ends with the request.
    await ask(updateSubUserAction, { userId, id, status }).finally(() => void reload());
  });
  const add = () => {
    const { freeSubUserCount, useFreeSubUserCount } = quota;
    // With 2 free accounts and 1 in use the form opens at once; with 2 in use the user is first
    // told that another one costs money.
    if (useFreeSubUserCount < freeSubUserCount) return void pushTo({ page: 'AddSubUserPage' });
    askFirst({
      text: '您没有剩余免费账号名额了，继续开通账号需付费哦~',
      confirmText: '继续开通',
      // Only this path hands over the count, which is how the form can tell that a payment may
      // follow.
      onConfirm: () => pushTo({ page: 'AddSubUserPage', params: { freeSubUserCount } }),
    });
  };

  return (
    <ScrollPage
      title="团队成员管理"
      footer={
        <>
          <FooterButton title="新增" onPress={add} />
          <Confirmation needsAnswer visible={isAsking} {...question} onClose={() => setIsAsking(false)} />
        </>
      }
    >
      <Text style={styles.quota}>{quotaText(quota)}</Text>
      {members.map(member => (
        <MemberCard
          key={member.id}
          member={member}
          onChange={({ question: text, status }) =>
            askFirst({ text, onConfirm: () => changeStatus(member.id, status) })
          }
        />
      ))}
      {!members.length && <EmptyRecords records={{ hasFailed, reply: data }} onRetry={reload} />}
    </ScrollPage>
  );
}

const styles = StyleSheet.create({
  quota: { padding: 10, fontSize: 13, lineHeight: 18, color: ThemeColors.contentColor },
});
