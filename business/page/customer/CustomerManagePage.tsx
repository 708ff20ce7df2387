/*
 * Shows the stored contacts of one customer type, with search, filter, sync, import and delete
 * around the list. Typing, filtering, appearing and the callback given to `useContactTransfer` all
 * go through `query`, which renews the search text and asks `find` for new results. `found` holds
 * the whole result, so turning a page only shows a longer slice of it and asks for nothing.
 */
import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { useNavigation, usePageFocus } from '@/app/navigation/hooks';
import { ThemeColors } from '@/common/base/theme';
import { ListEmptyComponent } from '@/common/components/lists/ListEmptyComponent';
import { SwipeButton, swipeButtonWidth } from '@/common/components/lists/SwipeButton';
import { SwipeRefreshList } from '@/common/components/lists/SwipeRefreshList';
import { Icon } from '@/common/components/media/Icon';
import { NavRightButton } from '@/common/components/page/NavBar';
import { Page } from '@/common/components/page/Page';
import { DropDownMenu } from '@/common/components/pickers/DropDownMenu';
import { customerTypeEnum, type Contact, type ContactQuery } from '@/business/domain/contactBook/contactBook';
import { ContactRow } from './ContactRow';
import { ContactsSearch, ContactsSummary } from './ContactsHead';
import { useContactTransfer } from './useContactTransfer';
import { useFoundContacts } from './useFoundContacts';

/**
 * Rows that each further page adds. With 40 contacts found, page 1 shows 15, page 2 shows 30 and
 * page 3 shows all 40.
 */
const pageSize = 15;
const customerType = Number(customerTypeEnum.sender);

/** The station's contact book. */
export default function CustomerManagePage() {
  const { pushTo } = useNavigation();
  const { found, find, listRef } = useFoundContacts();
  const [page, setPage] = useState(1);
  const [combineNo, setCombineNo] = useState('');
  const [showsAddMenu, setShowsAddMenu] = useState(false);

  // `customerType` is spread last, so no filter can replace it. A query without `$text` clears the
  // search field, as the text and the filter don't add up: each query stands alone. The callback
  // puts the list back on page 1, since a page number reached in a longer result means nothing in
  // the new one.
  const query = (fields: ContactQuery = {}) => {
    setCombineNo(fields.$text ?? '');
    find({ ...fields, customerType }, () => setPage(1));
  };
  usePageFocus({ componentWillAppear: () => query() });
  const { sync, importAddressBook, deleteContact } = useContactTransfer(() => query());

  const open = (modifyInfo: Contact) => void pushTo({ page: 'CustomerDetailPage', params: { modifyInfo } });
  // `index` follows the order of the menu's `titles`: 0 opens an empty contact, which is new as it
  // has no `id`, and anything else imports.
  const add = (index: number) => {
    setShowsAddMenu(false);
    if (index === 0) void pushTo({ page: 'CustomerDetailPage', params: { modifyInfo: {} } });
    else importAddressBook();
  };

  // While nothing has been found yet, `found` is undefined: the count is 0, but the empty notice
  // stays away. The list is complete once `count < page * pageSize`, so exactly 15 contacts need a
  // second page (15 < 30) to end it.
  const count = found?.length ?? 0;
  const icon = { size: 24, color: ThemeColors.titleColor };
  return (
    <Page
      title="客户管理"
      hasBottomInset
      right={
        <>
          <NavRightButton
            contentEl={<Icon name="plus" {...icon} aria-label="添加" />}
            onPress={() => setShowsAddMenu(true)}
          />
          <NavRightButton
            style={styles.code}
            contentEl={<Icon name="queuingForPickup" {...icon} aria-label="店铺二维码" />}
            onPress={() => void pushTo({ page: 'ShopQrcodePage' })}
          />
        </>
      }
    >
      <ContactsSummary count={count} onSync={sync} />
      <ContactsSearch text={combineNo} onType={$text => query({ $text })} onFilter={query} />
      <SwipeRefreshList
        getRef={listRef}
        dataSource={found?.slice(0, page * pageSize)}
        page={String(page)}
        resolve={count < page * pageSize}
        fetchData={next => setPage(Number(next))}
        keyboardShouldPersistTaps="handled"
        renderItem={({ item }) => <ContactRow contact={item} onPress={() => open(item)} />}
        rightOpenValue={-swipeButtonWidth}
        renderHiddenItem={({ item }) => <SwipeButton title="删除" onPress={() => deleteContact(item)} />}
        ListEmptyComponent={<ListEmptyComponent whenRender={found !== undefined} title="您还没有好友哦~" />}
      />
      <DropDownMenu
        visible={showsAddMenu}
        position="right"
        titles={['添加新客户', '导入通讯录']}
        onTouchedItemIndex={add}
        onCancel={() => setShowsAddMenu(false)}
      />
    </Page>
  );
}

const styles = StyleSheet.create({
  code: { marginRight: 20 },
});
