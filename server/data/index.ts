import type { SignIn } from '@/api/user'
import { daysAgo } from './days'
import { decisionsAbout } from './decisions'
import { createDictionary } from './dictionary'
import { createFiles } from './files'
import { createMessages, readBy } from './messages'
import { userRecord, type Person } from './people'
import { createRecords } from './records'

export { now, timeText } from './days'
export { userRecord, type Person } from './people'
export { privilegesOf } from './privileges'

export type Data = ReturnType<typeof createData>

/** Sample data of one server. Changes are lost when the server stops. */
export function createData() {
  const records = createRecords()
  const decisions = decisionsAbout(records)
  const { people, customers, riskEvents, heldMeetings, managementMeetings } = records
  const signIns: Required<SignIn>[] = []

  /** Adds a sign-in at the top of the list. */
  function addSignIn(person: Person, createDate: string, loginType: string) {
    signIns.unshift({ id: signIns.length + 1, createBy: userRecord(person), createDate, loginType })
  }
  for (let days = 60; days > 0; days--) {
    people.forEach((person, index) => {
      // Some people sign in every day, others now and then.
      if ((days * 7 + index * 5) % (2 + (index % 5))) return
      addSignIn(person, daysAgo(days, 8 + (index % 9), (days * 13 + index * 7) % 60), index % 4 ? '1' : '2')
    })
  }
  signIns.sort((a, b) => b.createDate.localeCompare(a.createDate))

  return {
    ...records,
    logs: decisions.flatMap(({ logs }) => logs),
    messages: createMessages(people, customers, riskEvents, [
      ...decisions.flatMap(({ messages }) => messages),
      ...readBy(
        people,
        { busiType: 'pro_credit_risk_meeting', busiName: '风控会', operateName: '查阅风控会' },
        heldMeetings.slice(0, 2).map((meeting) => ({ ...meeting, title: meeting.theme })),
      ),
      ...readBy(
        people,
        { busiType: 'pro_management_meeting', busiName: '会议', operateName: '查阅会议' },
        managementMeetings.slice(0, 2),
      ),
    ]),
    files: createFiles(records),
    dictionary: createDictionary(),
    signIns,
    addSignIn,
    /** Readers of meeting files: by file id, then by user id, with the time of the last reading. */
    fileReaders: new Map<string, Map<number, string>>(),
    /** Photos that were shown in meetings, by key. */
    photos: new Map<string, File>(),
    /** Tokens of users who have signed out. */
    ended: new Set<string>(),
  }
}
