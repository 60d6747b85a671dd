import { fileURLToPath } from 'node:url'
import { getRequestListener } from '@hono/node-server'
import { runnerImport, type Connect, type Plugin } from 'vite'

type Server = typeof import('./index')

/** Serves the sample server beside the app, in development and in the preview of a build. */
export function sampleServer(): Plugin {
  const isOurs = (url = '') => /^\/+(api|sample)\//.test(url)
  const answer =
    (
      handler: () => Promise<(request: Request) => Response | Promise<Response>>,
    ): Connect.NextHandleFunction =>
    async (request, response, next) => {
      if (!isOurs(request.url)) return next()
      // Node reads "//api" as a host's name.
      request.url = request.url!.replace(/^\/+/, '/')
      await getRequestListener(await handler())(request, response)
    }

  return {
    name: 'sample-server',
    configureServer(vite) {
      let running: { from: Server; fetch: ReturnType<Server['createServer']>['fetch'] } | undefined
      vite.middlewares.use(
        answer(async () => {
          // Loaded anew after an edit, and only then: the data live as long as the module.
          const from = (await vite.ssrLoadModule('/server/index.ts')) as Server
          if (running?.from !== from) running = { from, fetch: from.createServer().fetch }
          return running.fetch
        }),
      )
    },
    async configurePreviewServer(vite) {
      const place = (path: string) => fileURLToPath(new URL(path, import.meta.url))
      const { module } = await runnerImport<Server>(place('index.ts'), {
        resolve: { alias: { '@': place('../src'), '@server': place('.') } },
      })
      const { fetch } = module.createServer()
      vite.middlewares.use(answer(async () => fetch))
    },
  }
}
