import { createHash } from 'node:crypto';
import { mkdirSync, rmSync } from 'node:fs';
import { join } from 'node:path';
import { Database as Sqlite, type Statement } from 'node-sqlite3-wasm';

export type Value = string | number | null;
type Given = Value | boolean | undefined;

/** Each topic's SQL. */
type Schema = ReadonlyMap<string, { tables: string; indexes: string }>;

/** One SQLite file. Statements are compiled once; every operation runs inside one transaction. */
export class Database {
  private readonly sqlite: Sqlite;
  private readonly statements = new Map<string, Statement>();

  private readonly lasting: (() => void)[] = [];

  constructor(
    folder: string,
    private readonly schema: Schema,
  ) {
    mkdirSync(folder, { recursive: true });
    const file = join(folder, 'station.db');
    rmSync(`${file}.lock`, { recursive: true, force: true }); // left behind by a killed station
    this.sqlite = new Sqlite(file);
    const version = naming(`${file} can't be read; without it the station starts afresh`, () => {
      this.sqlite.exec(
        'PRAGMA locking_mode = EXCLUSIVE; PRAGMA journal_mode = WAL; PRAGMA synchronous = NORMAL; PRAGMA cache_size = -65536',
      );
      return this.one<number>('SELECT user_version FROM pragma_user_version');
    });
    if (version !== versionOf(schema)) this.clear();
    else this.layOut('indexes');
  }

  /** Drops everything and lays out empty tables. */
  clear() {
    this.finalize();
    const tables = this.all<{ name: string }>(
      "SELECT name FROM sqlite_schema WHERE type = 'table' AND name NOT LIKE 'sqlite_%'",
    );
    this.finalize();
    for (const { name } of tables) this.sqlite.exec(`DROP TABLE "${name}"`);
    this.layOut('tables');
    this.layOut('indexes');
    this.sqlite.exec(`PRAGMA user_version = ${versionOf(this.schema)}`);
  }

  private layOut(part: 'tables' | 'indexes') {
    for (const [topic, sql] of this.schema)
      naming(`The ${part} of station/topics/${topic} can't be laid out`, () => this.sqlite.exec(sql[part]));
  }

  all<Row>(sql: string, ...values: Given[]) {
    return this.withStatement(sql, statement => statement.all(bindable(values))) as Row[];
  }

  /** Reads to the end, since a statement left half-way would hold up the write-ahead log. */
  get<Row>(sql: string, ...values: Given[]) {
    return this.all<Row>(sql, ...values)[0];
  }

  /** The first column of the first row. */
  one<Single extends Value>(sql: string, ...values: Given[]) {
    return Object.values(this.get<Record<string, Single>>(sql, ...values) ?? {})[0];
  }

  run(sql: string, ...values: Given[]) {
    const { changes, lastInsertRowid } = this.withStatement(sql, statement => statement.run(bindable(values)));
    return { changes, id: Number(lastInsertRowid) };
  }

  /** Returns the new row's id. */
  insert(table: string, record: object) {
    return this.run(insertSql(table, record), ...(Object.values(record) as Given[])).id;
  }

  /** Returns the new row as it is stored. */
  insertRow<Row>(table: string, record: object) {
    return this.get<Row>(`${insertSql(table, record)} RETURNING *`, ...(Object.values(record) as Given[]))!;
  }

  update(table: string, id: number, changes: object) {
    const columns = Object.keys(changes);
    if (!columns.length) return;
    this.run(
      `UPDATE ${table} SET ${columns.map(column => `${column} = ?`).join(', ')} WHERE id = ?`,
      ...(Object.values(changes) as Given[]),
      id,
    );
  }

  transaction<Result>(work: () => Result) {
    if (this.sqlite.inTransaction) return work();
    this.sqlite.exec('BEGIN');
    try {
      const result = work();
      this.sqlite.exec('COMMIT');
      return result;
    } catch (failure) {
      this.sqlite.exec('ROLLBACK');
      throw failure;
    } finally {
      for (const write of this.lasting.splice(0)) write();
    }
  }

  /** For what a refusal must not undo: written when the transaction has ended, either way. */
  afterTransaction(write: () => void) {
    if (this.sqlite.inTransaction) this.lasting.push(write);
    else write();
  }

  close() {
    this.finalize();
    this.sqlite.close();
  }

  /** A statement that has failed would fail its next use too, so it isn't kept. */
  private withStatement<Result>(sql: string, work: (statement: Statement) => Result) {
    let statement = this.statements.get(sql);
    if (!statement) this.statements.set(sql, (statement = this.sqlite.prepare(sql)));
    try {
      return work(statement);
    } catch (failure) {
      this.statements.delete(sql);
      statement.finalize(); // throws the same failure, where it was SQLite's
      throw failure;
    }
  }

  private finalize() {
    for (const statement of this.statements.values()) statement.finalize();
    this.statements.clear();
  }
}

/** Names of tables and columns come from our own code, never from a request. */
function insertSql(table: string, record: object) {
  const columns = Object.keys(record);
  return `INSERT INTO ${table} (${columns.join(', ')}) VALUES (${columns.map(() => '?').join(', ')})`;
}

const bindable = (values: Given[]) => values.map(value => value ?? null);

/** Changes with the tables: an older file is then laid out anew and filled with the default data set. */
const versionOf = (schema: Schema) =>
  createHash('sha256')
    .update([...schema.values()].map(({ tables }) => tables).join(''))
    .digest()
    .readInt32BE() & 0x7fffffff;

/** SQLite's own message names no file. */
function naming<Result>(trouble: string, work: () => Result) {
  try {
    return work();
  } catch (cause) {
    throw new Error(`${trouble}: ${(cause as Error).message}`, { cause });
  }
}
