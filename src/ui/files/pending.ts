/** Collects running tasks of a form, such as uploads, so that its save can wait for them. */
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
    /** Waits for all tasks, also for those added meanwhile. */
    async end(): Promise<void> {
      while (promises.size) await Promise.all(promises)
    },
  }
}
