/**
 * The phone's files, kept over a reload. Each has an address under `/device-files/`, which pictures show and `fetch`
 * reads (files-worker.js answers for it). Without a cache (plain http from another machine) a file lives as long as
 * the page.
 */
const cacheName = 'device-files';
const folder = '/device-files/';

/** One spelling for each path: callers may write a Chinese name as it is or encoded. */
function spell(path: string) {
  const plain = path.replace(/(%[\da-f]{2})+/gi, codes => {
    try {
      return decodeURIComponent(codes);
    } catch {
      return codes;
    }
  });
  return plain.split('/').map(encodeURIComponent).join('/');
}

const isKept = (path: string) => path.startsWith(folder);

export async function saveFile(name: string, content: Blob): Promise<string> {
  const path = folder + spell(name);
  if (!globalThis.caches) return `${URL.createObjectURL(content)}#${name}`;
  await (await caches.open(cacheName)).put(path, new Response(content, { headers: { 'content-type': content.type } }));
  return path;
}

export async function readFile(path: string): Promise<Blob | undefined> {
  if (isKept(path)) return (await (await caches.open(cacheName)).match(spell(path)))?.blob();
  const response = await fetch(path).catch(() => undefined);
  return response?.ok ? response.blob() : undefined;
}

export async function removeFile(path: string): Promise<void> {
  if (isKept(path)) await (await caches.open(cacheName)).delete(spell(path));
  else URL.revokeObjectURL(path.replace(/#.*/, ''));
}

/** Fetches a file. `total` is 0 where the server doesn't tell the length of what arrives. */
export async function fetchFile(
  address: string,
  onProgress?: (received: number, total: number) => void,
): Promise<Blob> {
  const response = await fetch(address).catch(() => undefined);
  if (!response?.ok || !response.body) throw new Error(`下载失败（${response?.status ?? '网络连接异常'}）`);
  const total = response.headers.has('content-encoding') ? 0 : Number(response.headers.get('content-length'));
  const parts: BlobPart[] = [];
  let received = 0;
  const reader = response.body.getReader();
  for (let part = await reader.read(); !part.done; part = await reader.read()) {
    parts.push(part.value);
    received += part.value.length;
    onProgress?.(received, total);
  }
  return new Blob(parts, { type: response.headers.get('content-type') ?? '' });
}

/** Hands a file to the user, as the browser's own downloads do. */
export function offerDownload(content: Blob, name: string) {
  const link = document.createElement('a');
  link.href = URL.createObjectURL(content);
  link.download = name;
  link.click();
  setTimeout(() => URL.revokeObjectURL(link.href), 60000);
}
