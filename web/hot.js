// Fast refresh in the browser: what React Native's own runtime does on a phone.
import HMRClient from 'metro-runtime/src/modules/HMRClient';
import * as Refresh from 'react-refresh/runtime';

Refresh.injectIntoGlobalHook(window);
window.__ReactRefresh = {
  ...Refresh,
  performFullRefresh: () => location.reload(),
  performReactRefresh: () => (Refresh.hasUnrecoverableErrors() ? location.reload() : Refresh.performReactRefresh()),
};
const bundle = document.currentScript.src;
const client = new HMRClient(`ws://${new URL(bundle).host}/hot`);
client.on('error', error => console.error('[hot]', error.message));
client.send(JSON.stringify({ type: 'register-entrypoints', entryPoints: [bundle] }));
client.enable();
