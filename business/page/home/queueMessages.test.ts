/*
 * Sends socket texts through a real store and checks three results: the waiting count in the
 * state, the phrases spoken, and the text passed on to other listeners. The store lives through
 * the whole run, so a count or voice setting made by one step still holds in the next.
 */
import { apiDeps } from '@/app/request/apiDeps';
import type { Dispatchable } from '@/app/store/middleware';
import { rootReducer } from '@/app/store/slices';
import { createStoreWithDevTool } from '@/app/store/store';
import { onDeviceEvent } from '@/native/events';
import { setTaskPickSetting } from '@/business/domain/queue/queueTasks';
import { takeQueueMessage } from './queueMessages';

const store = createStoreWithDevTool(rootReducer);
const passedOn: string[] = [];
onDeviceEvent('socketReceiverMsg', text => passedOn.push(text));

/**
 * Taking the text off the list also empties it for the next call.
 */
function hear(message: unknown) {
  const spoken: string[] = [];
  const text = typeof message === 'string' ? message : JSON.stringify(message);
  store.dispatch(takeQueueMessage(text, phrase => spoken.push(phrase)) as Dispatchable);
  expect(passedOn.pop()).toBe(text);
  return [store.getState().queueTask.waitNum, spoken.join(' ')];
}

test.each([
  [3, '3', '取件任务已接收 3 人'],
  ['10', '10', '取件任务已接收 1 十 人'],
  [25, '25', '取件任务已接收 2 十 5 人'],
  [0, '0', ''],
  [100, '100', ''],
  [undefined, '', ''],
])('%s customers wait', (waitNum, counted, spoken) => {
  store.dispatch(setTaskPickSetting({ pickTaskVoiceRemind: 1 }));
  expect(hear({ type: 'createTask', content: { waitNum } })).toEqual([counted, spoken]);
  store.dispatch(setTaskPickSetting({ pickTaskVoiceRemind: 0 }));
  expect(hear({ type: 'updateTaskStatus', content: { waitNum } })).toEqual([counted, '']);
});

// The count stays at '4' because these messages dispatch no new one; the text 'null' must not
// break reading the type.
test('other messages are only passed on', () => {
  hear({ type: 'createTask', content: { waitNum: 4 } });
  for (const message of ['no JSON', 'null', { type: 'other' }, { type: 'connectSuccess', content: { clientId: 'c1' } }])
    expect(hear(message)).toEqual(['4', '']);
  expect(apiDeps.clientId).toBe('c1');
});
