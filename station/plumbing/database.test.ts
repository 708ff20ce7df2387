import { TestStation } from '../testing';

const station = new TestStation();

beforeAll(() => station.start());
afterAll(() => station.stop());

test('a statement that failed works the next time', () => {
  const addLabel = (label: string) => station.platform.db.insert('label', { stationId: 1, label });
  addLabel('常客');
  expect(() => addLabel('常客')).toThrow('UNIQUE');
  expect(addLabel('商铺')).toBeGreaterThan(0);
});

test('a start that was cut off before its data were in is made up for', async () => {
  station.platform.db.clear();
  await station.restart();
  await expect(station.signIn()).resolves.toMatchObject({ userName: 'station1' });
});
