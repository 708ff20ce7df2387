/*
 * Keeps the web sockets of signed-in phones and passes queue news between them and the station. A
 * connection first has to send a connect message with a valid token; then it joins the Queue,
 * which holds it until the socket closes. Customers' requests reach the phones through tell, and a
 * phone's updateTaskStatus goes to reportTask, which in turn tells the station's phones at work.
 */
import { randomUUID } from 'node:crypto';
import type { Server } from 'node:http';
import { partition } from 'es-toolkit';
import { WebSocketServer, type WebSocket } from 'ws';
import { findSession } from '@/station/topics/accounts/logins';
import { reportTask } from './pickTasks';
import type { Platform } from '@/station/plumbing/platform';
import { Request } from '@/station/plumbing/call';

/**
 * A close code from the range 4000 to 4999, which the WebSocket protocol leaves to applications.
 */
const signInFirst = 4401;

interface Phone {
  stationId: number;
  loginId: number;
  clientCode: string;
  isAtWork: boolean;
  /** A member's paid period runs out without anything happening. */
  isSignedIn: () => boolean;
}

/** The stations at work on their pick-up queue, and the phones that hear of it. */
export class Queue {
  private readonly phones = new Map<WebSocket, Phone>();

  /**
   * A phone is at work from the moment it joins. Only the close handler removes it from the map;
   * the other methods just close the socket and leave the rest to this handler.
   */
  join(socket: WebSocket, phone: Omit<Phone, 'isAtWork'>) {
    this.phones.set(socket, { ...phone, isAtWork: true });
    socket.once('close', () => this.phones.delete(socket));
  }

  /** For a login whose sessions have ended. */
  dismiss(loginId: number) {
    for (const [socket, phone] of this.phones) if (phone.loginId === loginId) socket.close(signInFirst);
  }

  /**
   * Phones with another clientCode keep their state, so the station stays at work as long as one
   * of them is.
   */
  setAtWork(stationId: number, clientCode: string, isAtWork: boolean) {
    for (const phone of this.phones.values())
      if (phone.stationId === stationId && phone.clientCode === clientCode) phone.isAtWork = isAtWork;
  }

  isAtWork(stationId: number) {
    return this.socketsAtWork(stationId).length > 0;
  }

  tell(stationId: number, type: string, content: object) {
    for (const socket of this.socketsAtWork(stationId)) socket.send(JSON.stringify({ type, content }));
  }

  /**
   * Sessions are looked up anew at each use. Phones whose session has ended are closed and left
   * out, so even the question isAtWork can close sockets.
   */
  private socketsAtWork(stationId: number) {
    const atWork = [...this.phones].filter(([, phone]) => phone.stationId === stationId && phone.isAtWork);
    const [signedIn, ended] = partition(atWork, ([, phone]) => phone.isSignedIn());
    for (const [socket] of ended) socket.close(signInFirst);
    return signedIn.map(([socket]) => socket);
  }
}

function read(text: string) {
  try {
    return Object(JSON.parse(text)) as Record<string, unknown>;
  } catch {
    return {};
  }
}

/** Tells a station at work about customers who ask for their parcels. A phone first shows that it is signed in. */
export function openQueueSocket(server: Server, platform: Platform) {
  // noServer leaves the upgrade to the handler below, which checks the path first. ws closes a
  // connection that sends a message above maxPayload.
  const sockets = new WebSocketServer({ noServer: true, maxPayload: 10_000 });
  sockets.on('connection', socket => {
    let phone: Omit<Phone, 'isAtWork'> | undefined;
    // An "error" event without a listener would be thrown and could end the process.
    socket.on('error', () => socket.terminate());
    socket.on('message', data => {
      try {
        hear(new Request(platform, '', read(String(data))));
      } catch (failure) {
        console.error('smartStation', failure);
        socket.close(1011);
      }
    });

    function hear(message: Request) {
      const type = message.text('type');
      if (phone) {
        // A session can end while the socket stays open, so later messages are checked too.
        if (!phone.isSignedIn()) return socket.close(signInFirst);
        if (type === 'updateTaskStatus')
          reportTask(platform, phone.stationId, message.number('packageId'), message.text('status'));
        return;
      }
      const token = message.text('token');
      const login = type === 'connect' ? findSession(platform, token) : undefined;
      // The userId must name the station that the token's session belongs to; a valid token alone
      // isn't enough.
      if (!login || String(login.stationId) !== message.text('userId')) return socket.close(signInFirst);
      phone = {
        stationId: login.stationId,
        loginId: login.id,
        clientCode: message.text('clientCode'),
        isSignedIn: () => findSession(platform, token) !== undefined,
      };
      // Joining comes before the answer, so a phone that hears connectSuccess already counts as at
      // work.
      platform.queue.join(socket, phone);
      socket.send(JSON.stringify({ type: 'connectSuccess', content: { clientId: randomUUID() } }));
    }
  });
  server.on('upgrade', (request, socket, head) => {
    socket.on('error', () => socket.destroy());
    if (request.url?.split('?')[0] !== '/smartStation')
      return socket.end('HTTP/1.1 404 Not Found\r\nConnection: close\r\n\r\n', () => socket.destroy());
    sockets.handleUpgrade(request, socket, head, opened => sockets.emit('connection', opened, request));
  });
  return sockets;
}
