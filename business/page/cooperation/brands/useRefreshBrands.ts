import { passOnFault } from '@/app/hooks/failures';
import { useAsk } from '@/app/hooks/useAsk';
import { useActions, useStationId } from '@/app/store/hooks';
import { getExpressListAction } from '@/business/domain/company/companyApi';
import { setSelectCompanyList } from '@/business/domain/company/companyStore';

/** Reads anew the brands that the inbound pages offer. The reply may come when the page has closed. */
export function useRefreshBrands() {
  const stationId = useStationId();
  const ask = useAsk();
  const { share } = useActions({ share: setSelectCompanyList });
  return () => void ask(getExpressListAction, { stationId }).then(share, passOnFault);
}
