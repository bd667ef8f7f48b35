// Only the console's own files come through the worker. What other hosts send, as photos and the services' scripts, the
// page fetches itself: a worker would fetch it too, but by `connect-src`, which doesn't name them all.
addEventListener('fetch', (event) => {
  if (new URL(event.request.url).origin !== location.origin) {
    event.stopImmediatePropagation();
  }
});
importScripts('ngsw-worker.js');
