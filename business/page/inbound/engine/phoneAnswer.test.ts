import type { PhoneOfMailNo } from '@/app/request/commonApi';
import { settlePhone } from './phoneAnswer';

const label = '13857128642';
const other = '15968130317';
const [fits, fitsTail, contradicts] = ['138****8642', '*******8642', '159****0317'];
const notifies = { substituteSms: '1' };

const cases: [string, string, PhoneOfMailNo, string, boolean?][] = [
  ['a whole number wins', label, { mobile: other }, other],
  ['a masked form of the label’s number', label, { mobile: fits, ...notifies }, label],
  ['the shorter masked form', label, { mobile: fitsTail, ...notifies }, label],
  ['another number, which can be notified', label, { mobile: contradicts, ...notifies }, contradicts, true],
  ['another number, which can’t', label, { mobile: contradicts }, '', true],
  ['no number at all', label, {}, label],
  ['neither whole nor masked', label, { mobile: '0571-88064410', ...notifies }, label],
  ['no label phone, masked and notified', '', { mobile: fits, ...notifies }, fits],
  ['no label phone, masked and not notified', '', { mobile: fits, substituteSms: '2' }, ''],
  ['a masked phone on the form', fits, { mobile: contradicts, ...notifies }, fits],
  ['a virtual number', label, { mobile: '17012345678-22', virtualNumber: '1' }, '17012345678-22'],
  ['a virtual number that isn’t told', label, { virtualNumber: '1' }, ''],
];

test.each(cases)('%s', (_, phone, reply, expected, isContradicted = false) => {
  expect(settlePhone(phone, reply, { takesMasked: true, knowsVirtualNumbers: true })).toEqual({
    phone: expected,
    isContradicted,
  });
});

test('a station that lets nobody notify for it takes no masked number; a terminal keeps the label’s instead', () => {
  const reply = { mobile: contradicts, ...notifies };
  const settle = (keepsContradictedPhone: boolean) =>
    settlePhone(label, reply, { takesMasked: false, knowsVirtualNumbers: true, keepsContradictedPhone }).phone;
  expect([settle(false), settle(true)]).toEqual(['', label]);
});
