/*
 * Lists the couriers of one company with a tick at the parcel's present one, and saves another as
 * soon as its row is tapped. The loaded answer is also the page's state: a choice is written back
 * into it, which moves the tick without a new load.
 */
import { useAsk } from '@/app/hooks/useAsk';
import { useLoad } from '@/app/hooks/useLoad';
import { useStationId } from '@/app/store/hooks';
import { Toast } from '@/common/base/toast';
import { Icon } from '@/common/components/media/Icon';
import { ListEmptyComponent } from '@/common/components/lists/ListEmptyComponent';
import { ScrollPage } from '@/common/components/page/Page';
import { SettingGroup } from '@/common/components/rows/SettingGroup';
import { getCooperationCourierAction } from '@/business/domain/company/companyApi';
import type { CompanyCouriers } from '@/business/domain/types/cooperation';
import { isSameId, type Id } from '@/business/domain/types/ids';
import { useModifyParcel } from './useModifyParcel';

/** Which of the company's couriers has brought a parcel. */
export default function ExpModifyMemberPage({ companyId, parcelId }: { companyId: Id; parcelId: Id }) {
  const stationId = useStationId();
  const ask = useAsk();
  // An empty answer becomes `{}`, because undefined means "still loading" below, and the empty
  // list is shown only after that.
  const { data: couriers, setData } = useLoad(
    async () => (await ask(getCooperationCourierAction, { stationId, companyId })) ?? {},
  );
  const { expNames = [], expId: selectExpId = 0 }: Partial<CompanyCouriers> = couriers ?? {};
  const modify = useModifyParcel(parcelId);

  // The spread keeps `expNames`, so the rows stay while `expId` moves the tick. The toast has a
  // callback of its own, `onSaved`.
  const choose = (expId: Id) =>
    modify(
      { expId },
      { onSent: () => setData(last => ({ ...last, expId })), onSaved: () => Toast.showShortBottom('修改成功~') },
    );
  return (
    <ScrollPage title="选择快递员">
      <SettingGroup
        rows={expNames.map(({ expId, expName }) => ({
          title: expName,
          right: isSameId(expId, selectExpId) && <Icon name="tick" size={20} color="#FF4400" />,
          onPress: () => choose(expId),
        }))}
      />
      <ListEmptyComponent whenRender={couriers !== undefined && !expNames.length} />
    </ScrollPage>
  );
}
