/*
 * Lays out the form for moving a parcel and ties its fields to the ParcelMove that useParcelMove
 * holds. Typing goes through move.change, and leaving the waybill or phone field starts the lookup
 * for it. The form values live in that object, not in the component, so an answer that arrives
 * later shows up in the fields by itself. The page keeps just the open state of the shelf picker.
 */
import { useState } from 'react';
import { useScanText } from '@/app/device/useScanText';
import { checkSimpleMobilePhone } from '@/app/format/phones';
import { simpleCheckWayBillNo } from '@/app/format/validators';
import { useSubmit } from '@/app/hooks/useSubmit';
import { useNavigation } from '@/app/navigation/hooks';
import { useAppSelector } from '@/app/store/hooks';
import { useSpeech } from '@/app/voice/useSpeech';
import { VoiceDialog } from '@/common/components/dialogs/VoiceDialog';
import { ScrollPage } from '@/common/components/page/Page';
import { AccessoryView } from '@/business/components/inboundForm/AccessoryView';
import { NameField, NumberField, WaybillField } from '@/business/components/inboundForm/fields';
import { NoticeMarks } from '@/business/components/inboundForm/NoticeMarks';
import { contactOnForm } from '@/business/components/inboundForm/noticeWays';
import { PanelRow } from '@/business/components/inboundForm/PanelRow';
import { PhoneField } from '@/business/components/inboundForm/PhoneField';
import { CompanyRow, FormButtons, FormRows } from '@/business/components/inboundForm/plainForm';
import { PrefixCell } from '@/business/components/inboundForm/PrefixCell';
import { useShelves } from '@/business/components/shelf/useShelves';
import type { Contact } from '@/business/domain/contactBook/contactBook';
import { isSameId } from '@/business/domain/types/ids';
import { useParcelMove } from './useParcelMove';

/** Fetches a parcel by its waybill and gives it another place. */
export default function MoveDataBasePage() {
  // move stays the same object across renders, while state is the snapshot for this render. A
  // callback that runs later has to read move.state to see the present values.
  const { move, state } = useParcelMove();
  // All but the notice flags are taken out by name, so ways holds what NoticeMarks needs. A field
  // added to the state would end up in ways too, unless it's named here.
  const { mailNo, phone, name, autoNumber, selectCompany, selectPickerValue, oldUser, ...ways } = state;
  const { pushTo } = useNavigation();
  const companies = useAppSelector(({ express }) => express.expressCompanyList);
  const shelfInfoList = useShelves();
  const [pickerNumberModal, setPickerNumberModal] = useState(false);
  // A scan gives a whole waybill, so enterWaybill sets the field and fetches at once, without
  // waiting for the field to lose focus.
  const scan = useScanText('MoveDataBasePage', move.enterWaybill);
  const save = useSubmit(move.save);
  const speech = useSpeech();

  // Builds the press handler of a voice button: fits decides whether the heard text can be used,
  // and take puts it into the form. A spoken waybill is fetched at once, a spoken phone number is
  // just filled in.
  const listenFor = (fits: (text: string) => boolean, take: (text: string) => unknown) => () =>
    void speech.start(text => {
      // Text that doesn't fit leaves the listening on, so the operator can say it again.
      if (!fits(text)) return;
      speech.stop();
      take(text);
    });
  // The chosen company is recorded as an entry for the waybill in the field, so fetching the same
  // waybill again doesn't overwrite it.
  const selectCompanyPress = () =>
    void pushTo({
      page: 'ExpressCompanyPage',
      params: { selectCallBack: company => move.change({ selectCompany: company }) },
    });
  // phone is the number at the time the contact page was opened, move.state.phone the one when the
  // callback runs. If they differ, the contact is dropped, since it would overwrite the recipient
  // of another parcel.
  const openContact = () =>
    void pushTo({
      page: 'CustomerDetailPage',
      params: {
        modifyInfo: contactOnForm(oldUser, phone, name),
        // The next parcel may have come meanwhile.
        callback: (contact?: Partial<Contact>) => contact && phone === move.state.phone && move.takeContact(contact),
      },
    });

  return (
    <ScrollPage title="移库" footer={<VoiceDialog {...speech.dialog} />}>
      <FormRows>
        <CompanyRow
          companyName={selectCompany.companyName}
          acPinyin={companies.find(({ companyId }) => isSameId(companyId, selectCompany.companyId))?.acPinyin}
          onPress={selectCompanyPress}
        />
        <PanelRow>
          <WaybillField
            mailNo={mailNo}
            isClearable
            onChangeText={text => move.change({ mailNo: text })}
            onBlur={() => void move.searchInfoByMail()}
          />
          <AccessoryView onScanPress={scan} onVolPress={listenFor(simpleCheckWayBillNo, move.enterWaybill)} />
        </PanelRow>
        <PanelRow>
          <PhoneField
            phone={phone}
            placeholder="手机号"
            onChangeText={text => move.change({ phone: text })}
            onBlur={() => void move.checkPhoneUser()}
          />
          <AccessoryView onVolPress={listenFor(checkSimpleMobilePhone, text => move.change({ phone: text }))} />
        </PanelRow>
        <PanelRow>
          <NameField name={name} onChangeText={text => move.change({ name: text })} />
          <NoticeMarks {...ways} onPress={openContact} />
        </PanelRow>
        <PanelRow isLast>
          <PrefixCell
            selectPickerValue={selectPickerValue}
            shelfInfoList={shelfInfoList}
            selectPicker={move.selectPicker}
            pickerNumberModal={pickerNumberModal}
            setPickerNumberModal={setPickerNumberModal}
          />
          <NumberField
            value={autoNumber}
            placeholder="输入编号"
            onChangeText={text => move.change({ autoNumber: text })}
          />
        </PanelRow>
      </FormRows>
      <FormButtons submitTitle="提交" onReset={move.resetData} onSubmit={save} />
    </ScrollPage>
  );
}
