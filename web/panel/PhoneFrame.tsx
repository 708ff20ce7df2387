/*
 * Draws the simulated phone: the app in an iframe, what the system lays over it, and the keys
 * below. What is on the screen follows from PhoneState, and presses go back to Phone, whose new
 * state then comes down as props. The ref to the iframe is shared with the status bar, which looks
 * through it at the app's page to choose its own colour.
 */
import { useEffect, useRef, useState, type RefObject } from 'react';
import type { Phone } from '@/native/browser/phone';
import type { PhoneState, SystemDialog } from '@/native/browser/state';
import { Icon } from './Icon';
import { isDarkUnder } from './pageColour';

/**
 * Milliseconds between two looks at the page's colour, so four a second.
 */
const colourCheck = 250;
const launchTime = 1500;

interface Props {
  phone: Phone;
  state: PhoneState;
  /** False: the app fills the window. */
  hasBody: boolean;
  /**
   * Runs at every load of the iframe, so again when the app's page reloads.
   */
  onLoad: () => void;
}

/**
 * Only hours and minutes are shown, so a tick every ten seconds is enough: the bar is at most
 * about ten seconds behind a new minute.
 */
function useTime() {
  const [now, setNow] = useState(() => new Date());
  useEffect(() => {
    const timer = setInterval(() => setNow(new Date()), 10000);
    return () => clearInterval(timer);
  }, []);
  return now.toLocaleTimeString('zh-CN', { hour: '2-digit', minute: '2-digit', hour12: false });
}

/** Its text is white over a dark page and dark over a light one. */
function StatusBar({ frame, isOverApp }: { frame: RefObject<HTMLIFrameElement | null>; isOverApp: boolean }) {
  const time = useTime();
  const [isLight, setLight] = useState(false);
  // The page is polled, as nothing tells the panel when its colour changes. The ref is read at
  // each tick, not once, so an iframe that is mounted later is found too. Setting the value it
  // already has costs no new rendering.
  useEffect(() => {
    const timer = setInterval(() => setLight(isDarkUnder(frame.current)), colourCheck);
    return () => clearInterval(timer);
  }, [frame]);
  // Over the home cover the text is light whatever the poll says, because the poll sees the app's
  // page and not the cover.
  return (
    <div className={isLight || !isOverApp ? 'status light' : 'status'} aria-hidden>
      <span>{time}</span>
      <svg width="58" height="14" viewBox="0 0 58 14" fill="currentColor">
        <rect x="0" y="9" width="2.6" height="4" rx=".8" />
        <rect x="4.2" y="6.5" width="2.6" height="6.5" rx=".8" />
        <rect x="8.4" y="4" width="2.6" height="9" rx=".8" />
        <rect x="12.6" y="1.5" width="2.6" height="11.5" rx=".8" />
        <rect x="27" y="2" width="24" height="10.5" rx="2.6" fill="none" stroke="currentColor" strokeWidth="1.2" />
        <rect x="29" y="4" width="14" height="6.5" rx="1.2" />
        <rect x="52.4" y="5.2" width="2" height="4" rx="1" />
      </svg>
    </div>
  );
}

/** The picture of the last campaign, over the app while it starts. */
function LaunchPicture({ address }: { address?: string }) {
  const [shown] = useState(address); // a new one waits for the next start
  const [isOver, setOver] = useState(false);
  // The time counts from mounting. PhoneFrame mounts this only while the app runs, so opening the
  // app after it has quit shows the picture again.
  useEffect(() => {
    const timer = setTimeout(() => setOver(true), launchTime);
    return () => clearTimeout(timer);
  }, []);
  return isOver || !shown ? null : <img className="cover launch" src={shown} alt="" />;
}

/**
 * The answer is the button's position, counted from 0, not its label. Labels serve as keys, so
 * they must differ within a dialog.
 */
function Dialog({ dialog, onChoose }: { dialog: SystemDialog; onChoose: (button: number) => void }) {
  return (
    <div className="cover shade">
      <div className="dialog" role="alertdialog" aria-label={dialog.title}>
        <h2>{dialog.title}</h2>
        <p>{dialog.text}</p>
        <footer>
          {dialog.buttons.map((label, index) => (
            <button key={label} onClick={() => onChoose(index)}>
              {label}
            </button>
          ))}
        </footer>
      </div>
    </div>
  );
}

/**
 * The back and restart keys hand over phone.pressBack and phone.restart as bare functions, so both
 * must work without being called on the phone.
 */
export function PhoneFrame({ phone, state, hasBody, onLoad }: Props) {
  // Null while the app isn't running, since there is no iframe then; isDarkUnder answers false for
  // it.
  const frame = useRef<HTMLIFrameElement>(null);
  return (
    <section className={hasBody ? 'phone' : 'phone bare'} aria-label="手机">
      <div className="screen">
        {state.isRunning ? (
          <iframe
            ref={frame}
            onLoad={onLoad}
            src={`app/${location.search}`}
            title="应用"
            allow="camera; clipboard-read; clipboard-write; autoplay"
          />
        ) : (
          <div className="cover off">
            <p>应用已退出</p>
            <button onClick={() => phone.start()}>重新打开</button>
          </div>
        )}
        {state.isInBackground && (
          <div className="cover home">
            <p>应用在后台</p>
            <button onClick={() => phone.setInBackground(false)}>回到应用</button>
          </div>
        )}
        {state.dialog && <Dialog dialog={state.dialog} onChoose={button => phone.closeDialog(button)} />}
        {phone.statusBarHeight > 0 && state.isRunning && <StatusBar frame={frame} isOverApp={!state.isInBackground} />}
        {state.isRunning && <LaunchPicture address={state.settings.launchPicture} />}
      </div>
      {hasBody && (
        <nav className="keys">
          <button onClick={phone.pressBack} disabled={!state.isRunning} aria-label="返回键" title="返回键（Esc）">
            <Icon name="back" />
            返回
          </button>
          <button
            onClick={() => phone.setInBackground(!state.isInBackground)}
            disabled={!state.isRunning}
            title="让应用转到后台"
          >
            <Icon name="home" />
            桌面
          </button>
          <button onClick={phone.restart} title="重新启动应用">
            <Icon name="restart" />
            重启
          </button>
        </nav>
      )}
    </section>
  );
}
