/*
 * Starts a station: an HTTP server on the local address, a database, timers and a queue socket,
 * with a stop() that ends them all. A request is tried against the console, the topics' routes,
 * uploads and operations, then pictures, banners, topic files, pages and the built app, and ends
 * in a 404. The order matters, because the first match answers. Data are opened after the port is
 * won, so a start that fails on the port leaves them alone.
 */
import { createServer, type IncomingMessage, type ServerResponse } from 'node:http';
import type { AddressInfo } from 'node:net';
import { join } from 'node:path';
import { openQueueSocket } from '@/station/topics/pickQueue/queueSocket';
import { drawPicture, pictureFolder, takePicture } from '@/station/topics/pictures/pictures';
import { answerOperation } from './plumbing/api';
import { noteAddress, refuseSecondStart } from './plumbing/claim';
import { answerConsole } from './plumbing/console/routes';
import { sendPage } from './plumbing/http';
import { findPage, findRoute } from './plumbing/pages';
import { Platform } from './plumbing/platform';
import { Refusal } from './plumbing/refusal';
import { register } from './plumbing/registry';
import { resetData } from './plumbing/scenarios';
import { settingsScript } from './plumbing/settingsScript';
import { StaticFiles } from './plumbing/staticFiles';
import { topics } from './topicList';

export interface StationOptions {
  /**
   * 0 lets the system choose a free port; the returned address holds the real one.
   */
  port: number;
  dataDir: string;
  webDir: string;
}

/** Where the host keys of the app's host table lead; the last is the queue service. */
const operationPrefixes = ['/tvbg/api/', '/sqvApp/', '/tvkdg/api/', '/tvgpApp/', '/'];

/** Opens the data only when no other station uses them. */
export async function startStation({ port, dataDir, webDir }: StationOptions) {
  const registry = register(topics);
  // Has to come before new Platform, which opens the data.
  await refuseSecondStart(dataDir);
  const files = new StaticFiles(webDir);
  const pictures = new StaticFiles(pictureFolder(dataDir));
  const banners = new StaticFiles(join(__dirname, 'banners'));
  const topicFiles = new StaticFiles(__dirname);
  const server = createServer((request, response) => {
    answer(request, response).catch((failure: Error) => {
      // A Refusal is an expected answer and is not logged. The query is cut off, since signed
      // addresses carry their signature there.
      if (!(failure instanceof Refusal)) console.error(request.method, request.url?.split('?')[0], failure);
      // Once headers are out no error page can follow; breaking the connection shows the client
      // that the reply is incomplete.
      if (response.headersSent) response.destroy();
      else sendPage(response, failure instanceof Refusal ? failure.message : '系统出错，请稍后再试', 500);
    });
  });
  server.keepAliveTimeout = 10 * 60_000; // a busy client may send on a connection just as it is closed for being idle
  await new Promise<void>((resolve, reject) => {
    server.once('error', reject).listen(port, '127.0.0.1', resolve);
  }).catch((failure: NodeJS.ErrnoException) => {
    throw failure.code === 'EADDRINUSE'
      ? new Error(`Port ${port} is in use. Choose another: PORT=9000 npm start`)
      : failure;
  });
  // From here to the open socket nothing is awaited, so no request is handled before platform is
  // set and filled. An await in between would let answer() run without it.
  let platform: Platform;
  try {
    platform = new Platform(dataDir, registry);
    // Also where the last start was cut off before its data were in.
    if (!platform.db.one('SELECT 1 FROM station LIMIT 1')) resetData(platform, 'demo');
  } catch (failure) {
    server.close(); // or it would go on serving the app with nothing behind it
    throw failure;
  }
  const address = `http://127.0.0.1:${(server.address() as AddressInfo).port}`;
  noteAddress(dataDir, address);
  const sockets = openQueueSocket(server, platform);
  const repeat = (work: (platform: Platform) => void, seconds: number) =>
    setInterval(() => {
      // An error thrown out of a timer would end the process; caught here, it costs one run and
      // the next comes as planned.
      try {
        platform.db.transaction(() => work(platform));
      } catch (failure) {
        console.error(work.name, failure);
      }
    }, seconds * 1000);
  const clocks = registry.timers.map(({ work, seconds }) => repeat(work, seconds));
  // Not awaited, so packing doesn't hold up the start.
  void files.warmUp('/app/main.js');

  async function answer(request: IncomingMessage, response: ServerResponse) {
    const [target, origin] = [request.url ?? '/', `http://${request.headers.host ?? '127.0.0.1'}`];
    // A target such as "//" has no host to parse; without this check new URL would throw.
    if (!URL.canParse(target, origin)) return sendPage(response, '地址不正确', 400);
    const address = new URL(target, origin);
    const path = address.pathname;
    if (path === '/console' || path.startsWith('/console/')) return answerConsole(platform, path, request, response);
    const route = findRoute(registry, address);
    if (route) return route(platform, address, request, response);

    // The console and the topics' routes have returned by now, so this header is not set for them
    // here.
    response.setHeader('access-control-allow-origin', '*');
    if (request.method === 'OPTIONS') return allow(request, response);
    if (request.method === 'POST' && path === '/upload') {
      return platform.faults.answer(
        ['upload'],
        response,
        () => takePicture(platform, request),
        () => ({ message: '上传失败，请重试' }),
      );
    }
    if (request.method === 'POST') {
      // The first match counts, so "/" must stay last in the list: "/tvbg/api/userApi/login.do"
      // has to lose its whole prefix and become "userApi/login.do".
      const prefix = operationPrefixes.find(known => path.startsWith(known)) ?? '/';
      return answerOperation(platform, path.slice(prefix.length), request, response);
    }
    if (path === '/ip') return void response.end(request.socket.remoteAddress);
    if (path === '/app/settings.js') return settingsScript(address.host, response);
    // A drawn picture goes before a stored file of the same name; when nothing is drawn, the
    // picture folder is tried.
    const drawn =
      path.startsWith('/pictures/') && (await drawPicture(platform, path.slice('/pictures/'.length), address.search));
    if (drawn) return void response.writeHead(200, { 'content-type': 'image/svg+xml; charset=utf-8' }).end(drawn);
    if (path.startsWith('/pictures/') && (await pictures.answer(path.slice('/pictures'.length), request, response)))
      return;
    if (path.startsWith('/banners/') && (await banners.answer(path.slice('/banners'.length), request, response)))
      return;
    // topicFiles covers the whole source folder, so the pattern admits just the files folder of a
    // topic: "/topics/pictures/files/a.png" passes, "/topics/pictures/pictures.ts" does not.
    if (/^\/topics\/\w+\/files\/[\w-]+\.\w+$/.test(path) && (await topicFiles.answer(path, request, response))) return;
    // A page may return undefined for "not found"; the built app's files are then tried.
    const page = findPage(registry, address)?.(platform, address);
    if (page) return sendPage(response, page);
    if (await files.answer(path, request, response)) return;
    sendPage(response, path === '/' ? '网页还没有构建，请用 npm start 启动' : '找不到此页面', 404);
  }

  return {
    platform,
    address,
    // Timers stop first and the database closes last, so no run meets a closed database.
    // closeAllConnections leaves out upgraded sockets, hence they are terminated separately;
    // otherwise server.close would wait for them.
    async stop() {
      clocks.forEach(clearInterval);
      for (const socket of sockets.clients) socket.terminate();
      server.closeAllConnections();
      await new Promise(resolve => server.close(resolve));
      platform.db.close();
    },
  };
}

/** The dev server's page comes from another port. */
function allow({ headers }: IncomingMessage, response: ServerResponse) {
  // Whatever headers the browser asks for are allowed by name, and it may remember the answer for
  // 86400 seconds, a day.
  response.writeHead(204, {
    'access-control-allow-methods': 'GET, POST',
    'access-control-allow-headers': headers['access-control-request-headers'] ?? '',
    'access-control-max-age': '86400',
  });
  response.end();
}
