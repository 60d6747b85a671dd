import { ref } from 'vue'
import type { MeetingFrame } from '@/api/risk-meeting'
import { readJson } from '@/common/http'

const BEAT = 50_000
const PAUSE = 3000
const TRIES = 5
/** On a weak network an attempt may take longer than the pause between two. */
const PATIENCE = 9000

export interface ChannelOptions {
  address(): string
  /** Only a running meeting is held on to. */
  isLive(): boolean
  /** `isFirst`: the first one since the channel was opened, which brings what was said before. */
  hear(frame: MeetingFrame, isFirst: boolean): void
}

/** What is no frame says at least that somebody is there. */
function readFrame(text: unknown): MeetingFrame | undefined {
  try {
    const frame = readJson(String(text)) as MeetingFrame
    return Array.isArray(frame.recordList) ? frame : undefined
  } catch {
    return undefined
  }
}

/**
 * The line of a phone to a meeting. It tells the server that it is there, and opens anew when it has broken: five times,
 * and again with the next beat.
 */
export function createChannel({ address, isLive, hear }: ChannelOptions) {
  const isOpen = ref(false)
  /** It is about to open, or to try again. */
  const isTrying = ref(false)
  /** The room wants a line: it has opened one and hasn't closed it. */
  let isWanted = false
  /** A frame has come. An ended meeting needs no more than the first one, which brings what was said. */
  let hasHeard = false
  let socket: WebSocket | undefined
  let began = 0
  let tries = 0
  let run: ReturnType<typeof setInterval> | undefined
  let beat: ReturnType<typeof setInterval> | undefined

  function drop(): void {
    const last = socket
    socket = undefined
    isOpen.value = false
    last?.close()
  }

  function open(): void {
    isWanted = true
    drop()
    const line = (socket = new WebSocket(address()))
    began = Date.now()
    isTrying.value = true
    beat ??= setInterval(tick, BEAT)
    let isFirst = true
    /** What an earlier line still tells is over. */
    const ours =
      <Event>(react: (event: Event) => void) =>
      (event: Event) => {
        if (socket === line) react(event)
      }

    line.onopen = ours(() => {
      isOpen.value = true
      clearInterval(beat)
      beat = setInterval(tick, BEAT)
    })
    line.onmessage = ours(({ data }: MessageEvent) => {
      isOpen.value = true
      endRun()
      const frame = readFrame(data)
      if (!frame) return
      hasHeard = true
      hear(frame, isFirst)
      isFirst = false
    })
    line.onclose = line.onerror = ours(() => {
      drop()
      if (isLive()) startRun()
      else isTrying.value = false
    })
  }

  function tick(): void {
    if (!isLive()) {
      clearInterval(beat)
      beat = undefined
    } else if (isOpen.value) socket?.send('ping')
    else startRun()
  }

  function startRun(): void {
    isTrying.value = true
    run ??= setInterval(tryAgain, PAUSE)
  }
  function endRun(): void {
    clearInterval(run)
    run = undefined
    tries = 0
    isTrying.value = false
  }
  function tryAgain(): void {
    if (isOpen.value || !isLive() || (socket && Date.now() - began < PATIENCE)) return
    if (tries === TRIES) return endRun()
    tries++
    open()
  }

  return {
    isOpen,
    isTrying,
    open,
    /** Opens it anew where the phone can't know whether it still holds, say after a sleep. */
    renew(): void {
      if (!isWanted || (hasHeard && !isLive())) return
      endRun()
      open()
    },
    /** False where nothing can go out. */
    send(record: object): boolean {
      if (!isOpen.value || !socket) return false
      socket.send(JSON.stringify(record))
      return true
    },
    /** Until the next `open`. */
    close(): void {
      isWanted = false
      drop()
      endRun()
      clearInterval(beat)
      beat = undefined
    },
  }
}
