/*
 * Keeps what a contact's form shows and runs the actions on it. The shown form is built in layers:
 * the contact passed in, then the stored one, then what the user has entered. Saving goes from a
 * check of the fields to a question, then to the server, the phone's book, the caller's callback
 * and the closing of the page. Blocking and deleting work on the contact's id instead, which is
 * looked up when the form was opened without one.
 */
import { useState } from 'react';
import { useAsk } from '@/app/hooks/useAsk';
import { useLoad } from '@/app/hooks/useLoad';
import { useSubmit } from '@/app/hooks/useSubmit';
import { useNavigation } from '@/app/navigation/hooks';
import { useClosePage } from '@/app/navigation/useClosePage';
import { useDeviceEvent } from '@/app/navigation/usePageEvent';
import { useStationId } from '@/app/store/hooks';
import { AppAlert, Toast } from '@/common/base/toast';
import { findCustomerByName, type Contact } from '@/business/domain/contactBook/contactBook';
import { updateBlackListAction, updateRecipientAction } from '@/business/domain/recipient/recipientApi';
import type { RecipientRecord } from '@/business/domain/types/recipient';
import {
  complaintAbout,
  formOf,
  keepSaved,
  keepStatus,
  requestOf,
  savedOf,
  withStored,
  type ContactForm,
} from './contactForm';
import { useContactId } from './useContactId';
import { useDeleteContact } from './useDeleteContact';

export interface CustomerDetailParams {
  /** Empty for a new contact. */
  modifyInfo: Partial<Contact>;
  /** Gets the contact as the server saved it. */
  callback?: (saved: RecipientRecord) => void;
}

const tellToSaveFirst = () => Toast.show('请先新增联系人~');

export function useContactForm({ modifyInfo, callback }: CustomerDetailParams) {
  const userId = useStationId();
  const ask = useAsk();
  const { pushTo } = useNavigation();
  const close = useClosePage();
  const { id } = modifyInfo;
  // Without an id nothing is looked up, and the form rests on `modifyInfo` and the entries alone.
  const { data: stored } = useLoad(async () => (id ? (await findCustomerByName({ userId, id }))[0] : undefined));
  const [entered, setEntered] = useState<Partial<ContactForm>>({});
  const change = (fields: Partial<ContactForm>) => setEntered(last => ({ ...last, ...fields }));
  // `entered` comes last, so a field that the user has changed keeps its value when the stored
  // contact arrives later.
  const form: ContactForm = { ...formOf(withStored(modifyInfo, stored)), ...entered };

  useDeviceEvent('setLabel', recipientLabel => change({ recipientLabel }));

  const send = useSubmit(async () => {
    // A refused request throws here, so the page stays open with its entries and the callback
    // isn't called.
    const saved = savedOf(await ask(updateRecipientAction, requestOf(form, userId)), form, userId);
    keepSaved(saved, form, userId).catch(() => {}); // the book has it in memory, and stores it with its next change
    callback?.(saved);
    Toast.show(id ? '修改成功~' : '添加成功~');
    close();
    return 'done';
  });
  const save = () => {
    const complaint = complaintAbout(form);
    if (complaint) Toast.show(complaint);
    else AppAlert.confirm('您确定要保存联系人信息吗？', send);
  };

  const withId = useContactId();
  // Without an id, another number is another contact.
  const opened = id || form.recipientMobile === modifyInfo.recipientMobile ? modifyInfo : {};
  const setStatus = useSubmit(async (status: number) => {
    const { id: recipientId } = (await withId(opened)) ?? {};
    if (!recipientId) return tellToSaveFirst();
    await ask(updateBlackListAction, {
      recipientId,
      status,
      recipientMobile: form.recipientMobile,
      stationId: userId,
    });
    // The form takes the new status only after the server has accepted it.
    change({ status });
    Toast.showShortCenter('操作成功');
    await keepStatus(recipientId, status, userId);
  });

  const openLabels = () => {
    if (id) void pushTo({ page: 'UseLabelPage', params: { recipientId: id, recipientLabel: form.recipientLabel } });
    else AppAlert.confirm('请先保存联系人信息再给联系人添加标签', save, '保存');
  };

  const deleteContact = useDeleteContact(() => {
    close();
    Toast.showShortCenter('删除好友成功');
  });

  const remove = useSubmit(async () => {
    const contact = await withId(opened);
    // `useDeleteContact` picks the status it sends by this one, so a status just set in the form
    // has to win over the book's.
    if (contact) deleteContact({ ...contact, status: form.status ?? contact.status });
    else tellToSaveFirst();
  });

  return { form, change, save, setStatus, openLabels, remove };
}
