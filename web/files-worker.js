// Answers for the phone's files, which native/browser/deviceFiles.web.ts keeps in the cache.
addEventListener('install', () => skipWaiting());
addEventListener('activate', event => event.waitUntil(clients.claim()));
addEventListener('fetch', event => {
  if (!new URL(event.request.url).pathname.startsWith('/device-files/')) return;
  const find = async () =>
    (await (await caches.open('device-files')).match(event.request)) ?? new Response(null, { status: 404 });
  event.respondWith(find());
});
