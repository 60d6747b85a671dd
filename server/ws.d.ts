/** As much of `ws` as the sample server needs; it brings no types of its own. */
declare module 'ws' {
  import type { WebSocketServerLike } from '@hono/node-server'

  export const WebSocketServer: new (options: { noServer: true }) => WebSocketServerLike
}
