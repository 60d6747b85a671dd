import { buildErrorMessage, type Rollup, type ViteDevServer } from 'vite'

/**
 * Keeps the development server running after an error in `server/`. The error is shown in the browser, by Vite's
 * overlay, and in the shell.
 */
export function reportErrors(vite: ViteDevServer) {
  let isBroken = false

  /** Shows an error, and returns its text for the answer to the request. */
  function report(error: unknown): string {
    const mistake: Error & Partial<Rollup.RollupError> =
      error instanceof Error ? error : new Error(String(error))
    vite.ssrFixStacktrace(mistake)
    isBroken = true
    const text = buildErrorMessage(mistake, [mistake.message])
    vite.config.logger.error(`Sample server: ${text}`, { timestamp: true, error: mistake })
    const { message, stack = '', id, frame, plugin, loc } = mistake
    const err = { message, stack, id, frame, plugin, loc: loc && { ...loc, file: loc.file ?? id } }
    vite.environments.client.hot.send({ type: 'error', err })
    return text
  }

  // Errors in timers and in promises without `await` happen outside of any request. Errors from outside `server/` still
  // end the process.
  const folder = `${vite.config.root}/server/`
  function survive(error: unknown) {
    const stack = String((error as Error | undefined)?.stack).replace(/\\/g, '/')
    if (!stack.includes(folder)) throw error
    report(error)
  }
  process.on('uncaughtException', survive)
  vite.httpServer?.on('close', () => process.off('uncaughtException', survive))

  return {
    report,
    /** Call it after a file was saved: removes the overlay if the server loads again. */
    async check(load: () => Promise<unknown>): Promise<void> {
      if (!isBroken) return
      try {
        await load()
        isBroken = false
        vite.environments.client.hot.send({ type: 'update', updates: [] })
      } catch (error) {
        report(error)
      }
    },
  }
}
