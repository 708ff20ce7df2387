import { phone } from './browser/phoneInUse';

/** The phone plays its dialer itself: a browser would hold the whole page with a question, or call a stranger. */
export const openDialer = (number: string): Promise<unknown> =>
  phone.ask({ title: number, text: '号码已填入拨号盘。这里不会真的拨出电话。', buttons: ['返回'] });
