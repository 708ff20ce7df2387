import { deviceStore } from '@/native/deviceStore';

const key = 'systemInfo:isNeedRestart';

/** An installed script waits for the next start. */
export const setNeedRestart = () => deviceStore.setItem(key, 'need');
/** @public */
export const setRestarted = () => deviceStore.setItem(key, '');
export const isNeedRestart = async () => Boolean(await deviceStore.getItem(key));
