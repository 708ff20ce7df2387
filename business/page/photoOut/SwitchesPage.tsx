/*
 * Loads a record of booleans, shows a switch for each row whose needs are met, and keeps changes
 * in memory until the page goes. The back button and the back key store first and then close,
 * while a swipe is caught by the page's disappearance. Closing makes the page disappear too, so
 * store can run twice, and the ref keeps the second run from writing again.
 */
import { useRef } from 'react';
import { useLoad } from '@/app/hooks/useLoad';
import { useSubmit } from '@/app/hooks/useSubmit';
import { usePageFocus } from '@/app/navigation/hooks';
import { useClosePage } from '@/app/navigation/useClosePage';
import { usePageBackKey } from '@/app/navigation/usePageBackKey';
import { useStationId } from '@/app/store/hooks';
import type { Id } from '@/business/domain/types/ids';
import { Toast } from '@/common/base/toast';
import { ScrollPage } from '@/common/components/page/Page';
import { SettingGroup } from '@/common/components/rows/SettingGroup';

export interface SwitchEntry<Field> {
  field: Field;
  title: string;
  subTitle?: string;
  /** It shows only while these are on, and keeps its value meanwhile. */
  needs?: Field[];
}

interface SwitchesPageProps<Field extends string> {
  title: string;
  rows: SwitchEntry<Field>[];
  read: (userId: Id) => Promise<Record<Field, boolean>>;
  write: (userId: Id, switches: Record<Field, boolean>) => Promise<void>;
}

/**
 * The const assertion keeps field as the literal 'localSave'. Widened to string, it wouldn't fit a
 * page whose fields are fixed keys.
 */
export const localSaveRow = {
  field: 'localSave',
  title: '照片本地存储',
  subTitle: '开启后拍照出库底单上传后同时自动保存到相册',
} as const;

/** Switches of this device, stored once: when the page is left, in whichever way. */
export function SwitchesPage<Field extends string>({ title, rows, read, write }: SwitchesPageProps<Field>) {
  const userId = useStationId();
  const { data: switches, setData } = useLoad(() => read(userId));
  const closePage = useClosePage();
  // The record last handed to write, compared by identity. This works because each change of a
  // switch makes a new object.
  const stored = useRef<typeof switches>(undefined);

  const store = async () => {
    if (!switches || stored.current === switches) return;
    // Set before the write is awaited, so a second call during it returns at once.
    stored.current = switches;
    await write(userId, switches).catch(() => Toast.showShortCenter('保存失败'));
  };
  // A failed write ends in a toast and not in a rejection, so the page closes all the same.
  const leave = useSubmit(() => store().then(closePage));
  usePageBackKey(() => {
    leave();
    return true;
  });
  // A swipe. This comes before the page below reads the switches.
  usePageFocus({ componentWillDisappear: () => void store() });

  return (
    <ScrollPage title={title} onBackPressed={() => leave()}>
      {switches && (
        <SettingGroup
          rows={rows.map(
            ({ field, needs = [], ...texts }) =>
              needs.every(needed => switches[needed]) && {
                ...texts,
                isOn: switches[field],
                // The whole record is copied, so a row that is hidden keeps its value and is
                // stored with the others.
                onChange: (isOn: boolean) => setData(() => ({ ...switches, [field]: isOn })),
              },
          )}
        />
      )}
    </ScrollPage>
  );
}
