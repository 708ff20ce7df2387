import { randomUUID } from 'node:crypto';
import type { Server } from 'node:http';
import { WebSocketServer } from 'ws';

/** The socket that tells a station at work about customers who ask for their parcels. */
export function openQueueSocket(server: Server) {
  const sockets = new WebSocketServer({ noServer: true });
  sockets.on('connection', socket => {
    socket.on('error', () => socket.terminate());
    socket.send(JSON.stringify({ type: 'connectSuccess', content: { clientId: randomUUID() } }));
  });
  server.on('upgrade', (request, socket, head) => {
    const { pathname } = new URL(request.url ?? '/', 'http://station');
    if (pathname !== '/smartStation') return socket.destroy();
    sockets.handleUpgrade(request, socket, head, opened => sockets.emit('connection', opened, request));
  });
  return sockets;
}
