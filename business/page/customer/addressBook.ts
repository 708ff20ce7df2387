import { parseJson } from '@/app/format/json';
import { checkSimpleMobilePhone } from '@/app/format/phones';

type Entry = { name?: unknown; mobile?: unknown } | null;

/** The entries of the phone's address book that have a mobile number, cleaned for the server. */
export function importableContacts(addressBook?: string | null) {
  const entries = parseJson(addressBook);
  return (Array.isArray(entries) ? (entries as Entry[]) : []).flatMap(entry => {
    const name = String(entry?.name ?? '').replace(/[^\u4e00-\u9fa5\w]/g, '');
    const mobile = String(entry?.mobile ?? '').replace(/[-\s]/g, '');
    return checkSimpleMobilePhone(mobile) ? [{ name: name === mobile ? '未命名' : name, mobile }] : [];
  });
}
