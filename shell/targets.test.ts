import { pushRoute } from '@/app/navigation/actions';
import { serverTarget } from '@/app/navigation/targets';
import { emitDeviceEvent } from '@/native/events';
import { settings } from '@/settings';

/** Never run: the types must refuse each of these. */
export function mistakes() {
  // @ts-expect-error a misspelt route
  pushRoute({ page: 'SetingPage' });
  // @ts-expect-error missing params
  pushRoute({ page: 'PicInfoPage' });
  // @ts-expect-error a misspelt param
  pushRoute({ page: 'ForgetPasswordPage', params: { phoneNumber: '1' } });
  // @ts-expect-error params for a page that takes none
  pushRoute({ page: 'SettingPage', params: { tab: 1 } });
  // @ts-expect-error a wrong payload
  emitDeviceEvent('hhh', 'waiting');
  // @ts-expect-error a missing payload
  emitDeviceEvent('onSelectedTab');
}

test.each([
  ['release', ''],
  ['test', 'ChangeTestHostPage'],
] as const)("in a %s build a link to the testers' page opens %j", (hostType, opened) => {
  jest.replaceProperty(settings, 'hostType', hostType);
  expect(serverTarget('ChangeTestHostPage').page).toBe(opened);
});
