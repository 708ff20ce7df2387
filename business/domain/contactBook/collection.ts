import type { deviceStore } from '@/native/deviceStore';
import { compile, tailLength, tailOf, type FieldQuery, type Query } from './query';

export type Stored<Document> = Document & { readonly _id: string };

interface Chunk<Document> {
  key: string;
  documents: Stored<Document>[];
  // Both are built when they are first asked for, and again after a change.
  /** The documents by the last characters of the indexed field. */
  byTail?: Map<string, Stored<Document>[]>;
  /** The searched fields of all documents as one text, and where each document ends in it. */
  words?: { text: string; ends: number[] };
}

interface Fields<Document> {
  /** Found at once by its end. */
  indexed: keyof Document;
  /** What `$text` looks into. */
  searched: (keyof Document)[];
  /** Two documents that share one of these are the same to `replaceAll`. */
  identitiesOf: (document: Document) => string[];
}

type Store = Pick<typeof deviceStore, 'getAllKeys' | 'getMany' | 'setItem' | 'removeItem'>;

const chunkSize = 512;
const pause = () => new Promise<void>(resolve => setTimeout(resolve, 0));

/**
 * Documents in memory, kept on the device in chunks, so that a change writes one chunk and not all. Operations take
 * effect in the order in which they were asked for, and finish when the device has stored them.
 */
export class Collection<Document extends object> {
  private chunks: Chunk<Document>[] = [];
  private readonly changed = new Set<Chunk<Document>>();
  /** For each `replaceAll` under way, the identities of what was added, changed or removed meanwhile. */
  private readonly touched = new Set<Set<string>>();
  private loading?: Promise<void>;
  private writing: Promise<void> = Promise.resolve();
  private chunksMade = 0;
  private readonly idPrefix = `${Date.now().toString(36)}-`;
  private idsMade = 0;

  constructor(
    private readonly name: string,
    private readonly fields: Fields<Document>,
    private readonly store: Store,
  ) {}

  async find(query: Query<Document>) {
    await this.load();
    return this.matching(query);
  }

  insert(documents: Document[]) {
    return this.change(() => documents.map(document => this.add(document)));
  }

  /** Returns the number of documents replaced. */
  replace(_id: string, document: Document) {
    return this.change(() => Number(this.put(_id, document)));
  }

  /** Lays the fields over the first document that matches, or inserts them where none does. */
  merge(query: FieldQuery<Document>, fields: Document) {
    return this.change(() => {
      const [known] = this.matching(query);
      if (known) this.put(known._id, { ...known, ...fields });
      else this.add(fields);
    });
  }

  /** Lays the fields over every document that matches. */
  assign(query: FieldQuery<Document>, fields: Partial<Document>) {
    return this.change(() => this.matching(query).forEach(known => this.put(known._id, { ...known, ...fields })));
  }

  /** Returns the number of documents removed: at most one, or all that match with `multi`. */
  remove(query: FieldQuery<Document>, { multi = false } = {}) {
    return this.change(() => this.drop(query, multi ? Infinity : 1));
  }

  /**
   * Puts new documents in the place of all that match, at one go: a search meanwhile finds the old ones. What was added,
   * changed or removed since `fetchBatches` began stays so, since the new documents may be older: they only fill gaps.
   */
  async replaceAll(query: FieldQuery<Document>, fetchBatches: () => Promise<Document[][]>) {
    const touched = new Set<string>();
    this.touched.add(touched);
    try {
      const documents = (await fetchBatches()).flat();
      await this.load();
      const added: Chunk<Document>[] = [];
      for (let at = 0; at < documents.length; at += chunkSize) {
        const chunk = this.makeChunk(documents.slice(at, at + chunkSize).map(document => this.identify(document)));
        this.indexOf(chunk);
        added.push(chunk);
        await pause();
      }
      await this.change(() => {
        const matches = compile(query);
        const { identitiesOf } = this.fields;
        const isTouched = (document: Document) =>
          touched.size > 0 && identitiesOf(document).some(identity => touched.has(identity));
        const ownChanges: Document[] = [];
        const older = new Map<string, Document>();
        added.forEach(chunk => this.changed.add(chunk));
        this.chunks = [
          ...this.keep(this.chunks, document => {
            if (!matches(document)) return true;
            if (isTouched(document)) ownChanges.push(document);
            return false;
          }),
          ...this.keep(added, document => {
            if (!isTouched(document)) return true;
            for (const identity of identitiesOf(document)) older.set(identity, document);
            return false;
          }),
        ];
        for (const document of ownChanges) {
          const known = identitiesOf(document).find(identity => older.has(identity));
          this.add({ ...(known && older.get(known)), ...document });
        }
      });
    } finally {
      this.touched.delete(touched);
    }
  }

  private async change<Result>(work: () => Result) {
    await this.load();
    const result = work();
    await this.save();
    return result;
  }

  private load() {
    this.loading ??= this.readChunks().catch((failure: unknown) => {
      this.loading = undefined;
      throw failure;
    });
    return this.loading;
  }

  private async readChunks() {
    const numberOf = (key: string) => Number(key.slice(this.name.length + 1));
    const keys = (await this.store.getAllKeys())
      .filter(key => key.startsWith(`${this.name}/`))
      .sort((one, other) => numberOf(one) - numberOf(other));
    const texts = await this.store.getMany(keys);
    const chunks: Chunk<Document>[] = [];
    for (const key of keys) {
      const chunk = { key, documents: readDocuments<Document>(texts[key]) };
      this.indexOf(chunk);
      chunks.push(chunk);
      if (chunks.length % 8 === 0) await pause();
    }
    this.chunks = chunks;
    this.chunksMade = keys.length ? numberOf(keys.at(-1)!) + 1 : 0;
  }

  private matching({ $text, ...query }: Query<Document>) {
    const test = compile<Document>(query as FieldQuery<Document>);
    const tail = tailOf((query as FieldQuery<Document>)[this.fields.indexed]);
    const candidates = (chunk: Chunk<Document>) => {
      if ($text) return this.search(chunk, $text.toLowerCase());
      return tail ? (this.indexOf(chunk).get(tail) ?? []) : chunk.documents;
    };
    return this.chunks.flatMap(chunk => candidates(chunk).filter(test));
  }

  /** One search through a long text is many times faster than a search through each document. */
  private search(chunk: Chunk<Document>, typed: string) {
    const { text, ends } = (chunk.words ??= this.wordsOf(chunk));
    const found: Stored<Document>[] = [];
    let row = 0;
    for (let at = text.indexOf(typed); at >= 0; at = text.indexOf(typed, ends[row])) {
      while (ends[row]! <= at) row++;
      found.push(chunk.documents[row]!);
    }
    return found;
  }

  private wordsOf({ documents }: Chunk<Document>) {
    let length = 0;
    const lines = documents.map(document =>
      `${this.fields.searched.map(field => document[field] ?? '').join('\n')}\n`.toLowerCase(),
    );
    return { text: lines.join(''), ends: lines.map(line => (length += line.length)) };
  }

  private indexOf(chunk: Chunk<Document>) {
    if (chunk.byTail) return chunk.byTail;
    const byTail = new Map<string, Stored<Document>[]>();
    for (const document of chunk.documents) {
      const tail = String(document[this.fields.indexed] ?? '').slice(-tailLength);
      const known = byTail.get(tail);
      if (known) known.push(document);
      else byTail.set(tail, [document]);
    }
    return (chunk.byTail = byTail);
  }

  private add(fields: Document) {
    const document = this.identify(fields);
    let chunk = this.chunks.at(-1);
    if (!chunk || chunk.documents.length >= chunkSize) this.chunks.push((chunk = this.makeChunk([])));
    chunk.documents.push(document);
    this.touch(chunk, document);
    return document;
  }

  private put(_id: string, document: Document) {
    return this.chunks.some(chunk => {
      const at = chunk.documents.findIndex(known => known._id === _id);
      if (at < 0) return false;
      this.touch(chunk, chunk.documents[at]!, document);
      chunk.documents[at] = { ...document, _id };
      return true;
    });
  }

  private drop(query: FieldQuery<Document>, limit: number) {
    const test = compile(query);
    const dropped: Document[] = [];
    this.chunks = this.keep(this.chunks, document => {
      const isDropped = dropped.length < limit && test(document);
      if (isDropped) dropped.push(document);
      return !isDropped;
    });
    this.noteTouched(dropped);
    return dropped.length;
  }

  /** Takes all other documents out of these chunks, and returns the chunks that still hold any. */
  private keep(chunks: Chunk<Document>[], isKept: (document: Stored<Document>) => boolean) {
    for (const chunk of chunks) {
      const kept = chunk.documents.filter(isKept);
      if (kept.length === chunk.documents.length) continue;
      chunk.documents = kept;
      this.touch(chunk);
    }
    return chunks.filter(({ documents }) => documents.length);
  }

  private identify(document: Document): Stored<Document> {
    return { ...document, _id: this.idPrefix + this.idsMade++ };
  }

  private makeChunk(documents: Stored<Document>[]): Chunk<Document> {
    return { key: `${this.name}/${this.chunksMade++}`, documents };
  }

  private touch(chunk: Chunk<Document>, ...documents: Document[]) {
    chunk.byTail = chunk.words = undefined;
    this.changed.add(chunk);
    this.noteTouched(documents);
  }

  private noteTouched(documents: Document[]) {
    for (const touched of this.touched)
      documents.flatMap(this.fields.identitiesOf).forEach(identity => touched.add(identity));
  }

  /** What couldn't be stored stays marked, and the next operation tries again. */
  private save() {
    this.writing = this.writing
      .catch(() => {})
      .then(async () => {
        for (const chunk of this.changed) {
          this.changed.delete(chunk);
          try {
            if (chunk.documents.length) await this.store.setItem(chunk.key, JSON.stringify(chunk.documents));
            else await this.store.removeItem(chunk.key);
          } catch (failure) {
            this.changed.add(chunk);
            throw failure;
          }
        }
      });
    return this.writing;
  }
}

function readDocuments<Document>(text: string | null | undefined): Stored<Document>[] {
  try {
    const documents: unknown = JSON.parse(text ?? '[]');
    return Array.isArray(documents) ? (documents as Stored<Document>[]) : [];
  } catch {
    return []; // the next refresh brings them back
  }
}
