/*
 * Plays a script update from search to restart, with the phone's settings as its memory.
 * `waitingScript` decides whether an update is offered and whether it may be installed;
 * `runningScript` holds the one in use. The download only reports progress.
 */
import type { ScriptPackage } from '../moduleTypes';
import type { ModuleTwins } from './moduleTwins';
import type { Phone } from './phone';

const progressEvent = 'ScriptUpdate_progress';
const packageSize = 1_048_576;
const parts = 4;

/** The update server's side: whether a newer script waits there is set in the device panel. */
export function scriptUpdateTwins(phone: Phone): ModuleTwins {
  const settings = () => phone.state.settings;

  function describeNext(): ScriptPackage {
    // One above the running label: `v3` gives `v4`, and with no running script the 0 gives `v1`.
    const label = `v${Number(settings().runningScript?.label.slice(1) ?? 0) + 1}`;
    return { label, description: '修复已知问题', packageSize, packageHash: label, downloadUrl: `/updates/${label}` };
  }

  return {
    ScriptUpdateUtils: {
      findUpdate: async () => (settings().waitingScript === 'none' ? null : describeNext()),
      async downloadUpdate({ packageSize: totalBytes }) {
        for (let part = 1; part <= parts; part++) {
          await new Promise(resolve => setTimeout(resolve, 150));
          // For 1,048,576 bytes the four events report 262,144, 524,288, 786,432 and 1,048,576.
          phone.emit(progressEvent, { receivedBytes: (totalBytes * part) / parts, totalBytes });
        }
      },
      async installUpdate(update) {
        // A forged package is offered and downloaded like a signed one; it is refused only here.
        if (settings().waitingScript !== 'signed') {
          const refusal = '更新包的签名不符，没有安装';
          phone.log(refusal);
          throw new Error(refusal);
        }
        phone.set({ waitingScript: 'none' });
        // The switch waits for the app's end, so until then `getRunningUpdate` still answers with
        // the old script.
        phone.untilAppEnds(() => phone.set({ runningScript: update }));
        phone.log(`脚本 ${update.label} 已安装，下次启动时生效`);
      },
      getRunningUpdate: async () => settings().runningScript ?? null,
      restartApp: () => phone.restart(),
    },
  };
}
