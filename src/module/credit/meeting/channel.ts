import { ref } from 'vue'
import type { MeetingFrame } from '@/api/risk-meeting'
import { readJson } from '@/common/http'

const HEARTBEAT = 50_000
const RETRY_PAUSE = 3000
const TRIES = 5
/** On a slow network an attempt may take longer than the pause between two. */
const OPEN_TIMEOUT = 9000

export interface ChannelOptions {
  address(): string
  /** False once the meeting is over: then a broken connection isn't opened again. */
  isLive(): boolean
  /** Called with each message. `isFirst`: the first one of a connection, which contains all earlier records. */
  hear(frame: MeetingFrame, isFirst: boolean): void
}

/** Reads a message of the server. Returns `undefined` for others, e.g. an answer to "ping" or an error page. */
function readFrame(text: unknown): MeetingFrame | undefined {
  try {
    const frame = readJson(String(text)) as MeetingFrame
    return Array.isArray(frame.recordList) ? frame : undefined
  } catch {
    return undefined
  }
}

/**
 * Web socket to a meeting. It sends a heartbeat, and reconnects if it breaks: five times, and again with the next
 * heartbeat.
 */
export function createChannel({ address, isLive, hear }: ChannelOptions) {
  const isOpen = ref(false)
  /** Connecting, or about to retry. */
  const isTrying = ref(false)
  /** True from `open()` to `close()`. */
  let isWanted = false
  /** A message has arrived. An ended meeting needs only the first one, which contains all records. */
  let hasHeard = false
  let socket: WebSocket | undefined
  let began = 0
  let tries = 0
  let retry: ReturnType<typeof setInterval> | undefined
  let heartbeat: ReturnType<typeof setInterval> | undefined

  function drop(): void {
    const last = socket
    socket = undefined
    isOpen.value = false
    last?.close()
  }

  function open(): void {
    isWanted = true
    drop()
    const connection = (socket = new WebSocket(address()))
    began = Date.now()
    isTrying.value = true
    heartbeat ??= setInterval(tick, HEARTBEAT)
    let isFirst = true
    /** Ignores events of an earlier connection. */
    const ours =
      <Event>(react: (event: Event) => void) =>
      (event: Event) => {
        if (socket === connection) react(event)
      }

    connection.onopen = ours(() => {
      isOpen.value = true
      clearInterval(heartbeat)
      heartbeat = setInterval(tick, HEARTBEAT)
    })
    connection.onmessage = ours(({ data }: MessageEvent) => {
      isOpen.value = true
      endRetries()
      const frame = readFrame(data)
      if (!frame) return
      hasHeard = true
      hear(frame, isFirst)
      isFirst = false
    })
    connection.onclose = connection.onerror = ours(() => {
      drop()
      if (isLive()) startRetries()
      else isTrying.value = false
    })
  }

  function tick(): void {
    if (!isLive()) {
      clearInterval(heartbeat)
      heartbeat = undefined
    } else if (isOpen.value) socket?.send('ping')
    else startRetries()
  }

  function startRetries(): void {
    isTrying.value = true
    retry ??= setInterval(tryAgain, RETRY_PAUSE)
  }
  function endRetries(): void {
    clearInterval(retry)
    retry = undefined
    tries = 0
    isTrying.value = false
  }
  function tryAgain(): void {
    if (isOpen.value || !isLive() || (socket && Date.now() - began < OPEN_TIMEOUT)) return
    if (tries === TRIES) return endRetries()
    tries++
    open()
  }

  return {
    isOpen,
    isTrying,
    open,
    /** Reconnects if the phone can't know whether the connection still works, e.g. after a sleep. */
    renew(): void {
      if (!isWanted || (hasHeard && !isLive())) return
      endRetries()
      open()
    },
    /** Returns false if there is no connection. */
    send(record: object): boolean {
      if (!isOpen.value || !socket) return false
      socket.send(JSON.stringify(record))
      return true
    },
    /** Disconnects until the next `open()`. */
    close(): void {
      isWanted = false
      drop()
      endRetries()
      clearInterval(heartbeat)
      heartbeat = undefined
    },
  }
}
