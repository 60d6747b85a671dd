/** Collects what is under way for a form, such as photos that are being read or uploaded, so that its save can wait. */
export function pending() {
  const promises = new Set<Promise<unknown>>()
  return {
    async add(promise: Promise<unknown>): Promise<void> {
      promises.add(promise)
      try {
        await promise
      } finally {
        promises.delete(promise)
      }
    },
    /** Waits for everything, also for what is added meanwhile. */
    async end(): Promise<void> {
      while (promises.size) await Promise.all(promises)
    },
  }
}
