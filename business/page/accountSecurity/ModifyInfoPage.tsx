/*
 * Turns a title into one of four forms, or into a page without fields if no case matches. The form
 * shows the same title at its head, so these strings are keys as well as texts, and rewording one
 * means changing its callers too.
 */
import { appNameAlias } from '@/common/base/edition';
import { Page } from '@/common/components/page/Page';
import { BindingForm } from './BindingForm';
import { MobileForm, PayPasswordCheck, SuperPasswordForm, useOwnerCheck } from './ownerForms';

/**
 * Calls the hook only for what it does on opening; nothing of its result is shown.
 */
function EmptyForm({ title }: { title: string }) {
  useOwnerCheck();
  return <Page title={title} />;
}

/** The title chooses what is changed. */
export default function ModifyInfoPage({ title }: { title: string }) {
  switch (title) {
    case '修改绑定手机号':
      return <MobileForm title={title} />;
    case '设置支付密码':
      return <PayPasswordCheck title={title} />;
    case '设置超级密码':
      return <SuperPasswordForm title={title} />;
    case `绑定${appNameAlias}共配账号`:
      return <BindingForm title={title} />;
    default:
      return <EmptyForm title={title} />;
  }
}
