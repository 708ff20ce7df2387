/*
 * Sets whether the receiver and the sender get an SMS after a print, and leads to the choice of
 * wording for each. The switches live on the server and are read again on each appearance, while
 * the wordings come from useWording.
 */
import { passOnFault } from '@/app/hooks/failures';
import { useLoad } from '@/app/hooks/useLoad';
import { useNavigation } from '@/app/navigation/hooks';
import { modifyPrintSettingActionName, queryPrintSettingActionName } from '@/business/domain/sendOrder/sendApi';
import { ScrollPage } from '@/common/components/page/Page';
import { HelpText, SettingGroup } from '@/common/components/rows/SettingGroup';
import type { Party } from '../entry/parties';
import { useSendService } from '../useSendService';
import { switchCode } from './ServerSetting';
import { useWording } from './wordings';

/**
 * Each name is a field both of the reply and of the request; as const keeps the names exact so
 * that change accepts no others.
 */
const switches = [
  { party: 'receiver', name: 'printedNoticeSmsReceiver', title: '订单打印后自动短信通知收件人' },
  { party: 'sender', name: 'printedNoticeSmsSender', title: '订单打印后自动短信通知发件人' },
] as const;

/**
 * What is left after party is the switch row as it stands; party picks the wording shown beneath
 * it.
 */
function SmsGroup({
  party,
  ...row
}: {
  party: Party;
  title: string;
  isOn: boolean;
  onChange: (isOn: boolean) => void;
}) {
  const { pushTo } = useNavigation();
  const { texts, chosen } = useWording(party);
  const openWordings = () => void pushTo({ page: 'NotifyContentPage', params: { type: party } });
  return <SettingGroup rows={[row, { title: '通知内容：', subTitle: texts[chosen], onPress: openWordings }]} />;
}

/** Who gets an SMS when a waybill has been printed. */
export default function PrintSurfaceSmsNotifyPage() {
  const send = useSendService();
  const { data, setData } = useLoad(() => send(queryPrintSettingActionName), { onEachAppear: true });
  // The switch moves before the server has answered. Just the changed field is sent, so the other
  // party's switch is not touched.
  const change = (name: (typeof switches)[number]['name'], isOn: boolean) => {
    const changed = { [name]: switchCode(isOn) };
    setData(last => ({ ...last, ...changed }));
    send(modifyPrintSettingActionName, changed).catch(passOnFault);
  };
  return (
    <ScrollPage title="打印设置">
      {switches.map(({ name, ...group }) => (
        <SmsGroup key={name} {...group} isOn={data?.[name] === '1'} onChange={isOn => change(name, isOn)} />
      ))}
      <HelpText>{'温馨提示:\n1、自动短信通知功能开启后，触发条件时（例：打印后），会自动发送一条通知短信。'}</HelpText>
    </ScrollPage>
  );
}
