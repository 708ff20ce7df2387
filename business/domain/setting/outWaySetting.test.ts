/*
 * Reads and writes the photo switches of a user through device storage, where they are kept as one
 * JSON record of "open" and "close" words. The tests use different user ids, so neither meets the
 * other's record.
 */
import { getDeSerializer, setSerializer } from '@/app/storage/storage';
import { outWayDefaults, readCameraSetting, readOutWaySetting, writeOutWaySetting } from './outWaySetting';

const key = 'outWaySetting';

test('a switch that a stored record lacks is as usual in the settings, and off at the camera', async () => {
  expect(await readCameraSetting(1)).toMatchObject({ photoOut: true, localFailSave: false });
  await setSerializer({ userId: 1, key, value: '{"autoPhoto":"yes"}' });
  // A stored word other than "open" counts as off, so "yes" gives false.
  expect(await readOutWaySetting(1)).toMatchObject({ photoOut: true, quickToPhotoOut: true, autoPhoto: false });
  expect(await readCameraSetting(1)).toMatchObject({ photoOut: false });
});

test('"only failed photos" is stored as off while photos are not kept at all', async () => {
  await writeOutWaySetting(2, { ...outWayDefaults, localSave: false, localFailSave: true });
  expect(await getDeSerializer({ userId: 2, key })).toBe(
    '{"photoOut":"open","localSave":"close","autoPhoto":"open","quickToPhotoOut":"open","localFailSave":"close"}',
  );
});
