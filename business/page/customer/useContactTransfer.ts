import { chunk } from 'es-toolkit/array';
import { ensurePermissions } from '@/app/device/permissions';
import { passOnFault } from '@/app/hooks/failures';
import { useAsk } from '@/app/hooks/useAsk';
import { useSubmit } from '@/app/hooks/useSubmit';
import { batchImportCustomerActionName, createSendAction } from '@/business/domain/sendOrder/sendApi';
import { useAppDispatch, useStationId } from '@/app/store/hooks';
import { finishLoading, setLoadingText, startLoading } from '@/app/store/loading';
import { Toast } from '@/common/base/toast';
import { ContactsUtils } from '@/native/modules';
import { ContactsRefused, updateCustomerData } from '@/business/domain/contactBook/contactBook';
import { importableContacts } from './addressBook';
import { useDeleteContact } from './useDeleteContact';

const importAction = createSendAction(batchImportCustomerActionName);
const importSize = 100;
const downloadSize = 1000;

/** Sync, import and delete. Each ends by downloading the contact book, and only a download that ended well is followed by `onDownloaded`. */
export function useContactTransfer(onDownloaded: () => void) {
  const stationId = useStationId();
  const ask = useAsk();
  const dispatch = useAppDispatch();

  const showProgress = (text: string) => void dispatch(setLoadingText(text));
  function underOverlay(work: () => Promise<void>) {
    dispatch(startLoading());
    return work().finally(() => dispatch(finishLoading()));
  }

  const download = (success: string, onProgress?: (text: string) => void) =>
    updateCustomerData(1, stationId, downloadSize, onProgress).then(
      () => {
        Toast.showShortCenter(success);
        onDownloaded();
      },
      (failure: unknown) =>
        failure instanceof ContactsRefused ? Toast.showLongCenter(failure.message) : passOnFault(failure),
    );

  const sync = useSubmit(() => underOverlay(() => download('同步成功', showProgress)));

  const importAddressBook = useSubmit(async () => {
    if (!(await ensurePermissions('READ_CONTACTS'))) return;
    const contacts = importableContacts(await ContactsUtils.readContacts());
    if (!contacts.length) return Toast.showLongCenter('暂无可导入的联系人～');
    await underOverlay(async () => {
      for (const [index, customerList] of chunk(contacts, importSize).entries()) {
        showProgress(`正在导入第${index + 1}页联系人`);
        await ask(importAction, { stationId, customerList });
      }
    });
    await download('导入成功');
  });

  const deleteContact = useDeleteContact(() => void download('删除好友成功'));
  return { sync, importAddressBook, deleteContact };
}
