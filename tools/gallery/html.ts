/*
 * Builds two kinds of HTML page from records of pictures, as strings with one shared style. The
 * overview groups the pictures by feature and then by page, under a row of links to the features.
 * A sheet puts its pictures into one wrapping section, ready to be photographed itself. Both draw
 * a picture through `figure`, and differ in caption and in how the images load.
 */
import { groupBy } from 'es-toolkit/array';
import { escape } from 'es-toolkit/string';
import { screenSize } from '@/e2e/walk/Walker';
import { routeDescriptions } from '@/shell/routeDescriptions';

export interface Picture {
  feature: string;
  page: string;
  /** Data set and colour, as in "demo-orange". */
  variant: string;
  /**
   * Serves as link and image source alike, so it counts from the folder that the HTML lies in, as
   * in "demo-orange/home.png" for a page named home.
   */
  file: string;
  toasts: string[];
  faults: string[];
}

const style = `
  body { margin: 12px; font: 14px/1.4 system-ui, sans-serif; color: #222; background: #d9dce1 }
  nav { display: flex; flex-wrap: wrap; gap: 4px 14px }
  h2 { margin-top: 40px }
  small { font-weight: normal; color: #555 }
  section { display: flex; flex-wrap: wrap; gap: 12px }
  figure { margin: 0; width: ${screenSize.width}px; overflow-wrap: anywhere }
  img { display: block; width: 100%; aspect-ratio: ${screenSize.width} / ${screenSize.height}; background: #fff }
  strong { color: #c81e1e }
  .overview figure { width: 240px }`;

const documentOf = (body: string) =>
  `<!doctype html><html lang="en"><meta charset="utf-8"><title>Gallery</title><style>${style}</style>${body}</html>`;

/**
 * A fault is cut to 120 characters before it is escaped, so the cut can't split an entity.
 */
const figure = ({ file, toasts, faults }: Picture, caption: string, loading: 'lazy' | 'eager') => `
  <figure>
    <a href="${file}"><img src="${file}" loading="${loading}" alt=""></a>
    <figcaption>
      ${caption}
      ${toasts.map(text => `<small>toast: ${escape(text)}</small>`).join(' ')}
      ${faults.map(text => `<strong>${escape(text.slice(0, 120))}</strong>`).join(' ')}
    </figcaption>
  </figure>`;

/** All pictures by feature, a page's variants side by side. */
export function overviewHtml(pictures: Picture[]) {
  const features = Object.entries(groupBy(pictures, picture => picture.feature));
  const row = ([page, variants]: [string, Picture[]]) => `
    <h3>${page} <small>${(routeDescriptions as Record<string, string>)[page] ?? ''}</small></h3>
    <section class="overview">${variants.map(picture => figure(picture, picture.variant, 'lazy')).join('')}</section>`;
  const chapter = ([feature, own]: [string, Picture[]]) =>
    `<h2 id="${feature}">${feature}</h2>${Object.entries(groupBy(own, picture => picture.page))
      .map(row)
      .join('')}`;
  const links = features.map(([feature]) => `<a href="#${feature}">${feature}</a>`);
  return documentOf(`<h1>Every page of the app</h1><nav>${links.join('')}</nav>${features.map(chapter).join('')}`);
}

/**
 * Eager, because lazy images don't hold up the browser's load event, and a full-page screenshot
 * could come before those further down.
 */
export const sheetHtml = (pictures: Picture[]) =>
  documentOf(
    `<section>${pictures.map(picture => figure(picture, `${picture.feature}/${picture.page}`, 'eager')).join('')}</section>`,
  );
