/*
 * Reads request bodies as text, up to a limit, and sends replies as JSON that is never stored or
 * as HTML that must be checked again before reuse.
 */
import type { IncomingMessage, ServerResponse } from 'node:http';
import { Refusal } from './refusal';

const largestBody = 20 * 1024 * 1024;

export async function readText(request: IncomingMessage) {
  const parts: Buffer[] = [];
  let length = 0;
  for await (const part of request as AsyncIterable<Buffer>) {
    length += part.length;
    // Counted as the parts arrive, so a large body is given up early. Exactly 20971520 bytes still
    // pass.
    if (length > largestBody) throw new Refusal('上传内容过大', '413');
    parts.push(part);
  }
  // Joined before decoding, since a character of several bytes can be split between two parts.
  return Buffer.concat(parts).toString('utf8');
}

/** Dated by the clock that dates the records, since the app compares the two. */
export function sendJson(response: ServerResponse, value: unknown, status = 200) {
  response.writeHead(status, {
    'content-type': 'application/json; charset=utf-8',
    'cache-control': 'no-store',
    date: new Date().toUTCString(),
  });
  response.end(JSON.stringify(value));
}

export function sendPage(response: ServerResponse, html: string, status = 200) {
  response.writeHead(status, { 'content-type': 'text/html; charset=utf-8', 'cache-control': 'no-cache' });
  response.end(html);
}
