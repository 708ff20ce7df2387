import { settings } from '@/settings';
import type { RouteParams } from './routes';

/** The route names and their pages. `shell/pages.ts` fills it in, since no floor below may import a page. */
// eslint-disable-next-line @typescript-eslint/no-empty-object-type
export interface Register {}

type Pages = Register extends { pages: infer Table } ? Table : never;
export type RouteName = Register extends { names: infer Name extends string } ? Name : never;

/** Each page loads when it is first opened. */
export type PageLoader = () => Promise<{ default: (props: never) => void }>;

/** A feature's `routes.ts`: its share of the table. */
export type FeatureRoutes = Partial<Record<RouteName, PageLoader>>;

/** What a page is opened with: its props, or its `navParams`. */
export type ParamsOf<Name extends RouteName> = Pages[Name] extends () => Promise<{
  default: (props: infer Props) => void;
}>
  ? Props extends { navParams: infer Params }
    ? Params
    : unknown extends Props
      ? Record<string, never>
      : Props
  : never;

/** The routes that can be opened without params. */
export type PlainRouteName = {
  [Name in RouteName]: Record<never, never> extends ParamsOf<Name> ? Name : never;
}[RouteName];

/** A page to open, with the params that it takes. */
export type Target =
  | { page: PlainRouteName; params?: undefined }
  | { [Name in RouteName]: { page: Name; params: ParamsOf<Name> } }[RouteName];

/** A page and its params as the arguments of a call: `open(...target: TargetArgs)`. */
export type TargetArgs =
  [page: PlainRouteName] | { [Name in RouteName]: [page: Name, params: ParamsOf<Name>] }[RouteName];

export const targetOf = (...[page, params]: TargetArgs) => ({ page, params }) as Target;

/**
 * The one way past the types, for names that come from the server in links and menus. An unknown name opens nothing,
 * and neither does the testers' page in a release build.
 */
export function serverTarget(page: string, params?: RouteParams) {
  const isBarred = page === 'ChangeTestHostPage' && settings.hostType === 'release';
  return { page: isBarred ? '' : page, params } as Target;
}
