import { useEffect, useEffectEvent, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { useActions, useAppSelector } from '@/app/store/hooks';
import { ThemeColors } from '@/common/base/theme';
import { Toast } from '@/common/base/toast';
import { Icon } from '@/common/components/media/Icon';
import { ListEmptyComponent } from '@/common/components/lists/ListEmptyComponent';
import { Spacer } from '@/common/components/rows/lines';
import { NavBackButton, NavBar } from '@/common/components/page/NavBar';
import { SettingRow } from '@/common/components/rows/SettingRow';
import { getCooperationCourierAction } from '@/business/domain/company/companyApi';
import type { CompanyCouriers, Courier } from '@/business/domain/types/cooperation';
import type { Id } from '@/business/domain/types/ids';
import { useModifyParcel } from './useModifyParcel';

/** Which of the company's couriers has brought a parcel. */
export default function ExpModifyMemberPage({ companyId, parcelId }: { companyId: Id; parcelId: Id }) {
  const stationId = useAppSelector(({ user }) => user.userInfo.userId) ?? '';
  const { getCouriersTo } = useActions({ getCouriersTo: getCooperationCourierAction });
  const [expNames, setExpNames] = useState<Courier[]>();
  const [selectExpId, setSelectExpId] = useState<Id>(0);
  const modify = useModifyParcel(parcelId);

  const load = useEffectEvent(() => {
    const callback = (reply: CompanyCouriers | null) => {
      setExpNames(reply?.expNames ?? []);
      setSelectExpId(reply?.expId ?? 0);
    };
    void getCouriersTo({ stationId, companyId, callback });
  });
  useEffect(() => load(), []);

  const choose = (expId: Id) => {
    if (modify({ expId }, () => Toast.showShortBottom('修改成功~'))) setSelectExpId(expId);
  };
  return (
    <View style={styles.page}>
      <NavBar title="选择快递员" left={<NavBackButton />} />
      <ScrollView>
        <Spacer />
        <ListEmptyComponent whenRender={expNames?.length === 0} />
        {expNames?.map(({ expId, expName }, index) => (
          <SettingRow
            key={expId}
            title={expName}
            right={String(expId) === String(selectExpId) && <Icon name="tick" size={20} color="#FF4400" />}
            isLast={index === expNames.length - 1}
            onPress={() => choose(expId)}
          />
        ))}
      </ScrollView>
    </View>
  );
}

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: ThemeColors.defaultBackgroundColor } });
