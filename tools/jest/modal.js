// React Native's own stand-in for Modal shows every layer at once and reports nothing. This one has a phone's manners.
const { createContext, createElement, use, useEffectEvent, useLayoutEffect, useRef, useState } = require('react');
const { Platform } = require('react-native');
const { Presenter, window } = require('./presenter');

const isIos = Platform.OS === 'ios';
const fadeTime = 250;

const PresenterContext = createContext(window);

function Modal({ visible = true, children, ...props }) {
  const presenter = use(PresenterContext);
  // Layers among the children ask this presenter instead of the outer one, so a nested Modal can
  // show while this one is up.
  const [ownPresenter] = useState(() => new Presenter());
  const [isPresented, setPresented] = useState(false);
  const isMounted = useRef(true);
  useLayoutEffect(() => () => void (isMounted.current = false), []);
  // Reads the latest props, so a timer set earlier still calls the current handler.
  const report = useEffectEvent(event => props[event]?.());
  useLayoutEffect(() => {
    // On iOS a refused layer stays unseen, and isn't tried again until a dependency of this effect
    // changes.
    if (!visible || !presenter.take(isIos)) return;
    setPresented(true);
    let hasAppeared = false;
    const appearing = setTimeout(() => {
      hasAppeared = true;
      report('onShow');
    }, fadeTime);
    return () => {
      // Hidden within the 250 ms, a layer never reports onShow.
      clearTimeout(appearing);
      setPresented(false);
      if (isIos && (!hasAppeared || ownPresenter.hasLayer())) return; // iOS drops this dismissal: an empty layer stays for good
      // The place becomes free only after the fade, even if the component has gone; onDismiss
      // needs one that is still mounted.
      setTimeout(() => {
        presenter.free();
        if (isIos && isMounted.current) report('onDismiss');
      }, fadeTime);
    };
  }, [visible, presenter, ownPresenter]);
  if (!isPresented) return null;
  const layer = createElement('Modal', { visible, ...props }, children);
  return createElement(PresenterContext, { value: ownPresenter }, layer);
}

module.exports = { __esModule: true, default: Modal };
