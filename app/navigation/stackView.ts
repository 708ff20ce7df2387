import { Animated } from 'react-native';
import type { Route } from './routes';

/** One page on its way in or out at the right edge. */
export interface Motion {
  route: Route;
  offset: Animated.Value;
  isLeaving?: boolean;
  /** A finger holds the page. */
  isDragged?: boolean;
}

/** What is rendered of the stack: its pages, and the page that is moving. */
export interface StackView {
  routes: Route[];
  motion?: Motion;
}

const has = (routes: Route[], route?: Route) => routes.some(({ key }) => key === route?.key);

/** A page put on top slides in, a page left slides out; any other change shows at once. */
export function followStack({ routes: before, motion }: StackView, routes: Route[]): StackView {
  const [oldTop, newTop] = [before.at(-1), routes.at(-1)];
  if (!oldTop || !newTop) return { routes };
  if (oldTop.key === newTop.key) return { routes, motion };
  if (has(routes, oldTop)) return { routes, motion: { route: newTop, offset: new Animated.Value(1) } };
  if (!has(before, newTop)) return { routes };
  const offset = motion?.route.key === oldTop.key ? motion.offset : new Animated.Value(0);
  return { routes, motion: { route: oldTop, offset, isLeaving: true } };
}

export function startDrag(view: StackView): StackView {
  const route = view.routes.at(-1);
  return route ? { ...view, motion: { route, offset: new Animated.Value(0), isDragged: true } } : view;
}
