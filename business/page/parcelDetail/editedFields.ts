import type { ExpressCompany } from '@/app/store/companyRecords';
import type { ModifyParcelRequest } from '@/business/domain/types/parcel';

type TextField = 'mailNo' | 'recipientMobile' | 'recipientName' | 'comment';

interface EditedField {
  field: TextField;
  /** Told when the field is empty. */
  refusal: string;
  isPhone?: boolean;
}

/** What can be corrected, by the title that the page is opened with. */
export const editedFields = {
  运单号: { field: 'mailNo', refusal: '请填写运单号~' },
  手机号: { field: 'recipientMobile', refusal: '请填写收件人号码~', isPhone: true },
  姓名: { field: 'recipientName', refusal: '请填收件人姓名~' },
  备注: { field: 'comment', refusal: '请填备注信息~' },
} satisfies Record<string, EditedField> as Record<'运单号' | '手机号' | '姓名' | '备注', EditedField>;

export type EditTitle = keyof typeof editedFields;

export const longestRemark = 20;

interface Edited {
  text: string;
  /** Before the edit. */
  content: string;
  selectCompany?: Partial<ExpressCompany>;
}

/** Only what changes: a waybill that gets another company keeps its number, which the server would find taken. */
export function changesOf(title: EditTitle, { text, content, selectCompany }: Edited): Partial<ModifyParcelRequest> {
  const { field } = editedFields[title];
  return {
    ...(selectCompany && { companyId: selectCompany.companyId, companyName: selectCompany.companyName }),
    ...((field !== 'mailNo' || text !== content) && { [field]: text }),
  };
}
