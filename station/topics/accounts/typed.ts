import { getPwdMD5 } from '@/app/request/signature';
import type { Request } from '@/station/plumbing/call';
import { Refusal } from '@/station/plumbing/refusal';

export function readIdCard(request: Request) {
  const idCard = request.needed('idCard', '身份证号').toUpperCase();
  if (!/^(\d{15}|\d{17}[\dX])$/.test(idCard)) throw new Refusal('身份证号格式不正确');
  return idCard;
}

/** The digest of a new login password that arrives as it was typed. */
export function readNewPassword(request: Request, field: string) {
  const password = request.text(field);
  if (!/^(?=.*\d)(?=.*[a-z])[\da-z]{6,12}$/i.test(password)) throw new Refusal('密码须为6-12位字母加数字');
  return getPwdMD5(password);
}
