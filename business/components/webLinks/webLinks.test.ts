import { ShareOptionUtils } from '@/native/modules';
import { mayLoad, readSharedPage } from './webLinks';

const open = jest.fn();
const close = jest.fn();
const share = jest.fn();
const sharePlatform = jest.fn().mockRejectedValue(new Error('no WeChat'));
const load = (url: string) => mayLoad(url, { open, close, share });

beforeEach(() => {
  jest.clearAllMocks();
  Object.assign(ShareOptionUtils, { sharePlatform });
});

test.each([
  ['rnpage:SettingPage&tab=2&from=a=b', open, { page: 'SettingPage', params: { tab: '2', from: 'a' } }],
  ['rnpage:SettingPage', open, { page: 'SettingPage', params: {} }],
  ['share:http%3A%2F%2Fhost%2Fpage%3Fa%3D1&title=%E5%A5%BD', share, 'http://host/page?a=1&title=好'],
  [
    'wxminiprogram:ghid=gh_1&path=pages/a?b=1&c=2',
    sharePlatform,
    { platform: 'MiniProgram', appId: 'gh_1', url: 'pages/a?b=1&c=2' },
  ],
  ['weixin://dl/business/?t=1', close, undefined],
  ['http://gobacktolistvc/', close, undefined],
])('%s is for the app, not for the web page', (url, action, argument) => {
  expect(load(url)).toBe(false);
  expect(action.mock.calls).toEqual([argument === undefined ? [] : [argument]]);
});

test('calls and broken share links do nothing, ordinary addresses load', () => {
  expect([load('tel:10086'), load('share:%E5%'), load('http://host/rnpage:HomePage')]).toEqual([false, false, true]);
  expect([open, close, share, sharePlatform].flatMap(({ mock }) => mock.calls)).toEqual([]);
});

test('a shared page may bring its title and description', () => {
  expect(readSharedPage('http://host/page&title=年终补货&desc=满10卷包邮')).toEqual({
    address: 'http://host/page',
    title: '年终补货',
    desc: '满10卷包邮',
  });
  expect(readSharedPage('http://host/page')).toEqual({ address: 'http://host/page' });
});
