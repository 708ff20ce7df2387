import { createRoot } from 'react-dom/client';
import { Phone } from '@/native/browser/phone';
import { Page, panelQuery } from './Page';
import { getSoundPhrase } from './soundPhrases';
import './controls.css';
import './phone.css';
import './panel.css';

const phone = new Phone(getSoundPhrase);
// The app reads the bar's height once, as it loads.
phone.statusBarHeight = panelQuery.matches ? 24 : 0;
window.device = phone;

void navigator.serviceWorker?.register('files-worker.js');

// The browser's back button is the phone's back key. An app that it has sent to the background lets the page go.
history.pushState(null, '');
addEventListener('popstate', () => {
  if (phone.state.isInBackground || !phone.state.isRunning) return history.back();
  history.pushState(null, '');
  phone.pressBack();
});
addEventListener('keydown', event => {
  if (event.key === 'Escape' && !event.isComposing) phone.pressBack();
});

createRoot(document.getElementById('page') as HTMLElement).render(<Page phone={phone} />);
