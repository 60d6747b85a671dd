// Removes the service worker of a delivered build and the files that it has stored. Development and sample builds serve this
// file; the delivered build replaces it by `src/worker.js`.
addEventListener('install', () => skipWaiting())
addEventListener('activate', (event) =>
  event.waitUntil(Promise.all([caches.delete('app'), registration.unregister()])),
)
