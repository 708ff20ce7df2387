import type { Contact } from '@/business/domain/contactBook/contactBook';

export interface NoticeWays {
  showSms: boolean;
  showWechat: boolean;
  /** The station calls the recipient itself. */
  showSelf: boolean;
}

const bySendType: Partial<Record<string, NoticeWays>> = {
  1: { showSms: true, showWechat: true, showSelf: false },
  2: { showSms: true, showWechat: false, showSelf: false },
  3: { showSms: false, showWechat: false, showSelf: true },
  4: { showSms: false, showWechat: false, showSelf: false },
};

/** How a contact is told of a parcel; undefined when the contact doesn't say. */
export const noticeWaysOf = ({ sendType }: Partial<Contact>) => bySendType[String(sendType)];

/** What the contact's page is opened with from a parcel's form: a phone that was corrected is another contact's. */
export const contactOnForm = (oldUser: Partial<Contact>, recipientMobile: string, recipientName: string) => ({
  ...(oldUser.recipientMobile === recipientMobile && oldUser),
  recipientMobile,
  recipientName,
  recipientPhone: '',
});
