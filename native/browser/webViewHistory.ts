export interface PageSource {
  uri?: string;
  html?: string;
}

/** One loading of a page. Each gets a new frame, which leaves no entry in the browser's own history. */
export interface PageLoad extends PageSource {
  id: number;
}

/** Where a web view has been, the page in sight last. */
export interface WebViewHistory {
  visits: readonly PageSource[];
  load: PageLoad;
}

let loadsMade = 0;

export const loadLast = (visits: readonly PageSource[]): WebViewHistory => ({
  visits,
  load: { ...visits.at(-1), id: ++loadsMade },
});

const add = ({ visits }: WebViewHistory, page: PageSource, replaces: boolean) => [
  ...(replaces ? visits.slice(0, -1) : visits),
  page,
];

export const visit = (history: WebViewHistory, page: PageSource, replaces = false) =>
  loadLast(add(history, page, replaces));

/** The page in sight has changed its address without loading again. */
export const move = (history: WebViewHistory, uri: string, replaces = false): WebViewHistory => ({
  ...history,
  visits: add(history, { uri }, replaces),
});

export const stepBack = (history: WebViewHistory) =>
  history.visits.length > 1 ? loadLast(history.visits.slice(0, -1)) : history;
