import { delay } from 'es-toolkit';
import { copyText, readCopiedText } from '@/native/clipboard';

const phoneInText = /(0\d{2,3}|85[236])\d{7,8}|[48]00\d{6}|1[\d*]{10}/;

export const checkContentIsPhone = (text: string) => phoneInText.test(text.replaceAll('-', ''));

/** What was copied since stays. */
export async function emptyClipboard(offered: string) {
  if ((await readCopiedText()) === offered) copyText('');
}

/** Offers a copied text that holds a phone number for five seconds, and then takes it off the clipboard. */
export async function watchClipboard(offer: (text: string) => void, withdraw: (text: string) => void) {
  await delay(500);
  const text = await readCopiedText();
  if (!checkContentIsPhone(text)) return;
  offer(text);
  await delay(5000);
  withdraw(text);
  await emptyClipboard(text);
}
