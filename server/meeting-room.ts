import type { Hono } from 'hono'
import type { MeetingFrame, SentRecord } from '@/api/risk-meeting'
import { same } from '@/common/types'
import type { Data, Person } from './data'
import { creditWorkflow } from './data/credit-workflows'
import { now } from './data/days'
import { financeWorkflow } from './data/finance-credits'
import { logisticsCreditWorkflow } from './data/logistics-credits'
import {
  begin,
  hasTurn,
  meetingWorkflow,
  opTypeOf,
  recordForAbsent,
  say,
  setTurn,
  type Meeting,
} from './data/meetings'
import { supplyChainWorkflow } from './data/supply-chain-credits'
import { moveTo, type Reviewable, type Workflow } from './data/workflows'
import { sendToDos } from './decide'
import { byId } from './operation'
import { userOf } from './session'

/** An open connection to a phone: a web socket, or in tests a direct call. */
export interface Line {
  send(text: string): void
  close(): void
}
/** Functions to call when the phone has sent a text, and when its connection has closed. */
export interface LineEvents {
  heard(text: string): Promise<void>
  left(): void
}

interface Present {
  line: Line
  person: Person
  meeting: Meeting
  /** State that the phone has already received: the number of records, and the rest as JSON. */
  seen: number
  stateText: string
}

/** Time in ms until the server speaks for an absent member. */
const MEMBER_DELAY = 4000

/** Applies the end of a meeting to its credits: 6 and 7 void them, 5 creates another meeting about them. */
function applyEnd(data: Data, meeting: Meeting, status: number): void {
  const { meetings, credits, logisticsCredits, financeCredits, supplyChainCredits } = data
  if (status === 5) {
    const next: Meeting = {
      ...meeting,
      id: Math.max(...meetings.filter(({ id }) => id < 103_000).map(({ id }) => id)) + 1,
      meetingCode: `${meeting.meetingCode}-2`,
      members: { ...meeting.members },
      records: [],
      node: 10,
      status: 0,
      result: undefined,
      expend: undefined,
    }
    if (next.level === 2) begin(next)
    setTurn(next)
    meetings.unshift(next)
    sendToDos(data, meetingWorkflow, next)
  }
  if (status !== 6 && status !== 7) return
  function end<Row extends Reviewable>(workflow: Workflow<Row>, rows: Row[], status: number) {
    for (const row of rows) {
      if (!meeting.creditInfo.some(({ creditId }) => same(creditId, row.id))) continue
      moveTo(workflow, row, status)
      row.updateDate = now()
      sendToDos(data, workflow, row)
    }
  }
  end(creditWorkflow, credits, 12)
  end(logisticsCreditWorkflow, logisticsCredits, 12)
  end(financeWorkflow, financeCredits, 95)
  end(supplyChainWorkflow, supplyChainCredits, 150)
}

/**
 * Live meetings. A phone connects by a web socket, but each of its steps also goes through the server as a request. So
 * `/sample/switch` can cause faults here too, with the path "meetingOnline": "fail" breaks the connection before a
 * record is stored, "lose" after it, "garbage" sends an unreadable answer.
 */
export function meetingRooms(server: Hono, data: Data) {
  const present = new Set<Present>()
  /** Number of records at the time when the server began to wait for an absent member. */
  const waitingAt = new Map<Meeting, number>()

  const meetingOf = (id: string) => byId(data.meetings, id)

  server.get('/meetingOnline/:id', ({ req, body }) => {
    const person = userOf(data, req.query('token'))
    const mayEnter = person && same(person.id, req.query('id')) && meetingOf(req.param('id'))
    return body(null, mayEnter ? 204 : 401)
  })
  server.post('/meetingOnline/:id', async ({ req, body }) => {
    const meeting = meetingOf(req.param('id'))!
    speak(meeting, userOf(data, req.query('token'))!, await req.json<SentRecord>())
    return body(null, 204)
  })

  function speak(meeting: Meeting, person: Person, said: SentRecord) {
    if (!say(meeting, data.people, person, said)) return
    if (said.type === 4) applyEnd(data, meeting, Number(said.status))
    sendToDos(data, meetingWorkflow, meeting)
  }

  /** Sends each phone the new records, and the state of its meeting if it has changed. */
  function updatePhones(): void {
    for (const phone of present) {
      const { line, person, meeting, seen } = phone
      const { node, status, records } = meeting
      const state = {
        opType: opTypeOf(meeting, person),
        node,
        status,
        maintainable: node === 90 && hasTurn(meeting, person),
      }
      const stateText = JSON.stringify(state)
      if (records.length === seen && stateText === phone.stateText) continue
      Object.assign(phone, { seen: records.length, stateText })
      const frame: MeetingFrame = { recordList: records.slice(seen), ...state }
      line.send(JSON.stringify(frame))
    }
    for (const { meeting } of present) if (meeting.speaksForAbsent) speakForAbsent(meeting)
  }

  /**
   * Speaks for an absent member who has the turn, then for the next one. Reports are different: if one of the members
   * who could report is present, the server waits for him.
   */
  function speakForAbsent(meeting: Meeting): void {
    const said = meeting.records.length
    if (waitingAt.get(meeting) === said) return
    waitingAt.set(meeting, said)
    setTimeout(() => {
      if (waitingAt.get(meeting) !== said) return
      waitingAt.delete(meeting)
      const there = [...present].filter((each) => each.meeting === meeting).map(({ person }) => person)
      const waited = data.people.filter((person) => meeting.status === 1 && hasTurn(meeting, person))
      const away = waited.filter((person) => !there.includes(person))
      if (!there.length || !away.length || (meeting.node === 30 && away.length < waited.length)) return
      speak(meeting, away[0]!, recordForAbsent(meeting))
      updatePhones()
    }, MEMBER_DELAY)
  }

  function enter(address: URL, line: Line): LineEvents {
    let phone: Present | undefined
    const leave = () => void (phone && present.delete(phone))

    /** Passes a step of the phone to the server. If that fails, the phone is removed and its connection closed. */
    async function step(method: 'GET' | 'POST', body?: string): Promise<boolean> {
      const answer = await server.request(address.href, { method, body })
      const text = await answer.text()
      if (!answer.ok) {
        leave()
        line.close()
      } else if (text) line.send(text)
      return answer.ok
    }
    const entered = step('GET').then((isIn) => {
      const meeting = meetingOf(address.pathname.split('/').pop()!)
      const person = userOf(data, address.searchParams.get('token') ?? '')
      if (!isIn || !meeting || !person) return
      phone = { line, person, meeting, seen: 0, stateText: '' }
      present.add(phone)
      updatePhones()
    })

    return {
      async heard(text) {
        await entered
        if (!phone || !present.has(phone) || text === 'ping') return
        await step('POST', text)
        updatePhones()
      },
      left: leave,
    }
  }

  return {
    enter,
    updatePhones,
    /** Closes all connections. The phones connect again by themselves. */
    breakLines(): void {
      for (const { line } of present) line.close()
      present.clear()
    },
  }
}
