/*
 * Ends a cooperation in two steps. Picking the entry in the sheet asks the server for unsettled
 * bills, and the answer decides both the wording of the confirmation and the request that `end`
 * sends. After that request the page closes.
 */
import { useRef, useState } from 'react';
import { useAsk } from '@/app/hooks/useAsk';
import { useSubmit } from '@/app/hooks/useSubmit';
import { useClosePage } from '@/app/navigation/useClosePage';
import { useStationId } from '@/app/store/hooks';
import * as api from '@/business/domain/company/cooperationApi';
import { Toast } from '@/common/base/toast';
import { ActionSheetView, type ActionSheetHandle } from '@/common/components/dialogs/ActionSheetView';
import { Confirmation } from '@/common/components/dialogs/Confirmation';
import { IconButton } from '@/common/components/inputs/IconButton';
import { branchState, type Cooperation } from './terms';

const options = [
  { key: 'end', name: '取消合作' },
  { key: 'cancel', name: '取消' },
];

/** The bar's menu that ends a cooperation, after a look at the courier's open bills. */
export function CancelMenu({ cooperation: { id = '', expId = '' } }: { cooperation: Cooperation }) {
  const stationId = useStationId();
  const ask = useAsk();
  const close = useClosePage();
  const sheet = useRef<ActionSheetHandle>(null);
  // `hasBills` outlives the closing of the dialog, because `onClose` changes `isOpen` alone. The
  // text doesn't switch while the dialog goes, and `end` still finds which request to send.
  const [question, setQuestion] = useState({ isOpen: false, hasBills: false });

  const checkBills = useSubmit(async () => {
    // The code `e` and the data `d` are read from the reply itself below, hence the raw form.
    const _options = { shouldHandleError: false, withRaw: true } as const;
    const reply = await api.getUnsettledParcelAccountApi({ stationId, expId, _options });
    // With another code, or no reply, no question opens and nothing can be ended. A `d` that is no
    // list, or an empty one, counts as no open bills.
    if (reply?.e === '200') setQuestion({ isOpen: true, hasBills: Array.isArray(reply.d) && reply.d.length > 0 });
  });
  const end = useSubmit(async () => {
    // With open bills the confirming request is sent, in line with the warning that they count as
    // paid offline. Without them a plain change of state does. If either throws, the toast and the
    // closing are skipped.
    if (question.hasBills) await ask(api.confirmCancelCooperationAction, { id });
    else await ask(api.changeExpBranStateAction, { id, branchState: branchState.disCooperated });
    Toast.show('已取消~');
    close();
    return 'done';
  });
  return (
    <>
      <IconButton name="dots" label="更多" onPress={() => sheet.current?.show()} />
      <ActionSheetView ref={sheet} options={options} onPress={key => key === 'end' && checkBills()} />
      <Confirmation
        visible={question.isOpen}
        text={
          question.hasBills
            ? '该快递员有未结算账单，若继续取消合作，则视为相应账单已线下收款。确定取消合作?'
            : '取消合作后，入库包裹不再生成账单，且关闭快递员App入库权限'
        }
        onClose={() => setQuestion({ ...question, isOpen: false })}
        onConfirm={end}
      />
    </>
  );
}
