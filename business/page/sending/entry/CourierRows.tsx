/*
 * Lets the user pick a courier and decide whose real name goes with the order. Values come from
 * the form's state and each change goes back through a method of the form; only the visibility of
 * the picker is kept here. The courier list is requested on each press of the row, before the
 * picker opens.
 */
import { useState } from 'react';
import { Text } from 'react-native';
import { useSubmit } from '@/app/hooks/useSubmit';
import type { SendCourier } from '@/business/domain/types/sendOperations';
import { useAppSelector } from '@/app/store/hooks';
import { ExpressBrandPickerModal } from '@/business/components/company/ExpressBrandPickerModal';
import { AppAlert, Toast } from '@/common/base/toast';
import { ThemeSwitch } from '@/common/components/inputs/ThemeSwitch';
import { Spacer } from '@/common/components/rows/lines';
import { look } from '../parts/look';
import { CreateExpressOrderInfoRowView as Row, RenderOrderInfoInput as Input } from './cells';
import type { OrderForm, OrderFormState } from './OrderForm';

/**
 * The first entries double as keys of the form's state and the second as labels. The row of idCard
 * is drawn as the last one, so a field added after it needs that test changed.
 */
const realNameFields = [
  ['realName', '真实姓名'],
  ['idCard', '身份证号'],
] as const;

/** The courier, and whose real name the order carries. */
export function CourierRows({ form, state }: { form: OrderForm; state: OrderFormState }) {
  const expressCompanyList = useAppSelector(({ express }) => express.expressCompanyList);
  const [isPicking, setPicking] = useState(false);
  // The picker opens only after openCouriers has resolved to at least one courier; an empty list
  // gives a toast, so the user never faces an empty picker.
  const openPicker = useSubmit(async () =>
    (await form.openCouriers()).length ? setPicking(true) : Toast.showShortCenter('该门店暂未开通寄件～'),
  );
  // Confirming without a choice just closes the picker and keeps the courier chosen before.
  const choose = (courier?: SendCourier) => {
    setPicking(false);
    if (courier) form.chooseCourier(courier);
  };
  // Switching off takes effect at once, switching on only after the warning is confirmed. The
  // switch shows the form's value, so cancelling the warning leaves that value off.
  const switchName = (isOn: boolean) => {
    if (!isOn) return form.setUseStationName(false);
    AppAlert.alert('提示', '使用门店实名信息，有可能被监管部门罚款！', [
      { text: '取消' },
      { text: '确定', onPress: () => form.setUseStationName(true) },
    ]);
  };
  // The name and id rows follow isShowAuthentication, not the switch directly. Each input reports
  // only its own field, for instance { realName: text }, so typing in one cannot overwrite the
  // other.
  return (
    <>
      <Spacer />
      <Row title="快递公司" onPress={openPicker}>
        <Text style={[look.label, look.fill, look.atRight]}>{state.selectCompany?.companyName || '请选择快递'}</Text>
      </Row>
      <Row isLast>
        <Text style={[look.label, look.fill]}>使用门店实名信息</Text>
        <ThemeSwitch value={state.isUseStationName} onValueChange={switchName} accessibilityLabel="使用门店实名信息" />
      </Row>
      <Spacer />
      {state.isShowAuthentication &&
        realNameFields.map(([name, title]) => (
          <Row key={name} title={title} isLast={name === 'idCard'}>
            <Input
              isAtRight
              value={state[name]}
              placeholder="请填写"
              accessibilityLabel={title}
              clearButtonMode="while-editing"
              onChangeText={text => form.typeRealName({ [name]: text })}
            />
          </Row>
        ))}
      {isPicking && (
        <ExpressBrandPickerModal
          modalVisible
          renderSwitch={false}
          dataList={state.selectCompanyList}
          expressCompanyList={expressCompanyList}
          onConfirm={choose}
          onCancel={() => setPicking(false)}
        />
      )}
    </>
  );
}
