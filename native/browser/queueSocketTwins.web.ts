/*
 * Keeps one WebSocket to the address that the app gives and passes its messages on as
 * `receiverMsg` events. `socket` names the connection in charge, and the close event of any other
 * is ignored. That tells a deliberate close from a lost connection, which is opened again after a
 * growing pause.
 */
import type { QueueSocketRequest } from '../moduleTypes';
import { readUdid } from './deviceTwins';
import type { ModuleTwins } from './moduleTwins';
import type { Phone } from './phone';

const longestPause = 30000;

/** The socket that tells of customers who ask for their parcels. It connects again by itself until it is closed. */
export function queueSocketTwins(phone: Phone): ModuleTwins {
  let socket: WebSocket | undefined;
  let retry: ReturnType<typeof setTimeout> | undefined;
  let pause = 1000;

  function close() {
    clearTimeout(retry);
    const open = socket;
    // Must come before the closing, so that `onclose` finds another socket in charge and plans no
    // new attempt.
    socket = undefined;
    open?.close();
  }

  function open(request: QueueSocketRequest) {
    close();
    const { webUrl, clientCode } = request;
    const { userId, token } = request.userInfo as { userId?: unknown; token?: unknown };
    const opened = new WebSocket(webUrl);
    socket = opened;
    opened.onopen = () => opened.send(JSON.stringify({ type: 'connect', userId, token, clientCode }));
    opened.onmessage = ({ data }) => {
      pause = 1000; // not before: a login that has ended is turned away after each greeting
      phone.emit('receiverMsg', String(data));
    };
    opened.onclose = () => {
      if (socket !== opened) return;
      retry = setTimeout(() => open(request), pause);
      // The waits run 1, 2, 4, 8, 16 and then 30 seconds, until a message sets them back to 1.
      pause = Math.min(pause * 2, longestPause);
    };
  }

  return {
    WebSocketUtils: {
      async openClose(request) {
        if (request.actionType !== 'open') return close();
        open(request);
        phone.untilAppEnds(close);
      },
      async sendWebsocketWithID({ packageId, status }) {
        // A status that comes while the socket is connecting or waiting for its next attempt is
        // logged, not kept for later.
        if (socket?.readyState !== WebSocket.OPEN) return phone.log('排队连接已断开，取件状态没有发出');
        socket.send(JSON.stringify({ type: 'updateTaskStatus', packageId, status }));
      },
      getUdid: async () => readUdid(),
    },
  };
}
