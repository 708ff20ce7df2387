/*
 * Lets the station correct parties, weight, amount and courier of an order and then bind it to a
 * waybill. Each party is edited on `SendExpressEditPage`, whose callback merges the result into
 * `parties`; nothing reaches the server before the submit button. `saveAndPrint` then takes one of
 * two paths: an electronic waybill is confirmed and printed, a paper one is confirmed with its
 * number and the page closes.
 */
import { pick } from 'es-toolkit/object';
import { useRef, useState } from 'react';
import { Text, View } from 'react-native';
import { useScanText } from '@/app/device/useScanText';
import { isNumberStr, simpleCheckWayBillNo } from '@/app/format/validators';
import { useAsk } from '@/app/hooks/useAsk';
import { useGate } from '@/app/hooks/useGate';
import { useLoad } from '@/app/hooks/useLoad';
import { useSubmit } from '@/app/hooks/useSubmit';
import { useNavigation } from '@/app/navigation/hooks';
import { useClosePage } from '@/app/navigation/useClosePage';
import { useStationId } from '@/app/store/hooks';
import { IconButton } from '@/common/components/inputs/IconButton';
import { useSendOrderPrint } from '@/business/components/printing/useSendOrderPrint';
import {
  comfirmAndPrintOnlineExpressOrderAction,
  comfirmOnlineExpressOrderAction,
  getExpressStationListApi,
  type StationCourier,
} from '@/business/domain/sendOrder/onlineExpressApi';
import { ThemeColors } from '@/common/base/theme';
import { Toast } from '@/common/base/toast';
import { FormPage } from '@/common/components/page/FormPage';
import { PickerPanel, type PickerPanelHandle } from '@/common/components/pickers/PickerPanel';
import { Spacer } from '@/common/components/rows/lines';
import { HelpText } from '@/common/components/rows/SettingGroup';
import { sumYuan } from '../amounts';
import { CreateExpressOrderInfoRowView as Row, RenderOrderInfoInput as Input } from '../entry/cells';
import { ActionButton } from '../parts/buttons';
import { look } from '../parts/look';
import { PartyRow } from '../parts/marks';
import { blocks, partyFieldsOf, type AnyOrder, type BlockTitle, type PartyFields } from './partyFields';

/**
 * Its id 0 is sent as '0', because `??` replaces just a missing id.
 */
const anyCourier = { expressName: '全部', expressId: 0 };

/** Corrects an order and binds it to an electronic or a paper waybill. */
export default function SendExpressModifyPage({
  expressInfo,
  callback,
}: {
  expressInfo: AnyOrder;
  callback?: () => void;
}) {
  const ask = useAsk();
  const stationId = useStationId();
  const { pushTo } = useNavigation();
  const closePage = useClosePage();
  const printOrders = useSendOrderPrint('modify');
  // Until the couriers have arrived the picker offers 全部 alone.
  const { data: couriers = [] } = useLoad(() => getExpressStationListApi({ stationId }));
  // Taken from the order once; the page then works on its own copy and leaves `expressInfo`
  // untouched.
  const [parties, setParties] = useState(() => partyFieldsOf(expressInfo));
  // Kept as text, as the inputs need it: a money of 10 becomes '10', a missing one ''.
  const [amounts, setAmounts] = useState({
    weight: sumYuan(expressInfo.weight),
    money: String(expressInfo.money ?? ''),
  });
  // The order itself serves as the first courier, since it carries `expressId` and `expressName`.
  // If nothing is picked, its own courier is sent back.
  const [courier, setCourier] = useState<StationCourier>(expressInfo);
  const [isPaper, setPaper] = useState(false);
  const [paperNumber, setPaperNumber] = useState('');
  const picker = useRef<PickerPanelHandle>(null);
  // The picker returns a name, which is looked up here again: the first entry of that name wins,
  // and a name not found leaves no courier, sent as ''.
  const choices = [anyCourier, ...couriers];

  const scan = useScanText('', setPaperNumber);

  const edit = (title: BlockTitle) => {
    // The six field names of the chosen party, used both to pass its values on and to accept them
    // back.
    const names = Object.values(blocks[title]);
    // The edit page returns the other party's fields as '', so just this party's names are taken.
    // `sendName` is not among what it returns and therefore keeps its value. Building on `last`
    // keeps edits made since the page was opened.
    const take = (edited: Partial<PartyFields>) => setParties(last => ({ ...last, ...pick(edited, names) }));
    void pushTo({ page: 'SendExpressEditPage', params: { title, ...pick(parties, names), callback: take } });
  };

  const saveAndPrint = useSubmit(async () => {
    const expressNum = paperNumber.trim();
    // An empty paper number passes and is sent as ''; just a number that was entered has to have
    // the right format. Returning here leaves the order as it was.
    if (isPaper && expressNum && !simpleCheckWayBillNo(expressNum)) return Toast.showShortCenter('单号格式不正确');
    // `sendName` is left out because it cannot be changed. `sendPlace` and `sendDeatilPlace` are
    // taken out because the request calls them `sendCity` and `sendDetailPlace`; the remaining
    // names go as they are.
    const { sendName: _, sendPlace, sendDeatilPlace, ...named } = parties;
    const { id } = expressInfo;
    const request = { id, ...named, ...amounts, sendCity: sendPlace, sendDetailPlace: sendDeatilPlace };
    const expressId = String(courier.expressId ?? '');
    // The two actions name the courier differently, `expressId` for paper and `companyId` for
    // electronic. If either request rejects, nothing below runs: no message, no callback, no
    // print.
    if (isPaper) await ask(comfirmOnlineExpressOrderAction, { ...request, expressId, expressNum });
    else await ask(comfirmAndPrintOnlineExpressOrderAction, { ...request, companyId: expressId });
    Toast.showShortCenter('订单修改成功');
    // Called before printing, so the opener learns of the saved changes even if the print then
    // fails.
    callback?.();
    // `needsNumber` is false whatever `expressInfo` says, so `toPrint`, which derives it from a
    // missing `expressNum`, is not used here. This path does not reach `closePage` below.
    if (!isPaper) return printOrders([{ id, needsNumber: false }]);
    closePage();
    return 'done';
  });

  const submit = useGate(saveAndPrint);

  // Text that is not a number is dropped and the field keeps its last value; empty text is let
  // through so that an amount can be deleted.
  const amountRow = (title: string, name: keyof typeof amounts) => (
    <Row title={title} isLast={name === 'money'}>
      <Input
        isAtRight
        keyboardType="decimal-pad"
        accessibilityLabel={title}
        value={amounts[name]}
        onChangeText={text => (!text || isNumberStr(text)) && setAmounts({ ...amounts, [name]: text })}
      />
    </Row>
  );
  // Switching to the electronic waybill hides the paper number but keeps it in state; it shows
  // again on switching back and is not sent meanwhile.
  return (
    <FormPage title="修改并绑定快递单" hasRows submitTitle={isPaper ? '确定' : '确定并打印'} onSubmit={submit}>
      <Row onPress={() => edit('寄件人')}>
        <PartyRow
          party="sender"
          name={parties.sendName}
          phone={parties.sendPhone}
          address={[parties.sendProvince, parties.sendPlace, parties.sendArea]}
        />
      </Row>
      <Row isLast onPress={() => edit('收件人')}>
        <PartyRow
          party="receiver"
          name={parties.receiveName}
          phone={parties.receivePhone}
          address={[parties.receiveProvince, parties.receivePlace]}
        />
      </Row>
      <Spacer />
      <Row title="面单类型">
        <View style={look.fill} />
        <ActionButton isSmall title="电子面单" kind={isPaper ? 'plain' : 'themed'} onPress={() => setPaper(false)} />
        <ActionButton isSmall title="纸质面单" kind={isPaper ? 'themed' : 'plain'} onPress={() => setPaper(true)} />
      </Row>
      <Row title="快递公司" onPress={() => picker.current?.show()}>
        <Text style={[look.label, look.fill, look.atRight]}>{courier.expressName}</Text>
      </Row>
      {isPaper && (
        <Row title="纸质面单">
          <Input
            isAtRight
            autoCapitalize="characters"
            value={paperNumber}
            placeholder="请输入纸质面单运单号"
            onChangeText={setPaperNumber}
          />
          <IconButton name="scan" label="扫码" color={ThemeColors.getThemeColor()} onPress={scan} />
        </Row>
      )}
      {amountRow('实际重量（kg）', 'weight')}
      {amountRow('实际金额（元）', 'money')}
      <HelpText>注：若修改用户下单信息，需获得用户同意。</HelpText>
      <PickerPanel
        ref={picker}
        pickerType="text"
        pickerTitleText="选择快递公司"
        pickerData={choices.map(({ expressName = '' }) => expressName)}
        onConfirm={([name]) => setCourier(choices.find(({ expressName }) => expressName === name) ?? {})}
      />
    </FormPage>
  );
}
