/**
 * Every drawing of the app, on a grid of 24 with lines of 1.8 and round ends. `line` and `solid` take the icon's colour,
 * `accent` is the one coloured detail, `cut` shows the ground through a solid shape, and `raised` is a solid shape set
 * off from the one behind it. A new drawing needs a row here and nothing else.
 */
export interface Drawing {
  /**
   * Stroked but not filled, because `Icon` sets the fill of the whole picture to none. It is
   * painted first, so every other part of the same drawing lies over it. A stroke of 1.8 reaches
   * 0.9 to each side of its path, so points nearer than 0.9 to the edge of the grid would lose
   * part of the line. Separate strokes share one text, each begun by its own `M`.
   */
  line?: string;
  /**
   * Filled and stroked in the same colour, so the visible shape is 0.9 larger all round than its
   * path, with rounded corners. The dot in `picture` has a radius of 0.8 in the path but shows
   * with 1.7. Leave room for this when placing a solid shape near another part or near the edge.
   */
  solid?: string;
  /**
   * No real hole, but a line painted in `groundColor` over the solid shape. That colour is white
   * unless the caller gives another, so on a coloured ground the caller has to pass it or the
   * detail shows up white. It is painted after `solid` and `raised`; without a shape beneath, it
   * would vanish into the ground.
   */
  cut?: string;
  /**
   * Filled in the icon's colour and outlined in `groundColor`, which leaves a gap towards the
   * shape behind. The outline of 1.4 lies centred on the path: 0.7 covers the shape behind and 0.7
   * is taken from this one. It works only because it is painted after `solid`. In `chat` it
   * separates the front bubble from the back one, which would otherwise merge into one blot.
   */
  raised?: string;
  /**
   * Stroked only, and painted last, so it lies on top of the other parts. Its colour falls back to
   * the icon's own when the caller gives none, so a drawing has to be readable in a single colour
   * too.
   */
  accent?: string;
}

/**
 * `satisfies` checks the rows against `Drawing`, so a misspelt part doesn't compile, yet keeps the
 * exact keys for `DrawingName`; a `Record<string, Drawing>` annotation would let any text pass as
 * a name. Capital path commands take absolute positions, small ones are relative to the last
 * point. Circles are two half arcs: `M3.5 12a8.5 8.5 0 1 0 17 0a8.5 8.5 0 1 0-17 0z` starts at the
 * left, goes 17 across and returns, which gives the centre 12,12 and the radius 8.5. A stroke of
 * only `v.1` shows as a dot, thanks to the round ends.
 */
const table = {
  'tab-home': { line: 'M4 11.2 12 4.2l8 7M6 9.8v8.7A1.5 1.5 0 0 0 7.5 20h9a1.5 1.5 0 0 0 1.5-1.5V9.8M12 19.8v-4.6' },
  'tab-home-on': {
    solid: 'M12 4.2 4 11.2h2v7.3A1.5 1.5 0 0 0 7.5 20h9a1.5 1.5 0 0 0 1.5-1.5v-7.3h2z',
    cut: 'M12 19.8v-4.6',
  },
  'tab-parcel': {
    line: 'M4 8.8 5.9 4.5h12.2L20 8.8v9.7a1.5 1.5 0 0 1-1.5 1.5h-13A1.5 1.5 0 0 1 4 18.5zM4 8.8h16M12 4.5v8',
  },
  'tab-parcel-on': {
    solid: 'M4 8.8 5.9 4.5h12.2L20 8.8v9.7a1.5 1.5 0 0 1-1.5 1.5h-13A1.5 1.5 0 0 1 4 18.5z',
    cut: 'M4 8.8h16M12 4.5v8',
  },
  'tab-data': {
    line: 'M6.5 4h11a2.5 2.5 0 0 1 2.5 2.5v11a2.5 2.5 0 0 1-2.5 2.5h-11a2.5 2.5 0 0 1-2.5-2.5v-11a2.5 2.5 0 0 1 2.5-2.5zM8.3 15.8v-3M12 15.8V8.2M15.7 15.8v-5',
  },
  'tab-data-on': {
    solid:
      'M6.5 4h11a2.5 2.5 0 0 1 2.5 2.5v11a2.5 2.5 0 0 1-2.5 2.5h-11a2.5 2.5 0 0 1-2.5-2.5v-11a2.5 2.5 0 0 1 2.5-2.5z',
    cut: 'M8.3 15.8v-3M12 15.8V8.2M15.7 15.8v-5',
  },
  'tab-me': { line: 'M8 8a4 4 0 1 0 8 0a4 4 0 1 0-8 0zM4.6 20c.6-3.7 3.5-5.6 7.4-5.6s6.8 1.9 7.4 5.6z' },
  'tab-me-on': { solid: 'M8 8a4 4 0 1 0 8 0a4 4 0 1 0-8 0zM4.6 20c.6-3.7 3.5-5.6 7.4-5.6s6.8 1.9 7.4 5.6z' },
  scan: {
    line: 'M4 8.5V5.8A1.8 1.8 0 0 1 5.8 4h2.7M15.5 4h2.7A1.8 1.8 0 0 1 20 5.8v2.7M20 15.5v2.7a1.8 1.8 0 0 1-1.8 1.8h-2.7M8.5 20H5.8A1.8 1.8 0 0 1 4 18.2v-2.7M4.5 12h15',
  },
  search: { line: 'M4.5 11a6.5 6.5 0 1 0 13 0a6.5 6.5 0 1 0-13 0zM15.8 15.8l4.2 4.2' },
  bell: { line: 'M6 16.8V11a6 6 0 0 1 12 0v5.8M4.3 16.8h15.4M10 20.2h4' },
  'bell-off': { line: 'M6 16.8V11a6 6 0 0 1 9.5-4.9M18 10.5v6.3M4.3 16.8h15.4M10 20.2h4M19.5 3.8 5 20' },
  dots: {
    solid:
      'M4.6 12a0.9 0.9 0 1 0 1.8 0a0.9 0.9 0 1 0-1.8 0zM11.1 12a0.9 0.9 0 1 0 1.8 0a0.9 0.9 0 1 0-1.8 0zM17.6 12a0.9 0.9 0 1 0 1.8 0a0.9 0.9 0 1 0-1.8 0z',
  },
  filter: { line: 'M4.5 5h15l-5.8 7v5.2L10.3 19v-7z' },
  settings: {
    line: 'M4 7.5h8.2M17.8 7.5H20M4 16.5h2.2M11.8 16.5H20M12.3 7.5a2.7 2.7 0 1 0 5.4 0a2.7 2.7 0 1 0-5.4 0zM6.3 16.5a2.7 2.7 0 1 0 5.4 0a2.7 2.7 0 1 0-5.4 0z',
  },
  torch: { line: 'M8 4h8v3.6l-2 3V19a1.2 1.2 0 0 1-1.2 1.2h-1.6A1.2 1.2 0 0 1 10 19v-8.4l-2-3zM8 7.6h8M12 12.8v1.8' },
  clock: { line: 'M4 12a8 8 0 1 0 16 0a8 8 0 1 0-16 0zM12 7.5V12l3 2' },
  mic: {
    line: 'M12 3.5h0a3 3 0 0 1 3 3v5a3 3 0 0 1-3 3h-0a3 3 0 0 1-3-3v-5a3 3 0 0 1 3-3zM5.5 11.5a6.5 6.5 0 0 0 13 0M12 18v2.5',
  },
  printer: {
    line: 'M7.5 8.5V4h9v4.5M7.5 16.5h-2A1.5 1.5 0 0 1 4 15v-5a1.5 1.5 0 0 1 1.5-1.5h13A1.5 1.5 0 0 1 20 10v5a1.5 1.5 0 0 1-1.5 1.5h-2M7.5 13.5h9V20h-9z',
  },
  picture: {
    line: 'M5.8 5h12.4a2 2 0 0 1 2 2v10a2 2 0 0 1-2 2H5.8a2 2 0 0 1-2-2V7a2 2 0 0 1 2-2zM4.5 16.8l4.7-3.6 3.3 2.6 3-2.6 4.2 3.3',
    solid: 'M8 9.8a.8.8 0 1 0 1.6 0a.8.8 0 1 0-1.6 0z',
  },
  eye: { line: 'M3 12s3.2-6 9-6 9 6 9 6-3.2 6-9 6-9-6-9-6zM9.4 12a2.6 2.6 0 1 0 5.2 0a2.6 2.6 0 1 0-5.2 0z' },
  'eye-off': {
    line: 'M3 12s3.2-6 9-6 9 6 9 6-3.2 6-9 6-9-6-9-6zM9.4 12a2.6 2.6 0 1 0 5.2 0a2.6 2.6 0 1 0-5.2 0zM19 4.5 5 19.5',
  },
  phone: { line: 'M9 3.5h6a2 2 0 0 1 2 2v13a2 2 0 0 1-2 2h-6a2 2 0 0 1-2-2v-13a2 2 0 0 1 2-2zM11 17.5h2' },
  lock: {
    line: 'M7 10.5h10a2 2 0 0 1 2 2v5.5a2 2 0 0 1-2 2h-10a2 2 0 0 1-2-2v-5.5a2 2 0 0 1 2-2zM8 10.5V8a4 4 0 0 1 8 0v2.5M12 14.3v2',
  },
  clear: { solid: 'M4 12a8 8 0 1 0 16 0a8 8 0 1 0-16 0z', cut: 'M9.3 9.3l5.4 5.4M14.7 9.3l-5.4 5.4' },
  sms: {
    line: 'M5.8 5.5h12.4a2 2 0 0 1 2 2v9a2 2 0 0 1-2 2h-12.4a2 2 0 0 1-2-2v-9a2 2 0 0 1 2-2zM4.8 7.3l7.2 5.9 7.2-5.9',
  },
  chat: {
    solid:
      'M9.6 4.6c3.6 0 6.3 2.2 6.3 5s-2.7 5-6.3 5c-.7 0-1.3-.1-1.9-.2L5.2 15.7l.5-2.3c-1.5-.9-2.4-2.3-2.4-3.8 0-2.8 2.7-5 6.3-5z',
    raised:
      'M15.8 10.7c2.9 0 5.1 1.8 5.1 4.1 0 1.2-.7 2.3-1.8 3.1l.4 1.9-2.1-1.1c-.5.1-1 .2-1.6.2-2.9 0-5.1-1.8-5.1-4.1s2.2-4.1 5.1-4.1z',
  },
  speaker: {
    line: 'M4 9.5h3.3L12.5 5.5v13l-5.2-4H4z',
    accent: 'M16 9.2a4 4 0 0 1 0 5.6M18.6 6.8a7.5 7.5 0 0 1 0 10.4',
  },
  ok: { solid: 'M3.5 12a8.5 8.5 0 1 0 17 0a8.5 8.5 0 1 0-17 0z', cut: 'M8.2 12.3l2.7 2.7 5-5.6' },
  off: { line: 'M3.5 12a8.5 8.5 0 1 0 17 0a8.5 8.5 0 1 0-17 0z' },
  warn: { solid: 'M12 4.2 21 19.5H3z', cut: 'M12 10v4M12 16.8v.1' },
  fail: { solid: 'M3.5 12a8.5 8.5 0 1 0 17 0a8.5 8.5 0 1 0-17 0z', cut: 'M12 7.8v5M12 16v.1' },
  in: {
    line: 'M4 14v4.5A1.5 1.5 0 0 0 5.5 20h13a1.5 1.5 0 0 0 1.5-1.5V14',
    accent: 'M12 3.8v10.7M7.8 10.5l4.2 4.2 4.2-4.2',
  },
  out: {
    line: 'M4 14v4.5A1.5 1.5 0 0 0 5.5 20h13a1.5 1.5 0 0 0 1.5-1.5V14',
    accent: 'M12 14.8V4M7.8 8.2 12 4l4.2 4.2',
  },
  send: { line: 'M20.2 3.8 3.8 10.3l6.3 3.6 3.6 6.3z', accent: 'M20.2 3.8l-10.1 10.1' },
  batchInput: { line: 'M3.5 13h8v7h-8zM12.5 13h8v7h-8z', accent: 'M8 5h8v7H8z' },
  photograph: {
    line: 'M3.8 9a1.5 1.5 0 0 1 1.5-1.5h2.8L9.6 5h4.8l1.5 2.5h2.8A1.5 1.5 0 0 1 20.2 9v8.5a1.5 1.5 0 0 1-1.5 1.5H5.3a1.5 1.5 0 0 1-1.5-1.5z',
    accent: 'M8.8 13a3.2 3.2 0 1 0 6.4 0a3.2 3.2 0 1 0-6.4 0z',
  },
  queuingForPickup: {
    line: 'M5 4h4a1 1 0 0 1 1 1v4a1 1 0 0 1-1 1h-4a1 1 0 0 1-1-1v-4a1 1 0 0 1 1-1zM15 4h4a1 1 0 0 1 1 1v4a1 1 0 0 1-1 1h-4a1 1 0 0 1-1-1v-4a1 1 0 0 1 1-1zM5 14h4a1 1 0 0 1 1 1v4a1 1 0 0 1-1 1h-4a1 1 0 0 1-1-1v-4a1 1 0 0 1 1-1z',
    accent: 'M14 14h2.5v2.5M20 14v2.5M14 20h2.5M20 20v-.1',
  },
  questionGoods: {
    line: 'M4 8.8 5.9 4.5h12.2L20 8.8v9.7a1.5 1.5 0 0 1-1.5 1.5h-13A1.5 1.5 0 0 1 4 18.5zM4 8.8h16',
    accent: 'M12 11.8v2.8M12 17.3v.1',
  },
  learn: {
    line: 'M12 6.8C10 5.3 7.3 4.8 4 5v13c3.3-.2 6 .3 8 1.8 2-1.5 4.7-2 8-1.8V5c-3.3-.2-6 .3-8 1.8z',
    accent: 'M12 6.8v13',
  },
  more: {
    line: 'M5.5 4h3.5a1.5 1.5 0 0 1 1.5 1.5v3.5a1.5 1.5 0 0 1-1.5 1.5h-3.5a1.5 1.5 0 0 1-1.5-1.5v-3.5a1.5 1.5 0 0 1 1.5-1.5zM5.5 13.5h3.5a1.5 1.5 0 0 1 1.5 1.5v3.5a1.5 1.5 0 0 1-1.5 1.5h-3.5a1.5 1.5 0 0 1-1.5-1.5v-3.5a1.5 1.5 0 0 1 1.5-1.5zM15 13.5h3.5a1.5 1.5 0 0 1 1.5 1.5v3.5a1.5 1.5 0 0 1-1.5 1.5h-3.5a1.5 1.5 0 0 1-1.5-1.5v-3.5a1.5 1.5 0 0 1 1.5-1.5z',
    accent: 'M13.5 7.25a3.25 3.25 0 1 0 6.5 0a3.25 3.25 0 1 0-6.5 0z',
  },
  moveData: { line: 'M4 12.5h6.5V20H4zM13.5 12.5H20V20h-6.5z', accent: 'M5.5 7h12.5M15 4l3 3-3 3' },
  plateStock: {
    line: 'M9 5.5H6.5A1.5 1.5 0 0 0 5 7v11.5A1.5 1.5 0 0 0 6.5 20h11a1.5 1.5 0 0 0 1.5-1.5V7a1.5 1.5 0 0 0-1.5-1.5H15M10 3.8h4a1 1 0 0 1 1 1v1.4a1 1 0 0 1-1 1h-4a1 1 0 0 1-1-1v-1.4a1 1 0 0 1 1-1z',
    accent: 'M8.8 13.3l2.4 2.4 4.2-4.6',
  },
  printLabel: {
    line: 'M7.5 8.5V4h9v4.5M7.5 16.5h-2A1.5 1.5 0 0 1 4 15v-5a1.5 1.5 0 0 1 1.5-1.5h13A1.5 1.5 0 0 1 20 10v5a1.5 1.5 0 0 1-1.5 1.5h-2',
    accent: 'M7.5 13.5h9V20h-9z',
  },
  printHj: { line: 'M5 4v16.2M19 4v16.2M5 10.5h14M5 17.5h14', accent: 'M8.5 6.5h3v4h-3zM13 13.5h3v4h-3z' },
  inputIntercept: { line: 'M8.7 4h6.6L20 8.7v6.6L15.3 20H8.7L4 15.3V8.7z', accent: 'M8.3 12h7.4' },
  privacyInput: {
    line: 'M12 3.8 19.2 6.5v5.3c0 4-2.9 6.9-7.2 8.4-4.3-1.5-7.2-4.4-7.2-8.4V6.5z',
    accent: 'M10.3 10.6a1.7 1.7 0 1 0 3.4 0a1.7 1.7 0 1 0-3.4 0zM12 12.3v3',
  },
  back: { line: 'M14.8 4.5 7.3 12l7.5 7.5' },
  forward: { line: 'M9.2 4.5l7.5 7.5-7.5 7.5' },
  up: { line: 'M4.5 15.2l7.5-7.5 7.5 7.5' },
  down: { line: 'M4.5 8.8l7.5 7.5 7.5-7.5' },
  'triangle-up': { solid: 'M7.5 14.2h9L12 9.2z' },
  'triangle-down': { solid: 'M7.5 9.8h9l-4.5 5z' },
  close: { line: 'M6 6l12 12M18 6 6 18' },
  plus: { line: 'M12 5v14M5 12h14' },
  minus: { line: 'M5 12h14' },
  tick: { line: 'M5 12.6l4.6 4.6L19 7.4' },
  'ok-line': { line: 'M3.5 12a8.5 8.5 0 1 0 17 0a8.5 8.5 0 1 0-17 0zM8.2 12.3l2.7 2.7 5-5.6' },
  add: { solid: 'M3.5 12a8.5 8.5 0 1 0 17 0a8.5 8.5 0 1 0-17 0z', cut: 'M12 8v8M8 12h8' },
  remove: { solid: 'M3.5 12a8.5 8.5 0 1 0 17 0a8.5 8.5 0 1 0-17 0z', cut: 'M8 12h8' },
  info: { line: 'M3.5 12a8.5 8.5 0 1 0 17 0a8.5 8.5 0 1 0-17 0zM12 11.3v5M12 8v.1' },
  help: {
    line: 'M3.5 12a8.5 8.5 0 1 0 17 0a8.5 8.5 0 1 0-17 0zM9.6 9.7a2.4 2.4 0 1 1 3.6 2.1c-.8.5-1.2.9-1.2 1.8M12 16.5v.1',
  },
  flash: { line: 'M13.2 3.8 6 13.4h5l-.7 6.8 7.7-10h-5.2z' },
  call: {
    line: 'M8.7 4H6a2 2 0 0 0-2 2.2C4.7 13.6 10.4 19.3 17.8 20a2 2 0 0 0 2.2-2v-2.7l-4.2-1.9-2 2a12.5 12.5 0 0 1-5.2-5.2l2-2z',
  },
  edit: {
    line: 'M4.5 19.5l.9-4.3L15.8 4.8a1.6 1.6 0 0 1 2.3 0l1.1 1.1a1.6 1.6 0 0 1 0 2.3L8.8 18.6z',
    accent: 'M13.6 7l3.4 3.4',
  },
  delete: {
    line: 'M5.8 7l.9 11.6A1.5 1.5 0 0 0 8.2 20h7.6a1.5 1.5 0 0 0 1.5-1.4L18.2 7M4 7h16M9 7V5.2A1.2 1.2 0 0 1 10.2 4h3.6A1.2 1.2 0 0 1 15 5.2V7',
    accent: 'M10 11v5M14 11v5',
  },
  place: {
    line: 'M12 20.5c-4.4-4.2-6.6-7.5-6.6-10.2a6.6 6.6 0 0 1 13.2 0c0 2.7-2.2 6-6.6 10.2z',
    accent: 'M9.8 10.3a2.2 2.2 0 1 0 4.4 0a2.2 2.2 0 1 0-4.4 0z',
  },
  calendar: {
    line: 'M5.5 5.5h13A1.5 1.5 0 0 1 20 7v11.5a1.5 1.5 0 0 1-1.5 1.5h-13A1.5 1.5 0 0 1 4 18.5V7a1.5 1.5 0 0 1 1.5-1.5zM4 10h16M8.3 3.8v3.2M15.7 3.8v3.2',
    accent: 'M8.5 14.8l2.3 2.2 4.7-4',
  },
  swap: { line: 'M5 8.5h13M14.5 5 18 8.5 14.5 12M19 15.5H6M9.5 12 6 15.5 9.5 19' },
  refresh: { line: 'M19.5 12a7.5 7.5 0 1 1-2.3-5.4M19.5 4.3v4.2h-4.2' },
  download: { line: 'M12 4v11M7.6 10.8l4.4 4.4 4.4-4.4M4.5 20h15' },
  link: {
    line: 'M10.3 13.7a3.8 3.8 0 0 0 5.4 0l3.2-3.2a3.8 3.8 0 0 0-5.4-5.4l-1.3 1.3M13.7 10.3a3.8 3.8 0 0 0-5.4 0l-3.2 3.2a3.8 3.8 0 0 0 5.4 5.4l1.3-1.3',
  },
  share: { line: 'M12.5 5H7a2 2 0 0 0-2 2v10a2 2 0 0 0 2 2h10a2 2 0 0 0 2-2v-4.5', accent: 'M15 4h5v5M20 4l-8.5 8.5' },
  copy: {
    line: 'M9.5 8.5h8A1.5 1.5 0 0 1 19 10v8.5a1.5 1.5 0 0 1-1.5 1.5h-8A1.5 1.5 0 0 1 8 18.5V10a1.5 1.5 0 0 1 1.5-1.5zM5 15.5V5.5A1.5 1.5 0 0 1 6.5 4h8.5',
  },
  star: { line: 'M12 4.2l2.4 5 5.4.7-4 3.8 1 5.4-4.8-2.7-4.8 2.7 1-5.4-4-3.8 5.4-.7z' },
  circle: {
    line: 'M3.5 12a8.5 8.5 0 1 0 17 0a8.5 8.5 0 1 0-17 0zM8.6 12a3.4 3.4 0 1 0 6.8 0a3.4 3.4 0 1 0-6.8 0zM12 3.5v5.1M20.5 12h-5.1M12 20.5v-5.1M3.5 12h5.1',
  },
  truck: {
    line: 'M3.5 6.5h10.5v10H9.6M5.4 16.5H3.5v-10M14 10h3.6l2.9 3.4v3.1h-1.3M15.2 16.5H14',
    accent: 'M5.4 17a2.1 2.1 0 1 0 4.2 0a2.1 2.1 0 1 0-4.2 0zM15 17a2.1 2.1 0 1 0 4.2 0a2.1 2.1 0 1 0-4.2 0z',
  },
  bulb: { line: 'M9 16.5c0-2.2-3-3.4-3-7a6 6 0 0 1 12 0c0 3.6-3 4.8-3 7z', accent: 'M10 20h4' },
  wallet: {
    line: 'M18 8V6.3A1.3 1.3 0 0 0 16.7 5H5.8a1.8 1.8 0 0 0 0 3.5h12.7A1.5 1.5 0 0 1 20 10v8a1.5 1.5 0 0 1-1.5 1.5h-13A1.5 1.5 0 0 1 4 18V6.8',
    accent: 'M16 14v.1',
  },
  yuan: {
    line: 'M3.5 12a8.5 8.5 0 1 0 17 0a8.5 8.5 0 1 0-17 0z',
    accent: 'M8.8 7.8l3.2 4 3.2-4M12 11.8v5M9 12.3h6M9 14.6h6',
  },
  ticket: {
    line: 'M4 6.5h16v3.3a2.2 2.2 0 0 0 0 4.4v3.3H4v-3.3a2.2 2.2 0 0 0 0-4.4z',
    accent: 'M14 9v.1M14 12v.1M14 15v.1',
  },
  gift: {
    line: 'M4.5 11.5V20h15v-8.5M3.8 8h16.4v3.5H3.8zM12 8C9.5 8 7.3 7 7.3 5.4 7.3 3.2 11 3.2 12 8c1-4.8 4.7-4.8 4.7-2.6C16.7 7 14.5 8 12 8z',
    accent: 'M12 8v12',
  },
  shop: {
    line: 'M5 11v8.5h14V11M4 8.5L5.8 4.5h12.4L20 8.5a2.6 2.6 0 0 1-5.3.4 2.7 2.7 0 0 1-5.4 0A2.6 2.6 0 0 1 4 8.5z',
    accent: 'M10 19.5v-4.5h4v4.5',
  },
  team: {
    line: 'M5.7 8a3.3 3.3 0 1 0 6.6 0a3.3 3.3 0 1 0-6.6 0zM3 19c.5-3.2 2.7-4.9 6-4.9s5.5 1.7 6 4.9z',
    accent: 'M15 5a3.2 3.2 0 0 1 0 6M17.3 14.3c2.1.6 3.3 2.2 3.7 4.7',
  },
  service: {
    line: 'M5 13.5V11a7 7 0 0 1 14 0v2.5M5 11.5h2.2v5H6a2 2 0 0 1-2-2v-1a2 2 0 0 1 1-2zM19 11.5h-2.2v5H18a2 2 0 0 0 2-2v-1a2 2 0 0 0-1-2z',
    accent: 'M18 16.5c0 2-1.8 3.5-4.5 3.5',
  },
  compass: { line: 'M3.5 12a8.5 8.5 0 1 0 17 0a8.5 8.5 0 1 0-17 0z', accent: 'M15.8 8.2l-2 5.6-5.6 2 2-5.6z' },
  globe: {
    line: 'M3.5 12a8.5 8.5 0 1 0 17 0a8.5 8.5 0 1 0-17 0zM3.8 12h16.4M12 3.5c5 5.2 5 11.8 0 17c-5-5.2-5-11.8 0-17z',
  },
  list: { line: 'M8.5 6.5H20M8.5 12H20M8.5 17.5H20M4.3 6.5v.1M4.3 12v.1M4.3 17.5v.1' },
  sort: { line: 'M8 5v14M4.5 15.5L8 19l3.5-3.5M16 19V5M12.5 8.5L16 5l3.5 3.5' },
  tag: {
    line: 'M4 5.5A1.5 1.5 0 0 1 5.5 4h6.2l8.3 8.3a1.5 1.5 0 0 1 0 2.1L14.4 20a1.5 1.5 0 0 1-2.1 0L4 11.7z',
    accent: 'M8 8v.1',
  },
  barcode: { line: 'M4 5.5v13M7.2 5.5v13M10.4 5.5v13M13.6 5.5v13M16.8 5.5v13M20 5.5v13' },
  qr: { line: 'M4 4h6v6H4zM14 4h6v6h-6zM4 14h6v6H4zM14 14h2.5v2.5H14zM20 14v2.5M14 20h2M19.5 20h.5' },
  grid: { line: 'M5 5h5v5H5zM14 5h5v5h-5zM5 14h5v5H5z', accent: 'M14 14h5v5h-5z' },
  computer: { line: 'M4 5h16v11H4zM12 16v3', accent: 'M8 19.5h8' },
  bluetooth: { line: 'M7 8l10 8-5 4V4l5 4L7 16' },
  cloud: { line: 'M7 18.5a4.5 4.5 0 0 1-.4-9 6 6 0 0 1 11.5 1.3 3.9 3.9 0 0 1-.4 7.7z' },
  stop: { solid: 'M7 7h10v10H7z' },
  play: { solid: 'M8 5.5v13l10.5-6.5z' },
  exit: {
    line: 'M13 4H6.5A1.5 1.5 0 0 0 5 5.5v13A1.5 1.5 0 0 0 6.5 20H13',
    accent: 'M10.5 12H20M16.5 8.5L20 12l-3.5 3.5',
  },
} satisfies Record<string, Drawing>;

/**
 * Derived from the rows, so adding one makes its name valid at once, and renaming one turns each
 * typed use of the old name into a compile error, the values in `glyphs` included. Names that
 * arrive as plain text at run time get no such check; `findDrawing` tests those.
 */
export type DrawingName = keyof typeof table;

/**
 * The same object under a wider type, not a copy. In `table` each row's type has just the parts
 * written in it, so `Icon` couldn't read `cut` or `accent` from an arbitrary row; as a `Drawing`
 * each row offers all the parts, undefined where absent.
 */
export const drawings: Record<DrawingName, Drawing> = table;

/** Names of pictures and of glyphs in icon suites, and what we draw for them. */
const glyphs = {
  arrow_left: 'back',
  'arrow-drop-up': 'triangle-up',
  'chevron-forward': 'forward',
  icon_share_circle: 'circle',
  icon_share_url: 'link',
  icon_share_wx: 'chat',
  'ios-arrow-forward': 'forward',
  'ios-checkmark-circle-outline': 'ok-line',
  'ios-close-circle': 'clear',
  'ios-flash-outline': 'flash',
  'ios-radio-button-off': 'off',
  'keyboard-arrow-left': 'back',
  'md-close-outline': 'close',
  pull_top: 'up',
  sendExpress: 'send',
} satisfies Record<string, DrawingName>;

/**
 * What typed callers may pass to `Icon`: a drawing's own name or an alias from `glyphs`. Both
 * sides follow their tables, so a new alias needs only its row there. The suite plays no part in
 * the lookup, so one alias means the same drawing whichever suite is given.
 */
export type IconName = DrawingName | keyof typeof glyphs;

/** Finds the drawing for a name, which may come from a server: an unknown one has none. */
export function findDrawing(name: string): Drawing | undefined {
  // Aliases go first, so a name found in both tables would follow the alias. There is one step and
  // no chain: `arrow_left` becomes `back`, and the type of `glyphs` makes sure that this target is
  // a drawing. Any other name, such as `scan`, passes through unchanged and is still unchecked at
  // this point.
  const drawing = Object.hasOwn(glyphs, name) ? glyphs[name as keyof typeof glyphs] : name;
  // The own-key test matters because the name can be any text: a plain lookup of `toString` would
  // return an inherited function in place of a drawing. So `ios-flash-outline` yields the row of
  // `flash`, while a name in neither table yields undefined, for which `Icon` renders nothing
  // instead of failing.
  return Object.hasOwn(drawings, drawing) ? drawings[drawing as DrawingName] : undefined;
}
