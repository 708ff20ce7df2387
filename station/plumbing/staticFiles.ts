/*
 * Answers requests from one folder, with an etag for revalidation and gzip for types that shrink
 * well. A path is first resolved to an existing file, whose size and modification time form its
 * tag; the tag decides both whether the browser's copy will do and whether the packed bytes in
 * memory still hold. When no file is found the response is left untouched, so the caller can try
 * something else.
 */
import type { IncomingMessage, ServerResponse } from 'node:http';
import { readFile, stat } from 'node:fs/promises';
import { extname, join, normalize } from 'node:path';
import { promisify } from 'node:util';
import { gzip } from 'node:zlib';

const types: Record<string, string> = {
  '.html': 'text/html; charset=utf-8',
  '.js': 'text/javascript; charset=utf-8',
  '.css': 'text/css; charset=utf-8',
  '.json': 'application/json; charset=utf-8',
  '.map': 'application/json; charset=utf-8',
  '.svg': 'image/svg+xml; charset=utf-8',
  '.png': 'image/png',
  '.jpg': 'image/jpeg',
  '.gif': 'image/gif',
  '.ttf': 'font/ttf',
  '.wasm': 'application/wasm',
  '.mp3': 'audio/mpeg',
  '.wav': 'audio/wav',
  '.ogg': 'audio/ogg',
};
/**
 * Tested against the content type, not the extension: a .map file counts as json and is packed, a
 * .png is not.
 */
const worthPacking = /html|javascript|css|json|svg|ttf|wasm/;

const pack = promisify(gzip);

/** Serves a folder. Packed files are kept in memory until they change. */
export class StaticFiles {
  /**
   * Holds the promise, not the finished bytes, so requests that arrive during packing share one
   * run of gzip.
   */
  private readonly packed = new Map<string, { tag: string; bytes: Promise<Buffer> }>();

  constructor(private readonly folder: string) {}

  /** Packs the app's script ahead of the first visit. */
  async warmUp(...paths: string[]) {
    for (const path of paths) {
      const file = await this.find(path);
      if (file) await this.packedBytes(file);
    }
  }

  /** False when there is no such file. */
  async answer(path: string, request: IncomingMessage, response: ServerResponse) {
    const file = await this.find(path);
    if (!file) return false;
    response.setHeader('etag', file.tag);
    response.setHeader('cache-control', 'no-cache');
    response.setHeader('vary', 'accept-encoding');
    if (request.headers['if-none-match'] === file.tag) {
      response.writeHead(304).end();
      return true;
    }
    const isPacked = worthPacking.test(file.type) && /\bgzip\b/.test(String(request.headers['accept-encoding']));
    const bytes = await (isPacked ? this.packedBytes(file) : readFile(file.name));
    if (isPacked) response.setHeader('content-encoding', 'gzip');
    // The length is that of the bytes really sent, packed or not. HEAD gets the same headers
    // without the body.
    response.writeHead(200, { 'content-type': file.type, 'content-length': bytes.length });
    response.end(request.method === 'HEAD' ? undefined : bytes);
    return true;
  }

  private async find(path: string) {
    const inside = plainPath(path.endsWith('/') ? `${path}index.html` : path);
    const name = join(this.folder, inside);
    const info = await stat(name).catch(() => undefined);
    // A folder counts as not found, like a path for which stat fails.
    if (!info?.isFile()) return undefined;
    return { name, tag: `"${info.size}-${info.mtimeMs}"`, type: types[extname(name)] ?? 'application/octet-stream' };
  }

  private packedBytes({ name, tag }: { name: string; tag: string }) {
    const known = this.packed.get(name);
    // A changed file has another tag, so its entry is packed anew and overwritten under the same
    // name.
    if (known?.tag === tag) return known.bytes;
    const bytes = readFile(name).then(content => pack(content));
    this.packed.set(name, { tag, bytes });
    return bytes;
  }
}

/** Can't climb out of the folder. */
function plainPath(path: string) {
  try {
    // Decoding comes first, so that an escaped slash counts in normalize.
    // "/..%2f..%2fetc%2fpasswd" becomes "/etc/passwd", which join then places under the folder.
    return normalize(`/${decodeURIComponent(path)}`);
  } catch {
    // A malformed escape such as "%A" makes decodeURIComponent throw; "/" is the folder itself, so
    // find() reports no file.
    return '/';
  }
}
