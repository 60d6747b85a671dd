/*
 * Tests the channel with a fake socket and fake timers, so nothing goes over the network and
 * minutes pass at once. Each test starts with one open connection. Sockets collect in `Line.all`,
 * so its length counts the connection attempts, and a test plays the server by calling the
 * handlers that the channel has set on the newest one.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { createChannel } from './channel'

/** A web socket whose server is the test. */
class Line {
  static all: Line[] = []
  onopen?: () => void
  onmessage?: (event: { data: string }) => void
  onclose?: () => void
  sent: string[] = []
  closed = false
  constructor(readonly address: string) {
    Line.all.push(this)
  }
  send(text: string) {
    this.sent.push(text)
  }
  /**
   * Only notes the call. Unlike a real socket it fires no `onclose`; a test calls that itself.
   */
  close() {
    this.closed = true
  }
}
const last = () => Line.all[Line.all.length - 1]!

let isLive = true
const hear = vi.fn()
let channel: ReturnType<typeof createChannel>

beforeEach(() => {
  vi.useFakeTimers()
  vi.stubGlobal('WebSocket', Line)
  Line.all = []
  isLive = true
  hear.mockClear()
  channel = createChannel({ address: () => `ws://server/${Line.all.length}`, isLive: () => isLive, hear })
  channel.open()
  last().onopen!()
})
afterEach(() => {
  channel.close()
  vi.useRealTimers()
  vi.unstubAllGlobals()
})

test('sends a heartbeat every 50 seconds while the meeting runs', () => {
  vi.advanceTimersByTime(100_000)
  expect(last().sent).toEqual(['ping', 'ping'])
  isLive = false
  vi.advanceTimersByTime(100_000)
  // The next tick finds the meeting over and clears the heartbeat: no third ping, no new socket,
  // no timer left.
  expect([last().sent.length, Line.all.length, vi.getTimerCount()]).toEqual([2, 1, 0])
})

test('retries five times, every three seconds, and again with the next heartbeat', () => {
  last().onclose!()
  expect([channel.isOpen.value, channel.isTrying.value, channel.send({})]).toEqual([false, true, false])
  for (const count of [2, 3, 4, 5, 6, 6, 6]) {
    vi.advanceTimersByTime(3000)
    expect(Line.all).toHaveLength(count)
    last().onclose?.()
  }
  expect(channel.isTrying.value).toBe(false)
  // 21 s have passed since the break. The heartbeat at 50 s finds no connection and starts the
  // retries, whose first attempt follows at 53 s.
  vi.advanceTimersByTime(32_000)
  expect(Line.all).toHaveLength(7)

  last().onopen!()
  // The id is too large for a number to hold exactly, so it has to arrive as a string.
  last().onmessage!({ data: '{"recordList":[null,{"id":1780000000000000121}],"opType":4}' })
  expect(hear).toHaveBeenCalledExactlyOnceWith(
    { recordList: [{ id: '1780000000000000121' }], opType: 4 },
    true,
  )
  vi.advanceTimersByTime(30_000)
  expect([Line.all.length, channel.isOpen.value, channel.isTrying.value]).toEqual([7, true, false])
})

test('waits nine seconds for a slow connection before it tries again', () => {
  last().onclose!()
  // The second socket begins at 3 s. The ticks at 6 s and 9 s find it 3 s and 6 s old and leave
  // it; at 12 s it is 9 s old and is replaced.
  vi.advanceTimersByTime(3000 + 6000)
  expect(Line.all).toHaveLength(2)
  vi.advanceTimersByTime(3000)
  expect(Line.all).toHaveLength(3)
})

test('ignores invalid messages, and messages of an earlier connection', () => {
  for (const data of ['', '<h1>Bad Gateway</h1>', 'null', '{}', '{"recordList":7}'])
    last().onmessage!({ data })
  expect(hear).not.toHaveBeenCalled()
  const before = last()
  channel.renew()
  expect(before.closed).toBe(true)
  before.onmessage!({ data: '{"recordList":[]}' })
  before.onclose!()
  expect([hear.mock.calls.length, Line.all.length]).toEqual([0, 2])
})
