/*
 * Edits one price of a courier, in yuan, and gives the result back through the 'editPrice' event.
 * For a running cooperation the price is saved first; for an application it goes straight back,
 * and the detail page sends it later. `submit` checks the text, saves if needed and then calls
 * `handBack`, which emits the event before it closes the page.
 */
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { fenOf } from '@/app/format/money';
import { notingNoReply } from '@/app/hooks/failures';
import { useAsk } from '@/app/hooks/useAsk';
import { useSubmit } from '@/app/hooks/useSubmit';
import { useClosePage } from '@/app/navigation/useClosePage';
import { useAppSelector } from '@/app/store/hooks';
import { updateExpressBranchComDzAction } from '@/business/domain/company/cooperationApi';
import type { Id } from '@/business/domain/types/ids';
import { AppAlert, Toast } from '@/common/base/toast';
import { ClearableInput } from '@/common/components/inputs/ClearableInput';
import { FormPage } from '@/common/components/page/FormPage';
import { emitDeviceEvent } from '@/native/events';
import { look } from '../look';
import { priceProblem, type PriceType } from './terms';

interface Params {
  id: Id;
  /** The latest one in yuan, as the subsidy is. */
  price: number;
  subsidySinglePrice: number;
  /**
   * Also the name of the request field that carries the new price.
   */
  type: PriceType;
  /** An application: the price is only handed back, and saved with the acceptance. */
  isChangeCheckPending: boolean;
}

/** Prices whose save got no reply. They may hold, also when the page is opened again. */
const unanswered = new Set<string>();

const tell = (message: string, onPress?: () => void) => AppAlert.alert('', message, [{ text: '知道了', onPress }]);

/**
 * The keys are the problems that `priceProblem` can name, so a new problem there needs an entry
 * here.
 */
const complaints = {
  noNumber: () => Toast.show('请输入有效的数字~'),
  unchanged: () => Toast.showShortBottom('包裹更改价格和原价格不能相同~'),
  tooLow: () => tell('包裹定价至少高于包裹补贴0.10元'),
};

/** One of a courier's two prices. */
export default function ExpressCooperationEditPricePage(params: Params) {
  const { id, type, price, subsidySinglePrice, isChangeCheckPending } = params;
  const isUnderAgreement = useAppSelector(({ user }) => Number(user.userInfo.agreementProtocol) === 1);
  const [text, setText] = useState(String(price));
  const ask = useAsk();
  const close = useClosePage();

  // The price leaves as typed, a text in yuan; the receiver turns it into fen.
  const handBack = () => {
    emitDeviceEvent('editPrice', { type, price: text });
    close();
  };
  const submit = useSubmit(async () => {
    // The type belongs to the key because a courier has two prices, and a missing reply for one
    // says nothing about the other.
    const key = `${id} ${type}`;
    // The old price is passed for comparison just when it is known to hold. For an application it
    // isn't saved yet, and after a missing reply the server may have either price, so sending the
    // same number again must stay possible.
    const saved = isChangeCheckPending || unanswered.has(key) ? undefined : price;
    const problem = priceProblem(text, { saved, subsidySinglePrice, isUnderAgreement });
    if (problem) return complaints[problem]();
    if (!isChangeCheckPending) {
      // The price goes out in fen: 1.5 yuan is sent as 150.
      const saving = ask(updateExpressBranchComDzAction, { id, [type]: fenOf(text) });
      await notingNoReply(saving, () => unanswered.add(key));
      // From here the save counts as answered, and a later edit is compared with the page's price
      // again.
      unanswered.delete(key);
    }
    // Under an agreement the agent has to approve first, so the page waits until the notice is
    // pressed away. Otherwise it closes at once.
    if (!isChangeCheckPending && isUnderAgreement) tell('已提交！代理商审核通过后次日生效', handBack);
    else handBack();
    return 'done';
  });
  return (
    <FormPage title="定价" hasRows submitTitle="确定" onSubmit={submit}>
      <View style={styles.row}>
        <ClearableInput
          style={styles.field}
          inputStyle={styles.text}
          inputProps={{
            accessibilityLabel: '定价',
            keyboardType: 'numeric',
            clearButtonMode: 'while-editing',
            value: text,
            onChangeText: setText,
          }}
        />
        <Text style={look.label}>元/件</Text>
      </View>
    </FormPage>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', paddingHorizontal: 15, backgroundColor: 'white' },
  field: { flex: 1, height: 56 },
  text: { fontSize: 22 },
});
