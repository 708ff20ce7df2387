/**
 * Draws the panel's line icons from one table of SVG paths. `IconName` is derived from the table's
 * keys, so a new entry can be used by name at once and a misspelt name fails the type check. The
 * paths are drawn for a box of 24 by 24 units and as outlines, since `Icon` strokes them and fills
 * nothing.
 */
const paths = {
  back: 'M14.5 5.5 8 12l6.5 6.5',
  home: 'M6 6h12v12H6z',
  restart: 'M18.5 9A7 7 0 1 0 19 13.5M19 5v4.5h-4.5',
  scan: 'M4 8.5V5.8A1.8 1.8 0 0 1 5.8 4h2.7M15.5 4h2.7A1.8 1.8 0 0 1 20 5.8v2.7M20 15.5v2.7a1.8 1.8 0 0 1-1.8 1.8h-2.7M8.5 20H5.8A1.8 1.8 0 0 1 4 18.2v-2.7M4.5 12h15',
  voice: 'M9 6.5a3 3 0 0 1 6 0v5a3 3 0 0 1-6 0zM5.5 11.5a6.5 6.5 0 0 0 13 0M12 18v2.5',
  sound: 'M4 9.5h3.3L12.5 5.5v13l-5.2-4H4zM16 9.2a4 4 0 0 1 0 5.6M18.6 6.8a7.5 7.5 0 0 1 0 10.4',
  printer:
    'M7.5 8.5V4h9v4.5M7.5 16.5h-2A1.5 1.5 0 0 1 4 15v-5a1.5 1.5 0 0 1 1.5-1.5h13A1.5 1.5 0 0 1 20 10v5a1.5 1.5 0 0 1-1.5 1.5h-2M7.5 13.5h9V20h-9z',
  phone: 'M9 3.5h6a2 2 0 0 1 2 2v13a2 2 0 0 1-2 2H9a2 2 0 0 1-2-2v-13a2 2 0 0 1 2-2zM11 17.5h2',
  log: 'M5 5.5h14M5 10h14M5 14.5h14M5 19h8',
  tick: 'm5.5 12.5 4.3 4.3 8.7-9',
  outside: 'M10 6H6.5A1.5 1.5 0 0 0 5 7.5v10A1.5 1.5 0 0 0 6.5 19h10a1.5 1.5 0 0 0 1.5-1.5V14M14 5h5v5M19 5l-7.5 7.5',
  person: 'M8.5 8a3.5 3.5 0 1 0 7 0 3.5 3.5 0 0 0-7 0zM5 19.5c.5-3.4 3.2-5 7-5s6.5 1.6 7 5',
  bell: 'M6.5 10.5a5.5 5.5 0 0 1 11 0v3.5l1.5 2.5H5L6.5 14zM10.5 19.5h3',
  lock: 'M7 10.5h10a1.5 1.5 0 0 1 1.5 1.5v6.5A1.5 1.5 0 0 1 17 20H7a1.5 1.5 0 0 1-1.5-1.5V12A1.5 1.5 0 0 1 7 10.5zM8.5 10.5V8a3.5 3.5 0 0 1 7 0v2.5M12 14.5V16',
  place:
    'M12 20.5c-4-3.8-6.2-7-6.2-10.2a6.2 6.2 0 0 1 12.4 0c0 3.2-2.2 6.4-6.2 10.2zM10 10.2a2 2 0 1 0 4 0 2 2 0 0 0-4 0z',
} as const;

export type IconName = keyof typeof paths;

/**
 * The stroke takes the text colour of its surroundings, so states such as active need no icon of
 * their own. It is hidden from screen readers, so a button with nothing but an icon needs a label.
 */
export const Icon = ({ name }: { name: IconName }) => (
  <svg
    width="20"
    height="20"
    viewBox="0 0 24 24"
    fill="none"
    stroke="currentColor"
    strokeWidth="1.8"
    strokeLinecap="round"
    strokeLinejoin="round"
    aria-hidden
  >
    <path d={paths[name]} />
  </svg>
);
