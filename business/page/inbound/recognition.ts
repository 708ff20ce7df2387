import { getDeSerializer } from '@/app/storage/storage';
import type { ExpressCompany } from '@/app/store/companyRecords';
import type { Courier } from '@/business/domain/types/cooperation';
import { isSameId, type Id } from '@/business/domain/types/ids';
import { getCooperationCourierApi, getExpressFromMailNoApi, getPostInfo } from '@/business/domain/company/companyApi';

const rules = new Map<string, RegExp | undefined>();

/** Compiled once. A rule that isn't a pattern matches nothing, and the other companies are still recognised. */
function patternOf(rule: string) {
  if (!rules.has(rule)) {
    try {
      rules.set(rule, new RegExp(rule));
    } catch {
      rules.set(rule, undefined);
    }
  }
  return rules.get(rule);
}

/** The company of a waybill: by the companies' own rules, else as the server recognises it, else an empty record. */
export async function getCompanyByMail({
  expressCompanyList,
  mailNo,
}: {
  expressCompanyList: ExpressCompany[];
  mailNo: string;
}): Promise<Partial<ExpressCompany>> {
  const known = expressCompanyList.find(({ companyRule }) => companyRule && patternOf(companyRule)?.test(mailNo));
  if (known) return known;
  const companyPinY = await getExpressFromMailNoApi({ mailNo });
  return companyPinY ? getPostInfo({ kdCompanyList: expressCompanyList, companyPinY }) : {};
}

/**
 * The company's couriers, and the one that the user chose last and who still comes, or else the server names. Fails without
 * a toast when the server refuses to tell.
 */
export async function getCooperationCourierList({
  selectCompany: { companyId },
  userId,
}: {
  selectCompany: { companyId: Id };
  userId: Id;
}) {
  const reply = await getCooperationCourierApi({
    stationId: userId,
    companyId,
    _options: { shouldHandleError: false, withRaw: true },
  });
  if (reply?.e !== '200') throw new Error(reply?.m);
  const couriers = reply.data;
  const cooperationCourierList = couriers?.expNames ?? [];
  const chosen = await getDeSerializer<Id>({ userId, key: String(companyId) });
  const find = (id?: Id | null) => cooperationCourierList.find(({ expId }) => isSameId(expId, id));
  const selectCourier: Partial<Courier> = find(chosen) ?? find(couriers?.expId) ?? {};
  return { cooperationCourierList, selectCourier };
}
