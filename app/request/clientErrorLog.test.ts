/*
 * Checks how a failed request's form text is split into fields, and that its report goes out only
 * on request and without token or password.
 */
import { getBodyFormString, onRequestErrorHandler } from './clientErrorLog';
import { fetchAPI } from './transport';

jest.mock('@/native/credentials', () => ({}));
jest.mock('./transport', () => ({ fetchAPI: jest.fn() }));

// Only `data` is percent-decoded and parsed, so `c` stays "%20". "100%" cannot be decoded and is
// kept as it stands.
test.each([
  ['a=1&b=2', { a: '1', b: '2' }],
  ['data=%7B%22id%22%3A7%7D&c=%20', { data: { id: 7 }, c: '%20' }],
  ['data=100%', { data: '100%' }],
  ['', {}],
  [undefined, {}],
])('reads the form text %s', (text, fields) => {
  expect(getBodyFormString(text)).toEqual(fields);
});

test('reports a failed request without its secrets, and only when asked to', async () => {
  // The report itself fails here, so the awaited calls below also prove that the handler swallows
  // that failure.
  const report = jest.mocked(fetchAPI).mockRejectedValue(new Error('offline'));
  await onRequestErrorHandler({ requestURL: 'x' });
  expect(report).not.toHaveBeenCalled();
  await onRequestErrorHandler({
    isTrackResponse: true,
    requestURL: 'x',
    requestHeader: { token: 'T-1', Host: 'h' },
    requestBody: 'userPwd=P-1&id=3',
  });
  const sent = JSON.stringify(report.mock.calls);
  expect(sent).toContain('"request_body":{"id":"3"}');
  expect(sent).not.toMatch(/T-1|P-1/);
});
