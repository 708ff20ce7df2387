/*
 * Checks that the database gets over failed statements, cut-off starts, changed schemas and starts
 * that fail. The first tests share one station and restart it, while the last starts stations of
 * its own in a temporary folder. Entries put into the shared topics must be taken out again, or
 * later starts would lay them out too.
 */
import { mkdtempSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { startStation } from '../server';
import { TestStation } from '../testing';
import { topics } from '../topicList';
import type { Topic } from './topic';

const station = new TestStation();

beforeAll(() => station.start());
afterAll(() => station.stop());

test('a statement that failed works the next time', () => {
  const addLabel = (label: string) => station.platform.db.insert('label', { stationId: 1, label });
  addLabel('常客');
  expect(() => addLabel('常客')).toThrow('UNIQUE');
  // The same SQL text finds the same cached statement, so this works only if the failed one was
  // dropped from the cache.
  expect(addLabel('商铺')).toBeGreaterThan(0);
});

test('a start that was cut off before its data were in is made up for', async () => {
  // clear() also writes the schema's version, so at the next start the file looks current although
  // its tables are empty.
  station.platform.db.clear();
  await station.restart();
  await expect(station.signIn()).resolves.toMatchObject({ userName: 'station1' });
});

/**
 * The same object as `topics`, typed so that a test can add an entry.
 */
const added: Record<string, Topic> = topics;

test('an older file gets a new index and keeps its data', async () => {
  station.platform.db.update('station', 1001, { stationName: '老店' });
  // The version is a hash of the tables' SQL alone, so a new index leaves it unchanged and the
  // rows stay.
  added.added = { indexes: 'CREATE INDEX IF NOT EXISTS stationByName ON station (stationName)' };
  await station.restart();
  delete added.added;
  const { db } = station.platform;
  expect(db.one('SELECT stationName FROM station WHERE id = 1001')).toBe('老店');
  expect(db.one("SELECT count(*) FROM sqlite_schema WHERE name = 'stationByName'")).toBe(1);
});

test.each<[string, (folder: string) => void]>([
  ['station.db', folder => writeFileSync(join(folder, 'station.db'), 'no database'.repeat(100))],
  ['station/topics/added', () => (added.added = { tables: 'CREATE TABLE first (id INTEGER) CREATE TABLE second' })],
])('a start that fails at %s names it and leaves the port free', async (file, spoil) => {
  const dataDir = mkdtempSync(join(tmpdir(), 'station-'));
  // Port 0 lets the system choose a free port, which the failing start below then has to use
  // again.
  const { address, stop } = await startStation({ port: 0, dataDir, webDir: '' });
  await stop();
  spoil(dataDir);
  await expect(startStation({ port: Number(new URL(address).port), dataDir, webDir: '' })).rejects.toThrow(file);
  await expect(fetch(address)).rejects.toThrow('fetch failed');
  delete added.added;
  rmSync(dataDir, { recursive: true });
});
