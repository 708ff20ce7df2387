/*
 * Loads the station's brands and answers a press on a brand's switch. A docked brand gets an alert
 * about disabling it, the brand that needs a courier's account gets a dialog and then an alert
 * about enabling it, and others open their agreement page. Both alerts lead to `register`, which
 * changes the brand in the list after the reply and then reloads. On the account path `askedBrand`
 * keeps the dialog open, and `typed` leads to the delayed alert.
 */
import { use, useState } from 'react';
import { useAsk } from '@/app/hooks/useAsk';
import { useLoad } from '@/app/hooks/useLoad';
import { useSubmit } from '@/app/hooks/useSubmit';
import { useTimeout } from '@/app/hooks/useTimeout';
import { PageContext, useNavigation } from '@/app/navigation/hooks';
import { useStationId } from '@/app/store/hooks';
import { companyType } from '@/business/domain/codes';
import { operatorRegisterExpressAction, queryAlreadyCooperationApi } from '@/business/domain/company/companyApi';
import type { CooperationBrand } from '@/business/domain/types/cooperation';
import { AppAlert } from '@/common/base/toast';
import { getAgreementAddress, needsCourierAccount } from './docking';

/**
 * Keyed by the status that `register` will send.
 */
const questions = {
  1: '启用后，快递物流记录里将显示该快递类型的代签收和签收记录，确定启用？',
  4: '禁用后，快递物流记录里将不再显示该快递类型的代签收和签收记录，确定禁用？',
};

/** The station's brands, and the three ways in which a brand's switch is answered. */
export function useDocking() {
  const stationId = useStationId();
  const ask = useAsk();
  const { pushTo } = useNavigation();
  const { isTop } = use(PageContext);
  const list = useLoad(() => queryAlreadyCooperationApi({ stationId }), { onEachAppear: true });
  const [askedBrand, setAskedBrand] = useState<CooperationBrand>();
  const [typed, setTyped] = useState<{ brand: CooperationBrand; empCode: string }>();

  const register = useSubmit(async ({ expressId }: CooperationBrand, status: 1 | 4, empCode: string) => {
    await ask(operatorRegisterExpressAction, { stationId, expressId, status, empCode });
    // Shows the new status without waiting for the reload: on disabling, the brand's status
    // becomes 4, and the other brands keep their objects.
    list.setData((brands = []) => brands.map(brand => (brand.expressId === expressId ? { ...brand, status } : brand)));
    void list.reload();
  });
  const confirm = (brand: CooperationBrand, status: 1 | 4, empCode = '') =>
    AppAlert.alert('', questions[status], [
      { text: '取消' },
      { text: '确认', onPress: () => register(brand, status, empCode) },
    ]);

  // An alert that comes while the dialog is closing would be closed with it.
  useTimeout(() => typed && isTop && confirm(typed.brand, 1, typed.empCode), 600, typed);

  const pressSwitch = async (brand: CooperationBrand) => {
    // This comes before the account check, so a docked brand can be disabled without typing an
    // account.
    if (String(brand.status) === companyType.has) return confirm(brand, 4);
    if (needsCourierAccount(brand)) return setAskedBrand(brand);
    await pushTo({
      page: 'ExpressAgreementPage',
      params: { uri: await getAgreementAddress(stationId, brand.expressId) },
    });
  };
  return {
    list,
    pressSwitch,
    accountDialog: {
      visible: askedBrand !== undefined,
      onClose: () => setAskedBrand(undefined),
      // The dialog calls `onClose` just before this, yet `askedBrand` still holds the brand,
      // because the handler belongs to the render before that change.
      onAccount: (empCode: string) => askedBrand && setTyped({ brand: askedBrand, empCode }),
    },
  };
}
