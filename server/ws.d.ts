/** Types of `ws`, as far as the sample server needs them. The package has none of its own. */
declare module 'ws' {
  import type { WebSocketServerLike } from '@hono/node-server'

  export const WebSocketServer: new (options: { noServer: true }) => WebSocketServerLike
}
