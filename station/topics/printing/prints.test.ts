import { TestStation } from '@/station/testing';

const station = new TestStation();
const call: typeof station.call = (path, body) => station.call(path, body);

interface Box {
  id: number;
  deviceId: string;
  deviceName: string;
}

const consoleList = async <Row>(name: string) =>
  (await (await fetch(`${station.address}/console/api/${name}`)).json()) as Row[];
const boxes = async () => (await call<{ records: Box[] }>('qprint/getBindDevices.do')).records;
const cloud = { qprintFlag: '1', deviceId: 'TK8A2107' };

beforeAll(async () => {
  await station.start('demo');
  await station.signIn();
});
afterAll(() => station.stop());

test('labels come as commands of the printer, one for each code, with its waybill', async () => {
  const label = { notecontent: 'A3-2-18,A3-2-19', barcode: '78912045563317,', papersize: 'threefive', qprintFlag: '0' };
  const plain = await call<{ cmd: string }[]>('NotePrintApi/noteprint.do', {
    ...label,
    codetype: 'CPCL',
    printnumber: '3',
  });
  expect(plain.map(({ cmd }) => cmd)).toEqual([
    expect.stringMatching(/^! 0 200 200 240 3\r\n[^]* A3-2-18\r\n[^]* 78912045563317\r\n/),
    expect.stringContaining(' A3-2-19\r\n'),
  ]);
  const [first] = await call<{ cmd: string }[]>('NotePrintNewApi/noteprint.do', {
    ...label,
    userNewApi: true,
    codetype: 'TSPL',
  });
  expect(first?.cmd).toMatch(/^SIZE 50 mm,30 mm\r\n[^]*"A3-2-18"[^]*"78912045563317"/);
  const [withCode] = await call<{ cmd: string }[]>('NotePrintNewApi/noteprint.do', {
    ...label,
    ...{ barcode: '', userNewApi: true, appType: 'mrvs' },
  });
  expect(withCode?.cmd).toContain('/share/mrvsMypackage?id=1001');
  await expect(call('NotePrintApi/noteprint.do', { ...label, notecontent: '' })).rejects.toThrow('请选择要打印的编号');
  await expect(call('ShelfNumberPrintApi/shelfnumberprint.do', { shelfnumber: '3-2,3-3' })).resolves.toEqual([
    expect.stringContaining('"3-2"'),
    expect.stringContaining('"3-3"'),
  ]);
});

test('a cloud printer prints for the station that has bound it, and for no other', async () => {
  const print = (notecontent: string) => call('NotePrintNewApi/noteprint.do', { ...cloud, notecontent });
  await expect(print('A-1')).rejects.toThrow('云打印机未绑定');
  await expect(call('qprint/bindQprintDevice.do', { deviceId: 'unknown' })).rejects.toThrow('找不到该云打印机');
  await call('qprint/bindQprintDevice.do', cloud);
  await call('qprint/bindQprintDevice.do', cloud); // the reply may have been lost
  const [box] = await boxes();
  expect(box).toMatchObject({ deviceId: cloud.deviceId, deviceName: 'Tovik快收云盒-2107' });

  await print('A-1,A-2');
  await call('qprint/sendPrintCustMsg', {
    info: { ...cloud, bizInfo1: 'wifisetting', status: 12 },
    data: { datas: '{"account":"幸福里","password":"secret-word"}' },
  });
  expect(await consoleList('prints')).toEqual([
    expect.objectContaining({
      deviceName: box?.deviceName,
      content: 'A-1,A-2',
      commands: [expect.any(String), expect.any(String)],
    }),
  ]);
  const known = await consoleList('printBoxes');
  expect(known[0]).toMatchObject({ code: 'zvk_cloudprint_TK8A2107', wifiName: '幸福里' });
  expect(JSON.stringify(known)).not.toContain('secret-word');

  await station.signIn('station2');
  await expect(print('A-3')).rejects.toThrow('云打印机未绑定');
  await expect(call('qprint/bindQprintDevice.do', cloud)).rejects.toThrow('其他驿站');
  await expect(call('qprint/unBindQprintDevice.do', { id: box?.id })).rejects.toThrow('已解绑');
  await station.signIn();
  await call('qprint/unBindQprintDevice.do', { id: box?.id });
  expect(await boxes()).toEqual([]);
});

test('a customer scans a sticker and orders; the order gets its number once and is printed', async () => {
  const orders = await consoleList<{ code: string; stationId: number; orderId: number }>('stickers');
  const { code, orderId: id } = orders.find(({ stationId }) => stationId === station.session?.userId)!;
  station.platform.db.update('sendOrder', id, { orderState: 5, expressNum: '' });
  const send = <Payload>(actionName: string, body: object) =>
    call<Payload>('tvSendAppApi/post', { actionName, ...body });
  const mailCode = code.split('=')[1];
  await expect(send('scanCode/appScan', { mailCode })).resolves.toBe(id);
  await expect(send('scanCode/scanAndPrint', { mailCode })).resolves.toEqual({ id, expressNumStatus: '5' });
  await expect(call('OrderInfoPrintApi/orderinfoprint.do', { id })).rejects.toThrow('订单还没有运单号');

  const takeNumber = (orderId: number) =>
    call<{ expressNum: string }>('onlineExpressApi/directPrintOnlineExpressOrderNew.do', { id: orderId });
  const { expressNum } = await takeNumber(id);
  await expect(takeNumber(id)).resolves.toMatchObject({ expressNum });
  await expect(call('OrderInfoPrintApi/orderinfoprint.do', { id, codetype: 'TSPL' })).resolves.toEqual({
    data: [{ status: 'success', cmd: expect.stringContaining(`"${expressNum}"`) }],
  });
  await expect(send('scanCode/scanAndPrint', { mailCode })).resolves.toEqual({ id, expressNumStatus: '2' });

  const copies = await send<number[]>('appSend/copyOrder', { sendId: id, copyNum: 2 });
  const numbers = await Promise.all(copies.map(takeNumber));
  expect(new Set([expressNum, ...numbers.map(copy => copy.expressNum)]).size).toBe(3);

  const { cmd } = await send<{ cmd: string }>('scanCode/print', { codetype: 'TSPL' });
  const printed = /idCode=(\d{8})"/.exec(cmd)?.[1];
  await expect(send('scanCode/appScan', { mailCode: printed })).rejects.toThrow('客户还没有下单');
});

test('waybills follow the template of their company', async () => {
  const set = { expressId: 1, printLogo: 1, selectSendListType: 0 };
  await call('onlineExpressApi/savePrintSet.do', set);
  await expect(call('onlineExpressApi/getExpressStationPrintSet.do', { expressId: 1 })).resolves.toEqual({
    printLogo: 1,
    selectSendListType: 0,
  });
  const id = station.platform.db.one<number>(
    "SELECT max(id) FROM sendOrder WHERE stationId = ? AND expressId = 1 AND expressNum <> '' AND orderState = 2",
    station.session!.userId,
  );
  const { data } = await call<{ data: { cmd: string }[] }>('OrderInfoPrintApi/orderinfoprint.do', { id });
  expect(data[0]?.cmd).toMatch(/^SIZE 100 mm,180 mm/);
  expect(data[0]?.cmd).not.toContain('中通快递');
});
