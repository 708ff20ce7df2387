/*
 * Offers two ways on: straight to the pick-up labels, or to the shelf barcodes once the station
 * turns out to have shelves. Without shelves a dialog opens in place of the page and leads to
 * their configuration.
 */
import { useState } from 'react';
import { useSubmit } from '@/app/hooks/useSubmit';
import { useNavigation } from '@/app/navigation/hooks';
import { useAppSelector } from '@/app/store/hooks';
import { AlertDialog } from '@/common/components/dialogs/CommonDialog';
import { ScrollPage } from '@/common/components/page/Page';
import { SettingGroup } from '@/common/components/rows/SettingGroup';
import { useQueryShelf } from '@/business/components/shelf/useShelves';
import { printLabelMode } from './printModes';

/** Leads to the pick-up labels and to the shelf labels. */
export default function PrintTagPage() {
  const { pushTo } = useNavigation();
  // The empty default gives the lookup a string key; a mode without an entry shows no title.
  const printLabel = useAppSelector(({ setting }) => setting.rkSettingData.printLabel ?? '');
  const queryShelf = useQueryShelf();
  const [lacksShelves, setLacksShelves] = useState(false);
  const openShelfLabels = useSubmit(async () => {
    // Shelves are queried on each press, so ones configured a moment ago count without reopening
    // this page.
    if ((await queryShelf()).length) await pushTo({ page: 'PrintShelvesCodePage' });
    else setLacksShelves(true);
  });
  const configure = () => {
    // Closed before leaving, so that the dialog isn't still open on return.
    setLacksShelves(false);
    void pushTo({ page: 'ShelfconfigPage' });
  };
  return (
    <ScrollPage title="打印标签">
      <SettingGroup
        rows={[
          {
            title: '打印取件码',
            value: printLabelMode[printLabel]?.title,
            onPress: () => void pushTo({ page: 'PrintLabelPage' }),
          },
          { title: '打印货架条码', onPress: openShelfLabels },
        ]}
      />
      <AlertDialog
        visible={lacksShelves}
        hiddenTitle
        content="请先配置货架后再打印货架条码"
        onCancel={() => setLacksShelves(false)}
        button={[{ text: '取消' }, { text: '去配置', onPress: configure }]}
      />
    </ScrollPage>
  );
}
