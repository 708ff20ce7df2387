/*
 * Builds an alert from the browser's `dialog` element and shows it as a modal, above the rest of
 * the page. Alerts with other words stay open underneath, so nothing has to be queued or brought
 * back; only an equal one is removed first. A button takes its dialog out of the page and then
 * runs its handler.
 */
import type { AlertButton } from './toast';

const look = `
dialog.system-alert{border:0;border-radius:10px;padding:0;width:290px;max-width:calc(100% - 40px);color:#333;font:16px/24px -apple-system,BlinkMacSystemFont,"Segoe UI",Roboto,sans-serif;overflow:hidden}
dialog.system-alert::backdrop{background:rgba(0,0,0,.45)}
.system-alert h2{font-size:18px;margin:20px 20px 0;text-align:center}
.system-alert p{margin:10px 20px 0;text-align:center;color:#666;font-size:15px;line-height:22px;white-space:pre-wrap;overflow-wrap:anywhere}
.system-alert h2:empty,.system-alert p:empty{display:none}
.system-alert h2:empty+p{margin-top:20px}
.system-alert form{display:flex;margin-top:20px;border-top:1px solid #e6e6e6}
.system-alert button{flex:1;min-height:50px;border:0;border-left:1px solid #e6e6e6;background:#fff;color:inherit;font:inherit;cursor:pointer}
.system-alert button:first-child{border-left:0}
.system-alert button:last-child{font-weight:700}
.system-alert button:active{background:#f2f2f2}`;

function element<Tag extends keyof HTMLElementTagNameMap>(tag: Tag, text = '') {
  const made = document.createElement(tag);
  // Set as text, so that markup in a title or message is shown as written and not parsed.
  made.textContent = text;
  return made;
}

/** What a phone's system does by itself: an alert over everything, closed by one of its buttons or for an equal one. */
export function systemAlert(title: string, message: string, buttons: AlertButton[]) {
  const words = `${title}\n${message}`;
  document
    .querySelectorAll<HTMLElement>('.system-alert')
    .forEach(open => open.dataset.words === words && open.remove());
  const dialog = element('dialog');
  dialog.className = 'system-alert';
  dialog.dataset.words = words;
  dialog.role = 'alertdialog';
  // Escape fires `cancel` first; preventing it keeps the question open.
  dialog.addEventListener('cancel', event => event.preventDefault());
  // Browsers let nobody hold a dialog back from a second Escape.
  dialog.addEventListener('close', () => dialog.isConnected && dialog.showModal());

  const row = element('form');
  row.method = 'dialog';
  for (const { text, onPress } of buttons) {
    const button = element('button', text);
    button.addEventListener('click', event => {
      // Keeps the click from submitting the form, since the next lines close the dialog
      // themselves.
      event.preventDefault();
      dialog.close();
      // `close` fires its event later, when the dialog has already left the page. Without the
      // removal the listener above would open it again.
      dialog.remove();
      onPress?.();
    });
    row.append(button);
  }
  // The style sheet travels inside the dialog and leaves the page with it.
  dialog.append(element('style', look), element('h2', title), element('p', message), row);
  document.body.append(dialog);
  dialog.showModal();
}
