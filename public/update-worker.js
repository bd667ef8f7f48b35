// Only the console's own files come through the worker. The page itself asks the platform, without the worker's own
// failures in between, and other hosts for photos and scripts: a worker's requests would go by `connect-src`, which
// doesn't name them all.
addEventListener('fetch', (event) => {
  const { origin, pathname } = new URL(event.request.url);
  if (origin !== location.origin || pathname.startsWith('/api/')) {
    event.stopImmediatePropagation();
  }
});
importScripts('ngsw-worker.js');
