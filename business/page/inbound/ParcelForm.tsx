import { useRef } from 'react';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { isIos } from '@/native/platform';
import { ThemeColors } from '@/common/base/theme';
import { BaseTextInput } from '@/common/components/inputs/BaseTextInput';
import { CourierBadge } from '@/common/components/media/CourierBadge';
import { Icon } from '@/common/components/media/Icon';
import { KeyValueActionSheet } from '@/common/components/dialogs/KeyValueActionSheet';
import type { OptionSheetHandle } from '@/common/components/dialogs/OptionSheet';
import { getBrandLogo } from '@/business/domain/companyLogo';
import { CodeRow } from './CodeRow';
import type { InboundEngine } from './engine/InboundEngine';
import { NoticeWays } from './NoticeWays';
import { PanelRow } from './PanelRow';
import { courierRowHeight } from './panelHeight';
import { PhoneField } from './PhoneField';
import { useInboundState } from './useInboundState';
import { RedListMark } from '@/business/components/parcel/RedListMark';

interface FormProps {
  engine: InboundEngine;
}

/** The parcel at hand: company and waybill, courier, phone, name, pick-up code. */
export const ParcelForm = ({ engine }: FormProps) => (
  <>
    <WaybillRow engine={engine} />
    <CourierRow engine={engine} />
    <PhoneRow engine={engine} />
    {engine.isSingle && <NameRow engine={engine} />}
    <CodeRow engine={engine} />
  </>
);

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
      <BaseTextInput
        style={styles.waybill}
        value={barcode}
        placeholder="运单号"
        placeholderTextColor={ThemeColors.fontGray}
        keyboardType={isIos() ? 'numbers-and-punctuation' : 'decimal-pad'}
        clearButtonMode="never"
        onChangeText={engine.form.typeWaybill}
        onBlur={engine.form.leaveWaybill}
      />
      <Microphone label="语音输入运单号" onPress={() => void engine.voiceInput.startSpeechRecognition('barcode')} />
    </PanelRow>
  );
}

function PhoneRow({ engine }: FormProps) {
  const { inputPhone, userStatus } = useInboundState(engine, 'inputPhone', 'userStatus');
  return (
    <PanelRow>
      <PhoneField
        phone={inputPhone}
        color={userStatus === '-1' ? ThemeColors.getThemeColor() : ThemeColors.titleColor}
        onChangeText={engine.form.typePhone}
        onBlur={engine.form.leavePhone}
      />
      <Microphone label="语音输入手机号" onPress={() => void engine.voiceInput.startSpeechRecognition('phone')} />
    </PanelRow>
  );
}

function CourierRow({ engine }: FormProps) {
  const { cooperationCourierList, selectCourier } = useInboundState(engine, 'cooperationCourierList', 'selectCourier');
  const sheet = useRef<OptionSheetHandle>(null);
  if (!cooperationCourierList.length) return null;
  return (
    <PanelRow height={courierRowHeight(engine.isSingle)}>
      <TouchableOpacity
        style={styles.courier}
        onPress={() => sheet.current?.show()}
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
        onPress={expId => void engine.companies.onSheetMenuPress(expId)}
      />
    </PanelRow>
  );
}

function NameRow({ engine }: FormProps) {
  const { inputName, userStatus, ...ways } = useInboundState(
    engine,
    'inputName',
    'userStatus',
    'showSms',
    'showWechat',
    'showSelf',
  );
  return (
    <PanelRow>
      <BaseTextInput
        style={[
          styles.name,
          inputName !== '' && { width: 8 + inputName.length * 17 },
          inputName === '' && styles.noName,
        ]}
        value={inputName}
        placeholder="姓名（选填）"
        placeholderTextColor={ThemeColors.fontGray}
        clearButtonMode="never"
        onChangeText={engine.form.typeName}
      />
      {userStatus === '2' && <RedListMark />}
      {userStatus === 'new' && (
        <Text
          style={[styles.stranger, { color: ThemeColors.getThemeColor(), borderColor: ThemeColors.getThemeColor() }]}
        >
          新用户
        </Text>
      )}
      <View style={inputName === '' ? styles.gap : styles.space} />
      <NoticeWays {...ways} userStatus={userStatus} onPress={engine.form.openContact} />
    </PanelRow>
  );
}

function Microphone({ label, onPress }: { label: string; onPress: () => void }) {
  return (
    <TouchableOpacity style={styles.microphone} onPress={onPress} accessibilityRole="button" accessibilityLabel={label}>
      <Icon name="mic" size={22} color={ThemeColors.contentColor} />
    </TouchableOpacity>
  );
}

const styles = StyleSheet.create({
  company: { width: 130, height: 48, flexDirection: 'row', alignItems: 'center', paddingRight: 5 },
  companyName: { flexShrink: 1, marginLeft: 8, fontSize: 15, lineHeight: 20, color: ThemeColors.titleColor },
  waybill: {
    flex: 1,
    minWidth: 0,
    height: 48,
    fontSize: 16,
    color: ThemeColors.titleColor,
    fontVariant: ['tabular-nums'],
  },
  microphone: { width: 52, height: 48, paddingRight: 15, alignItems: 'flex-end', justifyContent: 'center' },
  courier: { flex: 1, height: 48, flexDirection: 'row', alignItems: 'center', paddingRight: 15 },
  caption: { width: 130, fontSize: 14, lineHeight: 20, color: ThemeColors.contentColor },
  courierName: { flex: 1, fontSize: 16, lineHeight: 22, color: ThemeColors.titleColor },
  atEnd: { marginRight: -4 },
  name: { height: 48, minWidth: 50, flexShrink: 1, marginRight: 4, fontSize: 16, color: ThemeColors.titleColor },
  noName: { flex: 1 },
  stranger: { paddingHorizontal: 5, borderWidth: 1, borderRadius: 2, fontSize: 12, lineHeight: 17, fontWeight: '700' },
  gap: { width: 14 },
  space: { flex: 1 },
});
