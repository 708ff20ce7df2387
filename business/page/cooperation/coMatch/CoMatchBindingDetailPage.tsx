/*
 * Shows one bound account, with its courier, the time of binding and its brands, and lets the user
 * unbind it. The account comes in whole as a page parameter, so nothing is loaded here. The footer
 * button only opens the confirmation; the request goes out when that is confirmed.
 */
import { useState } from 'react';
import { Text } from 'react-native';
import { dateFormatFunc } from '@/app/format/dates';
import { useAsk } from '@/app/hooks/useAsk';
import { useSubmit } from '@/app/hooks/useSubmit';
import { useClosePage } from '@/app/navigation/useClosePage';
import { useStationId } from '@/app/store/hooks';
import type { CoMatchCourierAccount } from '@/business/domain/types/coMatch';
import { Toast } from '@/common/base/toast';
import { Confirmation } from '@/common/components/dialogs/Confirmation';
import { FooterButton } from '@/common/components/page/FooterButton';
import { ScrollPage } from '@/common/components/page/Page';
import { SettingGroup } from '@/common/components/rows/SettingGroup';
import { factRow } from '@/common/components/rows/SettingRow';
import { look } from '../look';
import { brandRows, courierRows } from './accountRows';
import { unboundAccountAction } from './coMatchApi';

export default function CoMatchBindingDetailPage({ courierInfo }: { courierInfo: CoMatchCourierAccount }) {
  const stationId = useStationId();
  const ask = useAsk();
  const close = useClosePage();
  const [isAsking, setAsking] = useState(false);
  const unbind = useSubmit(async () => {
    // The account type lets expId be missing, hence the fallback. CoMatchCooperationPage opens
    // this page only for accounts that have one.
    await ask(unboundAccountAction, { stationId, expId: courierInfo.expId ?? 0 });
    Toast.showShortBottom('解绑成功');
    // Toast and closing wait for the request; if it rejects, the page stays open.
    close();
    return 'done';
  });
  // Going through String lets parseInt take the time as a number or as its text; either way
  // dateFormatFunc gets a number.
  const since = dateFormatFunc(parseInt(String(courierInfo.bindTime), 10));
  return (
    <ScrollPage title="共配账号绑定详情" footer={<FooterButton title="解绑" isPlain onPress={() => setAsking(true)} />}>
      <Text style={[look.note, look.caption]}>合作信息</Text>
      <SettingGroup hasGap={false} rows={[...courierRows(courierInfo), factRow('合作时间', since)]} />
      <SettingGroup rows={brandRows(courierInfo)} />
      <Confirmation
        visible={isAsking}
        text="是否确定解绑？"
        color="#FF4400"
        onClose={() => setAsking(false)}
        onConfirm={unbind}
      />
    </ScrollPage>
  );
}
