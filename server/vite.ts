import type { Server as HttpServer } from 'node:http'
import { fileURLToPath } from 'node:url'
import { getRequestListener } from '@hono/node-server'
import { runnerImport, type Connect, type Plugin } from 'vite'
import { WebSocketServer } from 'ws'
import { reportErrors } from './vite-errors.ts'

type Module = typeof import('./index')
type Server = ReturnType<Module['createServer']>
/** Shows an error in a file of `server/`, and returns its text. */
type Report = (error: unknown) => string

/** Serves the sample server beside the app, in development and in the preview of a build. */
export function sampleServer(): Plugin {
  const isOurs = (url = '') => /^\/+(api|sample)\//.test(url)
  const answer =
    (find: () => Promise<Server>, report: Report): Connect.NextHandleFunction =>
    async (request, response, next) => {
      if (!isOurs(request.url)) return next()
      // Node would read "//api" as the name of a host.
      request.url = request.url!.replace(/^\/+/, '/')
      try {
        await getRequestListener((await find()).fetch)(request, response)
      } catch (error) {
        response.writeHead(500, { 'Content-Type': 'text/plain; charset=utf-8' }).end(report(error))
      }
    }

  /** Accepts the web sockets of live meetings. Other sockets belong to Vite. */
  function holdLines(http: unknown, find: () => Promise<Server>, report: Report) {
    const sockets = new WebSocketServer({ noServer: true })
    ;(http as HttpServer | null)?.on('upgrade', (request, socket, head) => {
      const url = request.url!.replace(/^\/+/, '/')
      if (!url.startsWith('/meetingOnline/')) return
      sockets.handleUpgrade(request, socket, head, async (line) => {
        // Nothing to do: the socket emits "close" next.
        line.on('error', () => {})
        try {
          const { heard, left } = (await find()).enter(new URL(url, `http://${request.headers.host}`), line)
          line.on('message', (text) => void heard(String(text)).catch(report))
          line.on('close', left)
        } catch (error) {
          report(error)
          line.close()
        }
      })
    })
  }

  let saved = async () => {}
  return {
    name: 'sample-server',
    configureServer(vite) {
      const { report, check } = reportErrors(vite)
      let running: { from: Module; server: Server } | undefined
      const find = async () => {
        // Vite loads a new module only after an edit. Then a new server starts, with new sample data.
        const from = (await vite.ssrLoadModule('/server/index.ts')) as Module
        if (running?.from !== from) {
          running?.server.breakLines()
          running = { from, server: from.createServer() }
          running.server.onError((error, context) => context.text(report(error), 500))
        }
        return running.server
      }
      saved = () => check(find)
      vite.middlewares.use(answer(find, report))
      holdLines(vite.httpServer, find, report)
    },
    async hotUpdate() {
      if (this.environment.name === 'client') await saved()
    },
    async configurePreviewServer(vite) {
      const pathOf = (path: string) => fileURLToPath(new URL(path, import.meta.url))
      const { module } = await runnerImport<Module>(pathOf('index.ts'), {
        resolve: { alias: { '@': pathOf('../src'), '@server': pathOf('.') } },
      })
      const server = module.createServer()
      const find = async () => server
      const report = (error: unknown) => {
        console.error(error)
        return String(error)
      }
      vite.middlewares.use(answer(find, report))
      holdLines(vite.httpServer, find, report)
    },
  }
}
