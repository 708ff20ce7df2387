/*
 * Pins down what an edit sends and how a problem choice changes from step to step.
 */
import { changesOf, type EditTitle } from './editedFields';
import {
  chooseKind,
  chooseReason,
  firstProblem,
  reasonsOf,
  statusOf,
} from '@/business/components/parcel/problemChoice';

const yuantong = { companyId: 2, companyName: '圆通速递' };

// The content before the edit is '7801' in all rows. The first row repeats it with a new company,
// so the number is left out; the name row repeats it too, yet is sent, because that comparison
// covers just the waybill.
test.each<[EditTitle, string, object | undefined, object]>([
  ['运单号', '7801', yuantong, yuantong],
  ['运单号', '7802', undefined, { mailNo: '7802' }],
  ['姓名', '7801', undefined, { recipientName: '7801' }],
  ['手机号', '13857128642', undefined, { recipientMobile: '13857128642' }],
  ['备注', '易碎', undefined, { comment: '易碎' }],
])('%s %s: only what changes is sent', (title, text, selectCompany, changes) => {
  expect(changesOf(title, { text, content: '7801', selectCompany })).toEqual(changes);
});

test('a problem has the reasons of its kind, and another one can be typed', () => {
  expect([statusOf(firstProblem), firstProblem.waitTakeCommit]).toEqual(['3', '包裹破损']);
  const other = chooseReason(firstProblem, reasonsOf(firstProblem).indexOf('其他原因'));
  expect(other).toMatchObject({ waitTakeCommit: '其他原因', isCommitModel: true });
  // Changing the kind drops the typed text and starts at the new kind's first reason.
  const unusual = chooseKind({ ...other, waitTakeCommit: '客户搬家了' }, 1);
  expect(unusual).toMatchObject({ waitTakeCommit: '无人取件', commitSelectIndex: 0, isCommitModel: true });
  expect(statusOf(unusual)).toBe('4');
});
