import { phone } from './browser/phoneInUse';

type Handler = () => boolean;

function listenOn(handlers: Handler[]) {
  return (handler: Handler): (() => void) => {
    handlers.push(handler);
    return () => {
      const index = handlers.lastIndexOf(handler);
      if (index >= 0) handlers.splice(index, 1);
    };
  };
}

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
