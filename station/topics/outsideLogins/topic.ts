/*
 * Lets a station sign in a document camera and adds the co-distribution account, with console
 * cards to watch and start both. The camera shows a code with its device number; the app sends
 * that number back, and the camera's row then points to the station. The popup button of the
 * second card leads the app to the page where an account is bound.
 */
import { settings } from '@/settings';
import type { Call } from '@/station/plumbing/call';
import type { Platform } from '@/station/plumbing/platform';
import { Refusal } from '@/station/plumbing/refusal';
import type { Topic } from '@/station/plumbing/topic';
import { gpApi, practiceGpLogin } from './gpApi';

/**
 * The unique stationId in gpBinding lets a REPLACE swap the station's old binding for the new one.
 * A camera with a NULL stationId isn't signed in yet.
 */
const tables = `
-- A co-distribution login that a station has proved and may now bind.
CREATE TABLE gpProof (stationId INTEGER PRIMARY KEY, bindId TEXT NOT NULL, name TEXT NOT NULL);
CREATE TABLE gpBinding (id INTEGER PRIMARY KEY, stationId INTEGER NOT NULL UNIQUE, name TEXT NOT NULL, lat TEXT NOT NULL, lng TEXT NOT NULL);

-- A camera only knows for which station it works; it gets no session.
CREATE TABLE documentCamera (deviceNum TEXT PRIMARY KEY, stationId INTEGER);
`;

const qrLoginApi = {
  'qrLoginApi/authorizeToDevice.do'(call: Call) {
    if (call.text('appId') !== settings.scanAppId) throw new Refusal('此应用不能授权设备登录');
    const deviceNum = call.needed('deviceNum', '设备编号');
    // An update and no insert: a camera has to be listed already, and an unknown number changes no
    // row. Signing in a camera that works for another station moves it to this one.
    const { changes } = call.db.run(
      'UPDATE documentCamera SET stationId = ? WHERE deviceNum = ?',
      call.stationId,
      deviceNum,
    );
    if (!changes) throw new Refusal('找不到此高拍仪，请重新扫码');
  },
};

/**
 * The left join keeps cameras that aren't signed in, with stationName null. The code is the prefix
 * from the settings followed by the number, such as "?deviceNum=GPY20260001".
 */
const listCameras = ({ db }: Platform) =>
  db
    .all<{ deviceNum: string; stationName: string | null }>(
      'SELECT deviceNum, stationName FROM documentCamera LEFT JOIN station ON station.id = stationId',
    )
    .map(camera => ({ ...camera, code: `${settings.authLoginCodePrefix}?deviceNum=${camera.deviceNum}` }));

/**
 * The word goes into the page title, so "tvkf" gives 绑定Tovik共配账号, while "sendQuorvel" adds nothing
 * and gives 绑定共配账号.
 */
const brandWord = { tvkf: 'Tovik', mrvs: 'Morva', sendQuorvel: '' }[settings.appType];
const bindingPopup = {
  content: '绑定共配账号，到件信息自动同步',
  link: `rnpage:ModifyInfoPage&title=绑定${brandWord}共配账号`,
};

/** What a station signs in elsewhere: its account at the co-distribution service, and the document camera. */
export const outsideLogins: Topic = {
  tables,
  operations: [gpApi, qrLoginApi],
  seeds: { platform: ({ db }) => db.insert('documentCamera', { deviceNum: 'GPY20260001' }) },
  console: {
    title: '授权',
    lists: { documentCameras: listCameras },
    cards: [
      {
        title: '高拍仪',
        rows: platform =>
          listCameras(platform).map(({ deviceNum, stationName, code }) => ({
            left: deviceNum,
            big: stationName ? `已登录 ${stationName}` : '未登录',
            text: code,
          })),
      },
      {
        title: '共配账号',
        note: '绑定页面从首页弹窗打开，弹窗在应用下次启动时出现。',
        // The account to log in with comes first and carries the popup button, followed by a line
        // for each bound station.
        rows: ({ db }) => [
          {
            left: practiceGpLogin.name,
            right: `密码 ${practiceGpLogin.password}`,
            big: practiceGpLogin.userName,
            buttons: [{ title: '发布绑定弹窗', action: 'popup', fields: bindingPopup }],
          },
          ...db.all<{ text: string }>(
            "SELECT stationName || ' 已绑定' AS text FROM gpBinding JOIN station ON station.id = stationId",
          ),
        ],
      },
    ],
  },
};
