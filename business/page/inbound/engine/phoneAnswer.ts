import { checkSecretPhone, checkSimpleMobilePhone } from '@/app/format/phones';
import type { PhoneOfMailNo } from '@/app/request/commonApi';

/** The two ways in which labels and express companies hide a number. */
const maskedForms = (phone: string) => [`${phone.slice(0, 3)}****${phone.slice(7)}`, `*******${phone.slice(7)}`];

interface Rules {
  /** The station lets express companies notify recipients whose number stays masked. */
  takesMasked: boolean;
  knowsVirtualNumbers: boolean;
  /** A number that the express company contradicts stays unless another can take its place. */
  keepsContradictedPhone?: boolean;
  /** What is neither whole, masked nor virtual counts as no number. */
  ignoresOddPhones?: boolean;
}

/** The phone of a parcel, from the one in hand and what the express company holds for its waybill. */
export function settlePhone(
  phone: string,
  reply: PhoneOfMailNo,
  { takesMasked, knowsVirtualNumbers, keepsContradictedPhone, ignoresOddPhones }: Rules,
) {
  const { mobile = '', substituteSms = '2', virtualNumber } = reply;
  if (checkSimpleMobilePhone(mobile) || (knowsVirtualNumbers && virtualNumber === '1'))
    return { phone: mobile, isContradicted: false };
  const isContradicted =
    checkSecretPhone(mobile) && checkSimpleMobilePhone(phone) && !maskedForms(phone).includes(mobile);
  const isIgnored = ignoresOddPhones && !checkSecretPhone(mobile);
  const usable = takesMasked && substituteSms !== '2' && !isIgnored ? mobile : '';
  if (!isContradicted) return { phone: phone || usable, isContradicted };
  return { phone: usable || (keepsContradictedPhone ? phone : ''), isContradicted };
}
