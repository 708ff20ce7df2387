/*
 * Finds what answers a URL, by exact path first; /index.php is told apart by its `a` parameter.
 */
import type { Registry } from './registry';

const pathOf = ({ pathname, searchParams }: URL) =>
  pathname === '/index.php' ? `/index.php?a=${searchParams.get('a')}` : pathname;

export const findPage = ({ pages }: Registry, address: URL) => pages.get(pathOf(address));

export function findRoute({ pages, routes }: Registry, address: URL) {
  const path = pathOf(address);
  if (pages.has(path)) return undefined;
  return routes.get(path) ?? routes.get(`/${address.pathname.split('/')[1]}/*`);
}
