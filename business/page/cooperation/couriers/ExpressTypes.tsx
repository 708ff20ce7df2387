/*
 * Shows the brands of a courier and, when he has asked for more, lets the station agree or refuse.
 * Either button opens a confirmation and notes the intended answer; `answer` sends it and then
 * loads the request afresh, which makes the section go once nothing is asked for any more.
 */
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { useAsk } from '@/app/hooks/useAsk';
import { useLoad } from '@/app/hooks/useLoad';
import { useSubmit } from '@/app/hooks/useSubmit';
import { useStationId } from '@/app/store/hooks';
import { agreeApplyAction, queryApplyInfoAction, refuseApplyAction } from '@/business/domain/company/cooperationApi';
import { Confirmation } from '@/common/components/dialogs/Confirmation';
import { HorizontalLine } from '@/common/components/rows/lines';
import { look } from '../look';
import { Action } from './CooperationRow';
import type { Cooperation } from './terms';

/** The brands that a courier works for, and the station's answer to those that he asks to add. */
export function ExpressTypes({ cooperation: { expId = '', companyNames = '' } }: { cooperation: Cooperation }) {
  // Serves as the body of all three requests: the query, the agreement and the refusal.
  const courier = { stationId: useStationId(), expId };
  const ask = useAsk();
  // Kept as state because the cooperation handed in isn't read again after an agreement.
  const [shown, setShown] = useState(companyNames);
  // Closing changes `isOpen` alone, so `agrees` still tells `answer` which button was pressed.
  const [question, setQuestion] = useState({ isOpen: false, agrees: false });
  const request = useLoad(() => ask(queryApplyInfoAction, courier), { onEachAppear: true });
  // Missing or empty hides the section with both buttons.
  const wanted = request.data?.companyNames;

  const answer = useSubmit(async () => {
    await ask(question.agrees ? agreeApplyAction : refuseApplyAction, courier);
    // Puts the new brands in front: with "B" shown and "A" wanted, the line becomes "A,B". A
    // refusal leaves it as it is. If the request above throws, neither this nor the clearing below
    // happens, and the question can be answered again.
    if (question.agrees) setShown(`${wanted},${shown}`);
    request.setData(() => undefined); // or it could be agreed to again while the reply is missing
    await request.reload();
  });
  return (
    <View style={look.card}>
      <View style={[look.spread, styles.types]}>
        <Text style={look.label}>快递类型</Text>
        <Text style={[look.value, styles.names]}>{shown}</Text>
      </View>
      {wanted ? (
        <View style={look.padded}>
          <HorizontalLine top={0} left={10} right={10} />
          <View style={look.spread}>
            <Text style={[look.label, look.fill]}>申请增加</Text>
            <Action title="拒绝" onPress={() => setQuestion({ isOpen: true, agrees: false })} />
            <Action title="同意" isMain onPress={() => setQuestion({ isOpen: true, agrees: true })} />
          </View>
          <Text style={look.value}>{wanted}</Text>
        </View>
      ) : null}
      <Confirmation
        visible={question.isOpen}
        text={question.agrees ? '同意合作后立即生效' : '确定拒绝该快递员增加快递类型申请？'}
        onClose={() => setQuestion({ ...question, isOpen: false })}
        onConfirm={answer}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  types: { minHeight: 49, padding: 10 },
  names: { flex: 1, paddingRight: 5, textAlign: 'right' },
});
