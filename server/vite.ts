import type { Server as HttpServer } from 'node:http'
import { fileURLToPath } from 'node:url'
import { getRequestListener } from '@hono/node-server'
import { runnerImport, type Connect, type Plugin } from 'vite'
import { WebSocketServer } from 'ws'

type Module = typeof import('./index')
type Server = ReturnType<Module['createServer']>

/** Serves the sample server beside the app, in development and in the preview of a build. */
export function sampleServer(): Plugin {
  const isOurs = (url = '') => /^\/+(api|sample)\//.test(url)
  const answer =
    (find: () => Promise<Server>): Connect.NextHandleFunction =>
    async (request, response, next) => {
      if (!isOurs(request.url)) return next()
      // Node reads "//api" as a host's name.
      request.url = request.url!.replace(/^\/+/, '/')
      await getRequestListener((await find()).fetch)(request, response)
    }

  /** Phones in a meeting hold a line to the server. Other sockets are the development server's own. */
  function holdLines(http: unknown, find: () => Promise<Server>) {
    const sockets = new WebSocketServer({ noServer: true })
    ;(http as HttpServer | null)?.on('upgrade', (request, socket, head) => {
      const url = request.url!.replace(/^\/+/, '/')
      if (!url.startsWith('/meetingOnline/')) return
      sockets.handleUpgrade(request, socket, head, async (line) => {
        const { heard, left } = (await find()).enter(new URL(url, `http://${request.headers.host}`), line)
        line.on('message', (text) => heard(String(text)))
        line.on('close', left)
        // A close follows.
        line.on('error', () => {})
      })
    })
  }

  return {
    name: 'sample-server',
    configureServer(vite) {
      let running: { from: Module; server: Server } | undefined
      const find = async () => {
        // Loaded anew after an edit, and only then: the data live as long as the module.
        const from = (await vite.ssrLoadModule('/server/index.ts')) as Module
        if (running?.from !== from) {
          running?.server.breakLines()
          running = { from, server: from.createServer() }
        }
        return running.server
      }
      vite.middlewares.use(answer(find))
      holdLines(vite.httpServer, find)
    },
    async configurePreviewServer(vite) {
      const place = (path: string) => fileURLToPath(new URL(path, import.meta.url))
      const { module } = await runnerImport<Module>(place('index.ts'), {
        resolve: { alias: { '@': place('../src'), '@server': place('.') } },
      })
      const server = module.createServer()
      vite.middlewares.use(answer(async () => server))
      holdLines(vite.httpServer, async () => server)
    },
  }
}
