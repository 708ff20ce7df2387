/*
 * Checks that unknown actions are rejected with a readable message, both inside a gateway and as a
 * whole path.
 */
import { call } from '@/station/demoStation';

test('the gateway refuses what it does not know, in words', async () => {
  await expect(call('tvSendAppApi/post', { actionName: 'appSend/simpleSend' })).rejects.toThrow('暂不支持');
  // Every plain object inherits this name, so a bare property lookup would find something here.
  await expect(call('constructor')).rejects.toThrow('暂不支持');
});
