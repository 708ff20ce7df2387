/*
 * Checks `blankSecrets` with nested objects, JSON text, an address and a list, and with two values
 * that must come back unchanged. Each row holds the name of its case, the input and the expected
 * copy.
 */
import { blankSecrets } from './secrets';

test.each([
  [
    'a login at any depth',
    { userInfo: { userId: 7, userPwd: 'digest', children: [{ token: 'T' }] } },
    { userInfo: { userId: 7, userPwd: '***', children: [{ token: '***' }] } },
  ],
  ['a JSON text', '{"password":"abc","userName":"station1"}', '{"password":"***","userName":"station1"}'],
  ['an address', 'http://127.0.0.1/h5?userId=7&token=T&sign=S', 'http://127.0.0.1/h5?userId=7&token=***&sign=S'],
  ['an upload', [{ qiNiuToken: 'T', fileName: 'a.jpg' }], [{ qiNiuToken: '***', fileName: 'a.jpg' }]],
  ['a text that only begins like JSON', '{运单号}已到站', '{运单号}已到站'],
  ['an empty secret', { superPwd: '' }, { superPwd: '' }],
])('blanks the secrets of %s', (_, value, shown) => {
  expect(blankSecrets(value)).toEqual(shown);
});
