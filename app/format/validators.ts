/** Digits and points; with `isWhole` a whole number without a leading zero. */
export const isNumberStr = (text = '', isWhole = false) => (isWhole ? /^-?[1-9]\d*$/ : /^-?[0-9.]+$/).test(text);

/** A number without a sign and with at most so many decimals. */
export const isNumberStrToFix = (text = '', decimals = 2) =>
  /^\d+(\.\d+)?$/.test(text) && (text.split('.')[1] ?? '').length <= decimals;

/** An amount as far as it is typed: "12." may still get its decimals. */
export const checkInputLimit2Decimals = (text = '') => /^\d+(\.\d{0,2})?$/.test(text);

export const isDataNumberStr = (text = '') => /^-?\d+$/.test(text);

/** What every scanning page takes for a waybill number. */
export const simpleCheckWayBillNo = (text = '') => text.length >= 8 && /^[a-zA-Z0-9-]+$/.test(text);

/** Waybill numbers separated by commas or blanks. */
export const simpleInterceptValue = (text = '') => text.length >= 8 && /^[a-zA-Z0-9-, ]+$/.test(text);

export const idCardNumCheckUtil = (text = '') => /^(\d{15}|\d{18}|\d{17}[\dXx])$/.test(text);

/** @public */
export const simpleCheckCardNo = idCardNumCheckUtil;

const monthAndDay = '(0\\d|1[0-2])([0-2]\\d|3[01])';
const idCard = new RegExp(`^([1-9]\\d{7}${monthAndDay}\\d{3}|[1-9]\\d{5}[1-9]\\d{3}${monthAndDay}\\d{3}[\\dX])$`);

export const checkCardNo = (text = '') => idCard.test(text);

/** Begins with an e-mail address or ends with a phone number. */
export const aliPayAccountCheckUtil = (text = '') => /^\w+(\.\w+)*@(\w+\.)+\w+|\d{9,11}$/.test(text);

export const checkSimpleEmoji = (text = '') => /[\u{1F300}-\u{1F64F}\u{1F680}-\u{1F6FF}\u2600-\u2B55]/u.test(text);

export const checkChineseCharacters = (text = '') => /[\u4e00-\u9fff]/.test(text);

/** A login password: 6 to 12 letters and digits, some of each. */
export const passWordCheckUtil = (text = '') => /^(?![0-9]+$)(?![a-zA-Z]+$)[0-9A-Za-z]{6,12}$/.test(text);

/** Whether a notice has a place in braces that the server fills in. */
export const checkSendMsgTag = (text = '') => /\{[^{}]+\}/.test(text);

/** What may become a recipient's label: up to 15 characters, not all of them blanks. */
export const checkNewTagValue = (text = '') => text.trim() !== '' && text.length <= 15;

interface SendOrderNumber {
  expressNum?: string | null;
  /** 1: electronic, 2: on paper, 3: filled in afterwards. */
  expressNumType?: number | string | null;
}

/** Whether a send order already has its waybill number. */
export const isHasMailNo = ({ expressNum }: SendOrderNumber) => !!expressNum;

/** Whether that number is an electronic one. */
export const checkEleEntryOrder = (order: SendOrderNumber) => isHasMailNo(order) && Number(order.expressNumType) === 1;
