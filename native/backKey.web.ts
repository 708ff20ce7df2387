import { listenOn, type Handler } from '@/common/base/listenOn';
import { phone } from './browser/phoneInUse';

const ofPages: Handler[] = [];
const ofLayers: Handler[] = [];

export const onBackKey = listenOn(ofPages);
/** For modal layers, which get the key before any page, whoever began to listen first. */
export const onLayerBackKey = listenOn(ofLayers);

/** As on the phone: with no handler left to take it, the key puts the app into the background. */
export function pressBackKey() {
  const isTaken = [...ofPages, ...ofLayers].reverse().some(handler => handler());
  if (!isTaken) phone.setInBackground(true);
}
