/*
 * Moves contacts between the phone's address book, the server and the station's contact book. An
 * import only sends to the server; the download after it is what brings the new contacts into the
 * book. A step that throws skips the rest, including the success message.
 */
import { chunk } from 'es-toolkit/array';
import { ensurePermissions } from '@/app/device/permissions';
import { passOnFault } from '@/app/hooks/failures';
import { useAsk } from '@/app/hooks/useAsk';
import { useSubmit } from '@/app/hooks/useSubmit';
import { batchImportCustomerActionName, createSendAction } from '@/business/domain/sendOrder/sendApi';
import { useStationId } from '@/app/store/hooks';
import { Toast } from '@/common/base/toast';
import { ContactsUtils } from '@/native/modules';
import { importableContacts } from './addressBook';
import { useBookDownload } from './useBookDownload';
import { useDeleteContact } from './useDeleteContact';

const importAction = createSendAction(batchImportCustomerActionName);
const importSize = 100;

/** Sync, import and delete. Each ends by downloading the contact book, and only a download that ended well is followed by `onDownloaded`. */
export function useContactTransfer(onDownloaded: () => void) {
  const stationId = useStationId();
  const ask = useAsk();
  const { download, underOverlay } = useBookDownload();

  const succeed = (success: string) => {
    Toast.showShortCenter(success);
    onDownloaded();
  };

  const sync = useSubmit(async () => {
    await underOverlay(download);
    succeed('同步成功');
  });

  const importAddressBook = useSubmit(async () => {
    if (!(await ensurePermissions('READ_CONTACTS'))) return;
    const contacts = importableContacts(await ContactsUtils.readContacts());
    if (!contacts.length) return Toast.showLongCenter('暂无可导入的联系人～');
    await underOverlay(async showProgress => {
      // The pages go out one after another: 250 contacts make pages of 100, 100 and 50. If the
      // second fails, the third isn't sent, but the first has already reached the server.
      for (const [index, customerList] of chunk(contacts, importSize).entries()) {
        showProgress(`正在导入第${index + 1}页联系人`);
        await ask(importAction, { stationId, customerList });
      }
    });
    await download();
    succeed('导入成功');
  });

  // `useDeleteContact` doesn't wait for this callback, so a failed download has to be handed to
  // `passOnFault` here.
  const deleteContact = useDeleteContact(() => void download().then(() => succeed('删除好友成功'), passOnFault));
  return { sync, importAddressBook, deleteContact };
}
