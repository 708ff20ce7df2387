import { getScreenHeight, getScreenWidth } from '@/common/base/screen';
import { platformName } from '@/native/platform';

/** Pages test whether `postMessage` is the browser's own by its text; ours passes everything on and reads the same. */
const patchPostMessageJsCode = `(function () {
  var own = window.postMessage;
  var patched = function (message, targetOrigin, transfer) {
    return own.call(window, message, targetOrigin, transfer);
  };
  patched.toString = function () {
    return 'function postMessage() { [native code] }';
  };
  window.postMessage = patched;
})();`;

/** What runs in every web page after it has loaded: the patch, what the page may know of the app, the caller's script. */
export function webPageScript(callerScript?: string) {
  const injectedAppInfo = {
    appCode: '',
    platform: platformName(),
    width: String(getScreenWidth()),
    height: String(getScreenHeight()),
  };
  const scripts = [
    patchPostMessageJsCode,
    `window.injectedAppInfo = ${JSON.stringify(injectedAppInfo)};`,
    callerScript,
  ];
  return scripts.filter(Boolean).join('\n');
}
