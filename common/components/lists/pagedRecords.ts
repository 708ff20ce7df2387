import { differenceBy, uniqBy } from 'es-toolkit/array';
import { StateHolder } from '@/common/base/StateHolder';

/** What one page brings: its rows, and whatever else the owner reads from the reply, such as a total. */
export interface PageReply {
  rows: readonly unknown[];
}

type RowOf<Reply extends PageReply> = Reply['rows'][number];

export interface PagedState<Reply extends PageReply> {
  data: readonly RowOf<Reply>[];
  /** True when there is no further page. */
  resolve: boolean;
  /** The last page taken, as text. */
  page: string;
  /** The last reply taken. */
  reply?: Reply;
  /** The query that the rows in hand answer, as text. */
  queryKey?: string;
  /** The last page asked for didn't come. */
  hasFailed?: boolean;
}

export interface PagedOptions<Query, Reply extends PageReply> {
  /** A page that brings fewer rows is the last one. */
  pageSize: number;
  fetchPage: (page: string, query: Query) => Promise<Reply>;
  /** Tells rows apart. Each further page brings known ones again, and a list can't show a row twice. */
  keyOf: (row: RowOf<NoInfer<Reply>>) => unknown;
}

const noRows = { data: [], resolve: false, page: '1', reply: undefined };

interface Asked<Query> {
  /** Told anew for each first page. */
  tellQuery: () => Query;
  /** The first page, while it is under way. */
  firstPage?: Promise<void>;
}

/** What rows begin with, and which of all requests for a first page that is. */
interface Beginning<Query> {
  asked: Asked<Query>;
  query: Query;
  order: number;
}

/**
 * The owner's half of every paged list. It takes a reply only when it replaces the rows in hand or continues them, and
 * only while its query is still the current one, so that late replies and repeated requests never double or mix rows.
 */
export class PagedRecords<Query, Reply extends PageReply> extends StateHolder<PagedState<Reply>> {
  private readonly pageSize: number;
  private fetchPage: PagedOptions<Query, Reply>['fetchPage'];
  private readonly keyOf: (row: RowOf<Reply>) => string;
  private asked?: Asked<Query>;
  /** Of the rows in hand. */
  private shown?: Beginning<Query>;
  private firstPagesAsked = 0;

  constructor({ pageSize, fetchPage, keyOf }: PagedOptions<Query, Reply>) {
    super({ data: [], resolve: false, page: '1' });
    this.pageSize = pageSize;
    this.fetchPage = fetchPage;
    this.keyOf = row => String(keyOf(row)); // an id may come as a number or as text
  }

  /** Begins a new query; the old rows stay until its first page has come, or has failed. */
  open = (query: Query) => this.openLive(() => query);

  /** The same for a query that may change with the time, such as one for today: each first page asks for it anew. */
  openLive = (tellQuery: () => Query): Promise<void> => {
    this.asked = { tellQuery };
    return this.loadFirst(this.asked);
  };

  /** Loads the page that the list asks for; "1" begins the current query again. Settles the same way after a failure. */
  fetchNextData = (page: string): Promise<void> => {
    const { asked, shown } = this;
    if (!asked) return Promise.resolve();
    if (page === '1') return this.loadFirst(asked);
    // Rows of an older query can't be continued: what is missing is the first page of this one.
    if (shown?.asked !== asked) return asked.firstPage ?? this.loadFirst(asked);
    return this.loadNext(Number(page), shown);
  };

  /** Forgets the rows and their query, also a reply that is still under way. */
  clear = () => {
    this.asked = undefined;
    this.set({ ...noRows, hasFailed: undefined });
  };

  /** Changes rows in hand, for instance their marks. */
  update = (change: (data: readonly RowOf<Reply>[]) => readonly RowOf<Reply>[]) => {
    this.set({ data: change(this.state.data) });
  };

  /** For an owner whose request reads values that change from one render to the next. */
  fetchWith(fetchPage: PagedOptions<Query, Reply>['fetchPage']) {
    this.fetchPage = fetchPage;
  }

  private loadFirst(asked: Asked<Query>) {
    const order = ++this.firstPagesAsked;
    const done = this.takeFirst({ asked, query: asked.tellQuery(), order }).finally(() => {
      if (asked.firstPage === done) asked.firstPage = undefined;
    });
    asked.firstPage = done;
    return done;
  }

  private async takeFirst(beginning: Beginning<Query>) {
    const { asked, query, order } = beginning;
    let reply: Reply;
    try {
      reply = await this.fetchPage('1', query);
    } catch {
      // The request layer has shown a toast. Rows of another query would pass for those of this one.
      const isAnswered = asked === this.shown?.asked || JSON.stringify(query) === this.state.queryKey;
      if (asked === this.asked) this.set({ ...(!isAnswered && noRows), hasFailed: true });
      return;
    }
    if (asked !== this.asked || order < (this.shown?.order ?? 0)) return;
    this.shown = beginning;
    const resolve = reply.rows.length < this.pageSize;
    this.set({ data: reply.rows, resolve, page: '1', reply, queryKey: JSON.stringify(query), hasFailed: undefined });
  }

  private async loadNext(page: number, shown: Beginning<Query>) {
    const known = new Set(this.state.data.map(this.keyOf));
    const isKnown = (row: RowOf<Reply>) => known.has(this.keyOf(row));
    let pages: Reply[];
    try {
      pages = await this.read(page, shown.query, isKnown);
    } catch {
      if (shown.asked === this.asked) this.set({ hasFailed: true });
      return;
    }
    if (shown.asked !== this.asked || shown !== this.shown || page !== Number(this.state.page) + 1) return;
    const reply = pages.at(-1)!;
    const rows: RowOf<Reply>[] = pages.flatMap(read => read.rows);
    // New rows at the top stand before all known ones. Behind these, rows may have changed their places.
    const following = rows.slice(rows.findIndex(isKnown) + 1).filter(row => !isKnown(row));
    const data = [...this.state.data, ...uniqBy(following, this.keyOf)];
    const resolve = reply.rows.length < this.pageSize;
    this.set({ data, resolve, page: String(page), reply, hasFailed: undefined });

    // New rows have pushed those in hand down to this page, and a list that hasn't grown doesn't ask for the next one.
    const isRepeated = !differenceBy(reply.rows, pages[0]!.rows, this.keyOf).length;
    if (!following.length && !resolve && !isRepeated) await this.fetchNextData(String(page + 1));
  }

  /**
   * When rows leave the list, those behind them move up onto pages that were read before. So the last of these comes
   * with each further page, and more of them until a row in hand stands there.
   */
  private async read(page: number, query: Query, isKnown: (row: RowOf<Reply>) => boolean) {
    const ask = (place: number) => this.fetchPage(String(place), query);
    const pages: Reply[] = await Promise.all([ask(page - 1), ask(page)]);
    while (pages.length < page && !pages[0]!.rows.some(isKnown)) pages.unshift(await ask(page - pages.length));
    return pages;
  }
}
