/*
 * Runs the sign list, the upload page and the console's refusal against the demo station. The
 * first test leans on the demo data, since it expects all four sign states among parcels that it
 * did not save itself.
 */
import { signRequest } from '@/app/request/signature';
import type { ParcelList } from '@/business/domain/types/parcelData';
import { call, onConsole, save, station } from '@/station/demoStation';

const list = async (comId: string, status = '4') =>
  (await call<ParcelList>('stationParcelSignApi/list.do', { comId, status, pageSize: 500 })).resultList!;

/**
 * The default sign is worked out at each call, from whoever is signed in by then. The query is
 * appended as it stands, so that a name can occur several times.
 */
async function page(query = '', sign = signRequest(station.session!.userPwd, '1', '{}')) {
  const address = `${station.address}/index.php?a=dataUpload_h5&userId=1001&appTimeStamp=1&sign=${sign}${query}`;
  return (await fetch(address)).text();
}

test('"all other brands" leaves out the one that is signed apart, and has every upload state', async () => {
  await save({}, { companyId: 190 });
  const [others, apart] = [await list('0'), await list('190')];
  expect(new Set(apart.map(({ companyId }) => companyId))).toEqual(new Set([190]));
  expect(others.filter(({ companyId }) => companyId === 190)).toEqual([]);
  expect(new Set(others.map(({ status }) => status))).toEqual(new Set([0, 1, 2, 3]));
});

test('the upload page shows failures first, follows the last search, and needs a signed address', async () => {
  const mailNo = '78555000000001';
  const { parcelId } = await save({ mailNo });
  await call('stationParcelSignApi/sign.do', { parcelIds: String(parcelId) });
  await onConsole('failSign', { mailNo });
  // A row links to its id, a comma and six digits of the arrival day; only the id is kept.
  const links = async (query: string) =>
    [...(await page(query)).matchAll(/id=(\d+),\d{6}"/g)].map(([, id]) => Number(id));

  expect((await links(''))[0]).toBe(parcelId);
  // The search values run 2, 1, 2 and the final 2 looks for the last mailNo. In the next line the
  // final 1 means an empty search, although a number was sent before it.
  expect(await links(`&mailNo=1&search=2&mailNo=""&search=1&mailNo=${mailNo}&search=2`)).toEqual([parcelId]);
  expect(await page(`&mailNo=${mailNo}&search=2&mailNo=""&search=1`)).toContain('请输入运单号');
  expect(await page('', 'forged')).not.toContain(mailNo);
});
