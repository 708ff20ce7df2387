import type { ComponentType } from 'react';
import { routeRegistry, type NavigationOptions, type Route, type RouteParams, type RouteTable } from './routes';

/** What the navigator passes to every page. */
interface ScreenProps {
  navigation: { state: Route };
}

export interface Page {
  screen: ComponentType<ScreenProps>;
  navigationOptions: NavigationOptions;
}

export type Pages = Partial<Record<string, Page>>;

export const getParams = ({ navigation }: ScreenProps) => navigation.state.params ?? {};

/** The params that a page was opened with, asked of the page itself or of its props. */
export const getNavParams = (page: ScreenProps | { props: ScreenProps }) =>
  getParams('props' in page ? page.props : page);

/** A page's params reach it whole as `navParams` and each as a prop of its own; the navigator's own props win. */
export function withNavParams(Screen: ComponentType<RouteParams>) {
  return function ScreenWithParams(props: ScreenProps) {
    const navParams = getNavParams(props);
    return <Screen navParams={navParams} {...navParams} {...props} />;
  };
}

/** Registers the table of pages and readies each for the navigator. */
export function createRoute(table: RouteTable): Pages {
  routeRegistry.setRoutes(table);
  const pages: Pages = {};
  for (const [name, entry] of Object.entries(table)) {
    const screen = typeof entry === 'function' ? entry : entry.screen;
    const options = 'navigationOptions' in entry ? entry.navigationOptions : undefined;
    pages[name] = { screen: withNavParams(screen), navigationOptions: { gesturesEnabled: true, ...options } };
  }
  return pages;
}
