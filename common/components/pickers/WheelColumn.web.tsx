/*
 * Builds a wheel from a scrolling `div` with scroll snapping. Row n is in the middle when
 * `scrollTop` is n times `rowHeight`, and both directions rely on that: effects write `position`
 * into `scrollTop`, and `followTurns` reads the row back from it. Scroll events move the highlight
 * at once, but `onTurn` waits until none has come for `restTime`. A `position` that answers such a
 * turn finds the wheel in place and moves nothing.
 */
import { useEffect, useEffectEvent, useLayoutEffect, useRef, useState, type CSSProperties } from 'react';
import { Text } from 'react-native';
import { ThemeColors } from '@/common/base/theme';
import { dropComingTap } from '../dialogs/dropComingTap';
import type { WheelColumnProps } from './wheelColumnProps';

const restTime = 120; // without a scroll event

/** One wheel of texts, turned by finger, mouse or mouse wheel; a browser's scroll view can't rest on a row by itself. */
export function WheelColumn({
  texts,
  position,
  onTurn,
  width,
  rowHeight = 44,
  rows = 5,
  textStyle,
  selectedStyle,
  lineColor = ThemeColors.lineColor,
}: WheelColumnProps) {
  const scroller = useRef<HTMLDivElement>(null);
  const [middle, setMiddle] = useState(position);
  // Sees the latest props, so the listeners needn't be attached again at each render. A rest on
  // the chosen row reports nothing, as after the wheel was moved by `position` itself. The bound
  // covers a list that got shorter while the timer ran.
  const rest = useEffectEvent((reached: number) => {
    if (reached !== position && reached < texts.length) onTurn(reached);
  });

  useLayoutEffect(() => {
    scroller.current!.scrollTop = position * rowHeight;
    // eslint-disable-next-line react-hooks/exhaustive-deps -- only where the wheel starts; later it turns there
  }, []);
  useEffect(() => followTurns(scroller.current!, rowHeight, setMiddle, reached => rest(reached)), [rowHeight]);
  // Compares rounded rows, so a snap that is still settling isn't cut short: with rows of 44, a
  // `scrollTop` of 100 is 2.27 and counts as row 2.
  useEffect(() => {
    const { scrollTop } = scroller.current!;
    // At once: a slow machine pauses within a glide, and the wheel would take the row it is passing.
    if (Math.round(scrollTop / rowHeight) !== position) scroller.current!.scrollTop = position * rowHeight;
  }, [position, rowHeight, texts]);

  // Room above and below lets the first and last row reach the middle: 44 * (5 - 1) / 2 = 88,
  // which is also the top of the mark.
  const space = (rowHeight * (rows - 1)) / 2;
  return (
    <div style={{ position: 'relative', width, height: rowHeight * rows, userSelect: 'none' }}>
      <div ref={scroller} role="listbox" style={{ ...wheelStyle, paddingBlock: space }}>
        {texts.map((text, index) => (
          <div
            key={index}
            role="option"
            aria-selected={index === position}
            style={{
              display: 'flex',
              justifyContent: 'center',
              height: rowHeight,
              scrollSnapAlign: 'center',
              cursor: 'pointer',
            }}
            onClick={() => onTurn(index)}
          >
            <Text numberOfLines={1} style={[{ lineHeight: rowHeight }, textStyle, index === middle && selectedStyle]}>
              {text}
            </Text>
          </div>
        ))}
      </div>
      <div style={{ ...markStyle, top: space, height: rowHeight, borderBlock: `1px solid ${lineColor}` }} />
    </div>
  );
}

const shade = 'linear-gradient(transparent, black 45%, black 55%, transparent)';
const wheelStyle: CSSProperties = {
  height: '100%',
  boxSizing: 'border-box',
  overflowY: 'auto',
  overscrollBehavior: 'contain',
  scrollbarWidth: 'none',
  scrollSnapType: 'y mandatory',
  maskImage: shade,
};
const markStyle: CSSProperties = {
  position: 'absolute',
  left: 0,
  right: 0,
  boxSizing: 'border-box',
  pointerEvents: 'none',
};

function followTurns(
  wheel: HTMLElement,
  rowHeight: number,
  onPass: (row: number) => void,
  onRest: (row: number) => void,
) {
  const listeners = new AbortController();
  const { signal } = listeners;
  const middle = () => Math.round(wheel.scrollTop / rowHeight);
  let timer: ReturnType<typeof setTimeout>;
  let held: { y: number; scrollTop: number; isDragged: boolean } | undefined;

  const scrolled = () => {
    onPass(middle());
    clearTimeout(timer);
    timer = setTimeout(() => {
      // A mouse held still during a drag hasn't chosen yet; `release` starts the wait again.
      if (held) return;
      wheel.style.scrollSnapType = 'y mandatory';
      onRest(middle());
    }, restTime);
  };
  const drag = (event: MouseEvent) => {
    if (!held) return;
    const distance = event.clientY - held.y;
    // Up to 4 pixels still count as a click. Once passed, the press stays a drag even if the mouse
    // returns.
    if (Math.abs(distance) > 4) held.isDragged = true;
    if (!held.isDragged) return;
    // Mandatory snapping would work against the drag by pulling the wheel to a row; `scrolled`
    // turns it on again at rest.
    wheel.style.scrollSnapType = 'none';
    wheel.scrollTop = held.scrollTop - distance;
  };
  const release = () => {
    if (held?.isDragged) {
      dropComingTap();
      wheel.scrollTo({ top: middle() * rowHeight, behavior: 'smooth' });
      // Called directly, because a wheel that already stands exactly on a row gets no scroll event
      // from `scrollTo`, and the turn would go unreported.
      scrolled();
    }
    held = undefined;
  };

  wheel.addEventListener('scroll', scrolled, { passive: true, signal });
  wheel.addEventListener(
    'mousedown',
    ({ clientY }) => (held = { y: clientY, scrollTop: wheel.scrollTop, isDragged: false }),
    { signal },
  );
  // On the window, so that a drag goes on and ends outside the wheel too.
  window.addEventListener('mousemove', drag, { signal });
  window.addEventListener('mouseup', release, { signal });
  return () => {
    clearTimeout(timer);
    listeners.abort();
  };
}
