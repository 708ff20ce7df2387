/*
 * Builds the rows in which a parcel is entered, from the waybill down to the pick-up code. Each
 * row selects the pieces of engine state that it shows and sends input straight back to `form`,
 * `companies` or `voiceInput`, so the rows need nothing from each other. Some are exported for use
 * outside the whole form. The name row also reads the station's settings, to tell which notices
 * the recipient will get.
 */
import { useRef } from 'react';
import { StyleSheet, Text, TouchableOpacity } from 'react-native';
import { useAppSelector } from '@/app/store/hooks';
import { ThemeColors } from '@/common/base/theme';
import { CourierBadge } from '@/common/components/media/CourierBadge';
import { Icon } from '@/common/components/media/Icon';
import { KeyValueActionSheet } from '@/common/components/dialogs/KeyValueActionSheet';
import type { OptionSheetHandle } from '@/common/components/dialogs/OptionSheet';
import { AccessoryView } from '@/business/components/inboundForm/AccessoryView';
import { NameField, WaybillField } from '@/business/components/inboundForm/fields';
import { NoticeMarks } from '@/business/components/inboundForm/NoticeMarks';
import { PanelRow } from '@/business/components/inboundForm/PanelRow';
import { PhoneField } from '@/business/components/inboundForm/PhoneField';
import { RedListMark } from '@/business/components/parcel/RedListMark';
import { deliveryType, voiceNoticeRange } from '@/business/domain/codes';
import { getBrandLogo } from '@/business/domain/companyLogo';
import { CodeRow, PrinterCell } from './CodeRow';
import type { InboundEngine } from './engine/InboundEngine';
import { courierRowHeight } from './panelHeight';
import { useInboundState } from './useInboundState';

interface FormProps {
  engine: InboundEngine;
}

/** The parcel at hand: company and waybill, courier, phone, name, pick-up code. */
export const ParcelForm = ({ engine, hasName = engine.isSingle }: FormProps & { hasName?: boolean }) => (
  <>
    <WaybillRow engine={engine} />
    <CourierRow engine={engine} />
    <PhoneRow engine={engine} />
    {hasName && <NameRow engine={engine} />}
    <CodeRow engine={engine}>
      <PrinterCell engine={engine} />
    </CodeRow>
  </>
);

/**
 * Typing and leaving the field are separate calls, so the engine can tell a number that is still
 * being typed from one that is done. Until a company is known, its place shows a caption that asks
 * for one.
 */
function WaybillRow({ engine }: FormProps) {
  const { selectCompany, barcode } = useInboundState(engine, 'selectCompany', 'barcode');
  return (
    <PanelRow>
      <TouchableOpacity
        style={styles.company}
        onPress={engine.companies.openPicker}
        accessibilityRole="button"
        accessibilityLabel="选择快递"
      >
        <CourierBadge company={getBrandLogo(selectCompany.acPinyin)} />
        <Text numberOfLines={2} style={styles.companyName}>
          {selectCompany.companyName || '快递类型'}
        </Text>
        <Icon name="triangle-down" size={20} color={ThemeColors.darkAssistColor} />
      </TouchableOpacity>
      <WaybillField mailNo={barcode} onChangeText={engine.form.typeWaybill} onBlur={engine.form.leaveWaybill} />
      <AccessoryView
        voiceLabel="语音输入运单号"
        onVolPress={() => void engine.voiceInput.startSpeechRecognition('barcode')}
      />
    </PanelRow>
  );
}

/**
 * Works like the waybill row, but the speech target is "phone", which tells the engine where the
 * spoken text belongs.
 */
export function PhoneRow({ engine }: FormProps) {
  // `userStatus` is compared as a string here: "-1" puts the phone in the theme colour, any other
  // value leaves it in the title colour.
  const { inputPhone, userStatus } = useInboundState(engine, 'inputPhone', 'userStatus');
  return (
    <PanelRow>
      <PhoneField
        phone={inputPhone}
        color={userStatus === '-1' ? ThemeColors.getThemeColor() : ThemeColors.titleColor}
        onChangeText={engine.form.typePhone}
        onBlur={engine.form.leavePhone}
      />
      <AccessoryView
        voiceLabel="语音输入手机号"
        onVolPress={() => void engine.voiceInput.startSpeechRecognition('phone')}
      />
    </PanelRow>
  );
}

/**
 * The default height depends on whether the engine takes single parcels. It comes from
 * `panelHeight` and is no number of this row, so a change of height belongs there; a caller with
 * another layout passes its own.
 */
export function CourierRow({ engine, height = courierRowHeight(engine.isSingle) }: FormProps & { height?: number }) {
  const { cooperationCourierList, selectCourier } = useInboundState(engine, 'cooperationCourierList', 'selectCourier');
  // Filled through the sheet's `getRef` prop. The sheet is opened by a call on this handle, not by
  // a `visible` flag.
  const sheet = useRef<OptionSheetHandle>(null);
  const { companies } = engine;
  // Without cooperating couriers the row takes no room at all. This return has to stay below the
  // hooks, as React needs the same hooks at each render while the list may fill later.
  if (!cooperationCourierList.length) return null;
  return (
    <PanelRow height={height}>
      <TouchableOpacity
        style={styles.courier}
        onPress={() => {
          // Tells the engine before the sheet appears. The sheet then reports back through
          // `pickCourier` or `closeCouriers`, so whatever is begun here has to be ended in both of
          // them.
          companies.openCouriers();
          sheet.current?.show();
        }}
        accessibilityRole="button"
        accessibilityLabel="选择快递员"
      >
        <Text style={styles.caption}>快递员</Text>
        <Text numberOfLines={1} style={styles.courierName}>
          {selectCourier.expName}
        </Text>
        <Icon name="triangle-down" size={20} color={ThemeColors.darkAssistColor} style={styles.atEnd} />
      </TouchableOpacity>
      <KeyValueActionSheet
        getRef={sheet}
        items={cooperationCourierList.map(({ expId, expName }) => ({ key: expId, value: expName }))}
        onPress={expId => void companies.pickCourier(expId)}
        onCancel={companies.closeCouriers}
      />
    </PanelRow>
  );
}

/**
 * The marks beside the name depend on `userStatus`: "2" gives the red-list mark, "new" the badge
 * for a new user, anything else neither. The two can't appear together.
 */
export function NameRow({ engine }: FormProps) {
  // `ways` is what remains after the name and the status, and goes whole to `NoticeMarks`. A
  // further key selected here would land there as a prop unless it is taken out by name.
  const { inputName, userStatus, ...ways } = useInboundState(
    engine,
    'inputName',
    'userStatus',
    'showSms',
    'showWechat',
    'showSelf',
  );
  // Turned into a string, so that 1 and "1" compare alike and a missing setting becomes an empty
  // string instead of "undefined".
  const range = useAppSelector(({ setting }) => String(setting.noticeSetData.openIntelligentVoice ?? ''));
  const isCollected = useAppSelector(({ setting }) => setting.rkSettingData.deliveryType === deliveryType.close);
  // With the range set to all, each recipient counts as called. With the range for new ones, a
  // status of "new" does and "2" doesn't. Any other range means no call.
  const isCalled =
    range === voiceNoticeRange.allNotice || (range === voiceNoticeRange.newNotice && userStatus === 'new');
  const themeColor = ThemeColors.getThemeColor();
  return (
    <PanelRow>
      <NameField name={inputName} onChangeText={engine.form.typeName}>
        {userStatus === '2' && <RedListMark />}
        {userStatus === 'new' && (
          <Text style={[styles.stranger, { color: themeColor, borderColor: themeColor }]}>新用户</Text>
        )}
      </NameField>
      <NoticeMarks {...ways} isCollected={isCollected} isCalled={isCalled} onPress={engine.form.openContact} />
    </PanelRow>
  );
}

/**
 * `company` and `caption` are both 130 wide, so that what follows them starts at the same place in
 * both rows. Change one and the other has to follow.
 */
const styles = StyleSheet.create({
  company: { width: 130, height: 48, flexDirection: 'row', alignItems: 'center', paddingRight: 5 },
  companyName: { flexShrink: 1, marginLeft: 8, fontSize: 15, lineHeight: 20, color: ThemeColors.titleColor },
  courier: { flex: 1, height: 48, flexDirection: 'row', alignItems: 'center', paddingRight: 15 },
  caption: { width: 130, fontSize: 14, lineHeight: 20, color: ThemeColors.contentColor },
  courierName: { flex: 1, fontSize: 16, lineHeight: 22, color: ThemeColors.titleColor },
  atEnd: { marginRight: -4 },
  stranger: { paddingHorizontal: 5, borderWidth: 1, borderRadius: 2, fontSize: 12, lineHeight: 17, fontWeight: '700' },
});
