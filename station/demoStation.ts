import { TestStation } from './testing';

// The demo station, signed in, for the length of the test file that imports it.
export const station = new TestStation();
export const call: typeof station.call = (path, body) => station.call(path, body);

export interface Parcel {
  parcelId: number;
  parcelStatus: number;
  takeCode: string;
  recipientMobile: string;
}

beforeAll(async () => {
  await station.start('demo');
  await station.signIn();
});
afterAll(() => station.stop());

let waybills = 0;
export const packet = (fields: object = {}) => ({
  frameCode: 'A3-2',
  num: String(90_000 + waybills),
  mailNo: `78${String(10 ** 11 + waybills++)}0`,
  recipientMobile: '13912345678',
  recipientName: '林小满',
  type: '0',
  encodeType: '2',
  ...fields,
});
export const save = (fields?: object, request: object = {}) =>
  call<{ parcelId?: number; lstParcelReturn: { mailNo: string; repeatType: string }[] }>('parcelApi/savePacket.do', {
    goodsGoingType: '1',
    inputWay: '0',
    companyId: 1,
    packetInfo: [packet(fields)],
    ...request,
  });
export const find = (combinedNo: string, type: string, parcelStatus = '0') =>
  call<Parcel[]>('parcelApi/queryParcelByType.do', { combinedNo, type, parcelStatus });

/** What a number was sent by SMS, newest first. */
export async function texts(mobile: string) {
  const sent = (await (await fetch(`${station.address}/console/api/sms`)).json()) as {
    mobile: string;
    content: string;
  }[];
  return sent.filter(sms => sms.mobile === mobile).map(({ content }) => content);
}

/** Does what the platform's people do on the console. */
export const onConsole = (name: string, body: object) =>
  fetch(`${station.address}/console/api/${name}`, { method: 'POST', body: JSON.stringify(body) });

/** The answer to a code just sent to this number. */
export async function codeFor(mobile: string) {
  const { verifyId } = await call<{ verifyId: string }>('commonApi/sendVerifyCode.do', { mobile });
  return {
    verifyId,
    verifyCode: station.platform.db.one<string>('SELECT code FROM verification WHERE id = ?', verifyId),
  };
}
