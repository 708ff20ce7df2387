export const checkSimpleMobilePhone = (text = '') => /^1[3-9]\d{9}$/.test(text);

export const checkIsPhoneNum = checkSimpleMobilePhone;

/** Area code, number and maybe an extension, or a 400 or 800 number. */
export const checkFixedPhone = (text = '') =>
  /^(0\d{2,3}|852|853|856)\d{7,8}(\d{3,5})?$|^(\d{3,4})?(400|800)(\d{3,4}){2}$/.test(text.replaceAll('-', ''));

export const checkPhone = (text = '') => checkSimpleMobilePhone(text) || checkFixedPhone(text);

/** The last four digits of a phone. */
export const checkSimpleLastPhone = (text = '') => /^\d{4}$/.test(text);

/** A phone as labels print it: 138****1234 or *******1234, or all its digits. */
export const checkSecretPhone = (text = '') => /^\d{3}\*{4}\d{4}|^\*{7}\d{4}|^\d{11}$/.test(text);

/** Eleven characters: digits, stars, digits. */
export const checkSecretNotGsPhone = (text = '') => text.length === 11 && /^\d*\*+\d+$/.test(text);

/** Whether the digits occur anywhere in the phone. */
export const checkEndWith = (text = '', part = '') => text.includes(part);

export function formatPhone(text = '') {
  return checkFixedPhone(text)
    ? text.replace(/(\S{3})\S{4}(\S*)/, '$1****$2')
    : text.replace(/(\d{3})\d{4}(\d{4})/, '$1****$2');
}
