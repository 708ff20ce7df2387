/*
 * Lists companies with a switch each for automatic signing. The page keeps no rules of its own: an
 * AutoSignSwitches object holds the confirmed list and the changes under way, and gets the server
 * calls and the state setter from here. A press goes to that object, which hands back the entries
 * to draw, so the rows move through the setter alone.
 */
import { useEffect, useState } from 'react';
import { useStationId } from '@/app/store/hooks';
import { Toast } from '@/common/base/toast';
import { ListEmptyComponent } from '@/common/components/lists/ListEmptyComponent';
import { ScrollPage } from '@/common/components/page/Page';
import { SettingGroup } from '@/common/components/rows/SettingGroup';
import { getOpenAutoSignApi, openAutoSignApi, type AutoSignEntry } from '@/business/domain/setting/configApi';
import type { Id } from '@/business/domain/types/ids';
import { AutoSignSwitches } from './autoSignSwitches';

function useAutoSign(stationId: Id) {
  // Undefined until the first list is drawn. The note for an empty list asks for a length of
  // exactly 0, so it doesn't show while loading.
  const [entries, setEntries] = useState<AutoSignEntry[]>();
  // Made once in the state's initialiser, because the object remembers changes under way; a new
  // one on each render would forget them.
  const [switches] = useState(
    () =>
      new AutoSignSwitches(
        {
          query: () => getOpenAutoSignApi({ stationId }),
          async send(companyId, status) {
            const reply = await openAutoSignApi({ stationId, status, companyId, _options: { withRaw: true } });
            if (reply) Toast.showShortCenter('设置成功');
            // False makes the switch fall back to what was confirmed last. A failed request isn't
            // caught here, since the rejection is what makes the object read the list again.
            return Boolean(reply);
          },
        },
        setEntries,
      ),
  );
  useEffect(() => void switches.load(), [switches]);
  return { entries, change: (companyId: Id, isOn: boolean) => void switches.change(companyId, isOn ? '1' : '0') };
}

/** Whose parcels are signed for automatically. */
export default function AutoPickupPage() {
  const stationId = useStationId();
  const { entries, change } = useAutoSign(stationId);
  return (
    <ScrollPage title="自动签收">
      <SettingGroup
        rows={(entries ?? []).map(({ companyId, companyName, desc, openAutoSign }) => ({
          title: companyName,
          subTitle: desc,
          isOn: String(openAutoSign) === '1',
          onChange: isOn => change(companyId, isOn),
        }))}
      />
      <ListEmptyComponent whenRender={entries?.length === 0} title="暂无相关数据~" />
    </ScrollPage>
  );
}
