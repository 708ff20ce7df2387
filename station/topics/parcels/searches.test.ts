import { call, find, save, station } from '@/station/demoStation';

test('finds parcels by what people type, and shows their codes so that every row is right', async () => {
  const shelved = await save({
    frameCode: 'D2-3',
    num: '95302',
    mailNo: '78000000000030',
    recipientMobile: '13755556677',
  });
  const plain = await save({ frameCode: 'A', num: '95303', mailNo: '78000000000031' });
  const { extractCode } = station.platform.db.get<{ extractCode: string }>(
    'SELECT extractCode FROM parcel WHERE id = ?',
    shelved.parcelId,
  )!;
  const texts: [string, string, typeof plain | null][] = [
    [extractCode, '0', shelved],
    ['D2-3-95302', '0', shelved],
    ['95302', '0', null],
    ['95303', '0', plain], // a label without its letter
    ['95302', '1', shelved],
    ['302', '1', null],
    ['D2-3-95302', '1', shelved],
    ['2-3-95302', '1', shelved],
    ['95303', '1', plain],
    ['A95303', '1', plain],
    ['6677', '2', shelved],
    ['13755556677', '2', shelved],
    ['78000000000030', '3', shelved],
    ['D2-3-95302', '3', shelved], // the app takes a long text for a waybill
    ['%', '1', null],
  ];
  for (const [text, type, expected] of texts) {
    const found = (await find(text, type)).map(({ parcelId }) => parcelId);
    expect([text, type, expected ? found.includes(expected.parcelId!) : found]).toEqual([
      text,
      type,
      expected ? true : [],
    ]);
  }
  await expect(find('78000000000030', '3')).resolves.toMatchObject([
    { frameCode: 'D2-3-', num: '95302', takeCode: 'D2-3-95302' },
  ]);
  await expect(find('78000000000031', '3')).resolves.toMatchObject([
    { frameCode: 'A', num: '95303', takeCode: 'A95303' },
  ]);
});

test('every look-up names the station and marks the red list; of one waybill the newest stay comes first', async () => {
  const recipientMobile = station.platform.db.one<string>(
    'SELECT recipientMobile FROM recipient WHERE userId = 1001 AND status = 2',
  );
  const mailNo = '78000000000040';
  const first = await save({ mailNo, recipientMobile });
  await call('parcelApi/pickPacket.do', { packetIds: first.parcelId });
  const { parcelId } = await save({ mailNo, recipientMobile });
  const shown = { parcelId, stationName: 'Tovik快收幸福里店', recipientType: 1 };
  await expect(find(mailNo, '3')).resolves.toMatchObject([shown]);
  await expect(call('parcelApi/queryParcelByIds.do', { parcelIds: parcelId })).resolves.toMatchObject([shown]);
  await expect(call('parcelApi/queryAllParcelByMailNo', { combinedNo: mailNo })).resolves.toMatchObject([
    shown,
    { parcelId: first.parcelId, parcelStatus: 1 },
  ]);
});
