// The service worker. It stores the app's files on the phone: the app starts without network, and pages that were never
// opened before still open after a new version was delivered. The build puts their names into FILES, see `vite.config.ts`.
//
// All versions share one cache. File names contain a hash, so a stored file never grows old. The stored index.html decides
// which version starts.
//
// **Only the app's own files go through here,** never a request to the server, which could leave data of a user on the phone.

const page = new URL('./', location.href).href
const urls = FILES.map((file) => page + file)

addEventListener('install', (event) => event.waitUntil(storeVersion()))
// Without `skipWaiting`, this runs when no window of an older version is open any more.
addEventListener('activate', () => {
  // The window that was open while the first version was stored uses the stored files, too.
  void clients.claim()
  void deleteOldFiles()
})
addEventListener('fetch', (event) => {
  const { request } = event
  const isPage = request.mode === 'navigate' && request.url.split(/[?#]/)[0] === page
  if (isPage && request.url.includes('?reload')) event.respondWith(reload(request))
  else if (isPage) event.respondWith(find(page, request))
  else if (request.url.startsWith(`${page}assets/`)) event.respondWith(find(request.url, request))
})

const openCache = () => caches.open('app')
const pause = (ms) => new Promise((resolve) => setTimeout(resolve, ms))
/** Returns `undefined` if the answer takes longer. */
const within = (ms, answer) => Promise.race([answer, pause(ms)])

/**
 * Returns the stored file. If there is none, or the phone can't read it, asks the server. **Never wait for the storage without
 * a limit:** the app wouldn't start, and the browser wouldn't look for a mended worker.
 */
async function find(url, request) {
  const stored = openCache()
    .then((cache) => cache.match(url, { ignoreVary: true }))
    .catch(() => {})
  return (await within(3000, stored)) ?? fetch(request).catch(() => within(10_000, stored))
}

/** The user taps 重新加载 after a failed start: the stored version may be broken, so the server is asked first. */
async function reload(request) {
  const answer = fetch(request).catch(() => {})
  const newest = await within(10_000, answer)
  // A proxy's own page, such as "502 Bad Gateway", would hide the stored app. Its sign-in page (a redirect, status 0) is needed.
  return newest && newest.status < 400 ? newest : find(page, request)
}

/** Stores what is missing, one file after another, so that the user's own requests stay quick. index.html comes last. */
async function storeVersion() {
  const cache = await openCache()
  for (const url of urls) if (!(await cache.match(url, { ignoreVary: true }))) await store(cache, url)
  await store(cache, page)
}

/** Tries again on a bad network. If it gives up, the next update goes on from there. */
async function store(cache, url, tries = 10) {
  try {
    const answer = await fetch(url, { cache: url === page ? 'reload' : 'default' })
    // Read the whole file first: while the cache waits for the network, nothing can be read from it.
    const file = await answer.blob()
    if (!answer.ok || !(await isExpected(url, file))) throw new Error(`${answer.status} ${url}`)
    await cache.put(url, new Response(file, { headers: answer.headers }))
  } catch (error) {
    if (tries === 1) throw error
    await pause(500)
    await store(cache, url, tries - 1)
  }
}

/** During a delivery, the server may have index.html of another version, or send it in place of a missing file. */
async function isExpected(url, file) {
  if (url !== page) return !file.type.includes('html')
  const scripts = (await file.text()).match(/assets\/[^"]+/g) ?? []
  return scripts.length > 0 && scripts.every((script) => FILES.includes(script))
}

async function deleteOldFiles() {
  const cache = await openCache()
  for (const { url } of await cache.keys()) {
    // A newer version has been stored, or is being stored now. It deletes them later.
    if (registration.waiting || registration.installing) return
    if (url !== page && !urls.includes(url)) await cache.delete(url)
  }
}
