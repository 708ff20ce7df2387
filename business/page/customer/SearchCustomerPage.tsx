/*
 * Searches the contacts while a number is typed and hands the tapped one to `callbackResult`, then
 * closes. The results come from `useFoundContacts`, whose `found` feeds the list directly, without
 * paging.
 */
import { Keyboard, View } from 'react-native';
import { isNumberStr } from '@/app/format/validators';
import { useSubmit } from '@/app/hooks/useSubmit';
import { useClosePage } from '@/app/navigation/useClosePage';
import { navBarStyle } from '@/common/base/screen';
import { ThemeColors } from '@/common/base/theme';
import { RenderSearchInputView } from '@/common/components/inputs/RenderSearchInputView';
import { RowList } from '@/common/components/lists/RowList';
import { Page } from '@/common/components/page/Page';
import type { Contact } from '@/business/domain/contactBook/contactBook';
import { containing } from '@/business/domain/contactBook/query';
import { ContactRow } from './ContactRow';
import { useFoundContacts } from './useFoundContacts';

/** Finds a contact by the digits of its mobile number, for whoever opened the page. */
export default function SearchCustomerPage({ callbackResult }: { callbackResult?: (contact: Contact) => void }) {
  const { found, find, listRef } = useFoundContacts();
  const close = useClosePage();
  // Text that isn't a number starting with 1 is ignored, so the earlier results stay in the list:
  // `138` searches, while `38` or a cleared field changes nothing. `containing` lets the digits
  // stand anywhere in the mobile number.
  const search = (text: string) => {
    if (isNumberStr(text) && text.startsWith('1')) find({ recipientMobile: containing(text) });
  };
  // The contact is handed over before the page closes. Without a `callbackResult`, a tap does
  // nothing and the page stays open.
  const choose = useSubmit((contact: Contact) => {
    if (!callbackResult) return;
    callbackResult(contact);
    close();
    return 'done';
  });
  return (
    <Page
      hasBottomInset
      bar={
        <View style={{ paddingTop: navBarStyle().paddingTop, backgroundColor: ThemeColors.getThemeColor() }}>
          <RenderSearchInputView
            placeholder="请输入手机号"
            onChangeText={search}
            backOnPress={close}
            searchOnPress={() => Keyboard.dismiss()}
          />
        </View>
      }
    >
      <RowList
        ref={listRef}
        data={found}
        keyboardShouldPersistTaps="handled"
        renderItem={({ item }) => <ContactRow contact={item} isMobileOnly onPress={() => choose(item)} />}
      />
    </Page>
  );
}
