/** Digits and points; with `isWhole` a whole number without a leading zero. */
export const isNumberStr = (text = '', isWhole = false) => (isWhole ? /^-?[1-9]\d*$/ : /^-?[0-9.]+$/).test(text);

export const isDataNumberStr = (text = '') => /^-?\d+$/.test(text);

/** What every scanning page takes for a waybill number. */
export const simpleCheckWayBillNo = (text = '') => text.length >= 8 && /^[a-zA-Z0-9-]+$/.test(text);

/** Waybill numbers separated by commas or blanks. */
export const simpleInterceptValue = (text = '') => text.length >= 8 && /^[a-zA-Z0-9-, ]+$/.test(text);

export const idCardNumCheckUtil = (text = '') => /^(\d{15}|\d{18}|\d{17}[\dXx])$/.test(text);

const monthAndDay = '(0\\d|1[0-2])([0-2]\\d|3[01])';
const idCard = new RegExp(`^([1-9]\\d{7}${monthAndDay}\\d{3}|[1-9]\\d{5}[1-9]\\d{3}${monthAndDay}\\d{3}[\\dX])$`);

export const checkCardNo = (text = '') => idCard.test(text);

/** Begins with an e-mail address or ends with a phone number. */
export const aliPayAccountCheckUtil = (text = '') => /^\w+(\.\w+)*@(\w+\.)+\w+|\d{9,11}$/.test(text);

export const checkSimpleEmoji = (text = '') => /[\u{1F300}-\u{1F64F}\u{1F680}-\u{1F6FF}\u2600-\u2B55]/u.test(text);

/** Whether a send order already has its waybill number. */
export const isHasMailNo = (order: { expressNum?: string | null }) => !!order.expressNum;
