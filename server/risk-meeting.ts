/*
 * Runs the risk meetings: who may see them, how phones receive them, and the steps that change
 * them. An audit at node 10 starts the meeting or sends it to node 20; at node 90 its manager
 * writes the summary, and saving that ends it at node 100. Handlers check step and person first,
 * then change the shared meeting, update whose turn it is, and call sendToDos last, so that it
 * works from the finished state. The PDF from createSummary has to be made while the meeting is
 * still at node 90.
 */
import type { CreditMeeting } from '@/api/credit'
import type { MeetingFile, MeetingMembers, RiskMeeting } from '@/api/risk-meeting'
import { now, userRecord, type Data, type Person } from './data'
import type { Credit } from './data/credits'
import {
  announce,
  begin,
  groups,
  hasTurn,
  updateTurn,
  meetingWorkflow,
  namesOf,
  setTurn,
  toVote,
  type Meeting,
} from './data/meetings'
import { sendToDos } from './decide'
import { filesOf } from './file'
import { byId, done, refuse, type Ask, type Operations } from './operation'
import { pdf } from './pdf'

const { busiType } = meetingWorkflow
const SUMMARY = 'pro_risk_meeting_summary'

/**
 * Gives undefined for an unknown id, so each caller has to handle a missing meeting.
 */
const meetingOf = ({ data, fields }: Ask) => byId(data.meetings, fields.id)

/** Meetings that a user may see: his own, or all of them for company leadership and risk control. */
export const meetingsOf = ({ data, user }: Pick<Ask, 'data' | 'user'>): Meeting[] =>
  data.meetings.filter(
    ({ members, managerId }) =>
      ['boss', 'risk'].includes(user.role) ||
      managerId === user.id ||
      Object.values(members).some((ids) => ids.includes(user.id)),
  )

/** A meeting as phones receive it: groups as names, and with details of its credits. */
export function meetingRecord(data: Data, meeting: Meeting): RiskMeeting {
  // The members are taken out because names replace their ids; records and speaksForAbsent aren't
  // sent at all.
  const { members, records: _, speaksForAbsent: __, ...record } = meeting
  // Pairs each group's field for names with the joined names of its members. Groups whose text is
  // empty are left out of the record below.
  const names = groups.map(({ group, names }) => [names, namesOf(data.people, members[group])] as const)
  return {
    ...record,
    ...Object.fromEntries(names.filter(([, text]) => text)),
    attachCreditFilesList: filesOf(data, SUMMARY, meeting.id),
    approvalList: meeting.creditInfo.map(({ creditId, creditCode }) => ({
      creditCode,
      logList: data.logs.filter(({ busiId }) => busiId === creditId),
    })),
  }
}

/** Data about a meeting that the page of its credit shows. */
export function meetingAbout(data: Data, credit: Credit): CreditMeeting | undefined {
  const isAbout = ({ creditInfo }: Meeting) => creditInfo.some(({ creditId }) => creditId === credit.id)
  // A meeting shows on the credit's page from node 30 on, so one that is still in audit or was
  // sent back to node 20 is passed over. If several fit, the first in the list is used.
  const meeting = data.meetings.find((each) => isAbout(each) && each.node >= 30)
  if (!meeting) return undefined
  const { id, meetingCode, level, meetingDate, title, result, summary, members } = meeting
  // Separates participantsArray from the other groups, since the two are shown as separate lists
  // of names. The local groups hides the imported one within this function.
  const { participantsArray, ...groups } = members
  return {
    proRiskMeetingOnline: {
      id,
      meetingCode,
      level,
      meetingDate,
      title,
      result,
      summary,
      attendParticipantsNames: namesOf(data.people, [...new Set(Object.values(groups).flat())]),
      participantsNames: namesOf(data.people, participantsArray),
    },
    proRiskMeetingOnlineatachFileList: filesOf(data, SUMMARY, id),
  }
}

/** Conditions for the members of each group. */
const candidates: Record<string, (person: Person) => boolean> = {
  // The keys are the candidates names from groups. A group that gains such a name needs a
  // condition here too, or getModifiableMeeting fails when it filters people.
  businesslist: ({ role }) => role === 'manager' || role === 'leader',
  officelist: ({ grade }) => grade === 1,
  expertslist: ({ role, grade }) => ['risk', 'logistics'].includes(role) || grade === 2,
  leaderlist: ({ grade }) => grade === 1,
  otherslist: ({ role }) => role !== 'boss',
}

/** Groups that may still be changed: those that haven't finished voting, and the listeners. */
const changeable = ({ node }: Meeting) =>
  groups.flatMap((each) => ('candidates' in each && (each.node ?? 100) >= node ? each : []))

/** Only the person who runs a meeting may change it, and only if it is still at the step that he saw. */
const mayChange = (meeting: Meeting | undefined, { user, fields }: Ask): meeting is Meeting =>
  meeting?.managerId === user.id && (!fields.node || fields.node === String(meeting.node))

export const riskMeeting: Operations = {
  findMeetingInfo(ask) {
    const meeting = meetingOf(ask)
    return meeting && meetingRecord(ask.data, meeting)
  },
  // browseTimes is the size of the collection of readers kept for the file, and 0 if there is none
  // yet.
  findMeetingFile: ({ data, fields: { id = '' } }): MeetingFile[] =>
    filesOf(data, busiType, id).map(({ id: fileId, fileName, fileExt }) => ({
      fileId,
      fileName,
      fileExt,
      busiType,
      browseTimes: data.fileReaders.get(String(fileId))?.size ?? 0,
    })),

  // Returns full user records for the ids that toVote gives; each id must belong to a known
  // person.
  findToVoteUserList(ask) {
    const meeting = meetingOf(ask)
    return meeting && toVote(meeting).map((id) => userRecord(byId(ask.data.people, String(id))!))
  },
  findParticipantNames4Mb(ask) {
    // Goes through the people and not through the ids, so somebody who is in two groups is
    // returned once. An unknown meeting gives an empty list.
    const ids = Object.values(meetingOf(ask)?.members ?? {}).flat()
    return ask.data.people.flatMap(({ id, userName }) => (ids.includes(id) ? { userId: id, userName } : []))
  },

  auditMeeting(ask) {
    const { node, content, reject } = ask.fields
    const meeting = meetingOf(ask)
    // The node check stops a second audit of the same meeting, since both branches below are meant
    // to move it on from this step. The user must also be the one whose turn it is.
    if (meeting?.node !== 10 || !hasTurn(meeting, ask.user)) return refuse('会议状态已变化，请刷新后再试')
    // A node of "10" in the request approves, and begin takes the meeting further. Any other value
    // rejects: the meeting goes to node 20, and the reason replaces its content.
    if (node === '10') {
      meeting.content = content
      begin(meeting)
    } else {
      Object.assign(meeting, { node: 20, content: reject })
      // The node has to be changed before this call, so that the turn is set for the new step.
      setTurn(meeting)
    }
    sendToDos(ask.data, meetingWorkflow, meeting)
    return done
  },

  // Each changeable group gives two entries: the people who can be chosen, under its candidates
  // name, and the ids of its present members, under the group's own name.
  getModifiableMeeting(ask) {
    const meeting = meetingOf(ask)
    return (
      meeting &&
      Object.fromEntries(
        changeable(meeting).flatMap(({ group, candidates: name }) => [
          [name, ask.data.people.filter(candidates[name]!).map(userRecord)],
          [group, meeting.members[group]],
        ]),
      )
    )
  },
  saveModifyPeople(ask) {
    const meeting = meetingOf(ask)
    // Members can be changed just while the meeting is paused, which is status 2.
    if (!mayChange(meeting, ask) || meeting.status !== 2) return refuse('会议状态已变化，请刷新后再试')
    for (const { group } of changeable(meeting)) {
      // A changeable group that is absent from the request is emptied, so the client must send
      // back all of them, including those it didn't touch.
      const ids = ask.fields[group as keyof MeetingMembers] ?? ''
      // Empty parts are dropped before the conversion, because Number('') is 0 and would become a
      // member: "3,,8" gives 3 and 8.
      meeting.members[group] = ids.split(',').filter(Boolean).map(Number)
    }
    announce(meeting, '与会人员已变更。', now(), 3)
    // Comes after the new members are in place, as the people whose turn it is may have changed
    // with them.
    updateTurn(meeting, ask.data.people)
    sendToDos(ask.data, meetingWorkflow, meeting)
    return done
  },

  saveRiskCtrlEditSummarys(ask) {
    const { result, summary } = ask.fields
    const meeting = meetingOf(ask)
    // Saving moves the meeting to node 100, so a second save is refused here, and so is a later
    // createSummary.
    if (!mayChange(meeting, ask) || meeting.node !== 90) return refuse('会议纪要已维护，请刷新后再试')
    Object.assign(meeting, { node: 100, result, summary, updateDate: now() })
    announce(meeting, `会议纪要已维护，会议${result}。`)
    setTurn(meeting)
    sendToDos(ask.data, meetingWorkflow, meeting)
    return done
  },

  // A real server also returns the keys of its photo storage here.
  getConfiguration: ({ origin }) => ({ bos_bucket: 'meeting', bos_cdn: `${origin}/sample/photos` }),
  // Uses the first file of the request. A key that is already taken is refused, so an upload can't
  // replace an earlier photo.
  uploadBOS({ data, files: [photo], fields: { filekey = '' } }) {
    if (!photo || !filekey || data.photos.has(filekey)) return refuse('照片没有保存')
    data.photos.set(filekey, photo)
    return done
  },
}

/** Saves the summary as a PDF. Its pages can be read some time later, after the conversion. */
export async function createSummary({ data, user, fields }: Ask) {
  const { meetingId = '', result, basicInfo, businessModel, summary } = fields
  const meeting = byId(data.meetings, meetingId)
  // The node isn't changed by this function, so the manager can create the PDF again until the
  // summary is saved.
  if (meeting?.node !== 90 || meeting.managerId !== user.id) return refuse('会议纪要已维护，请刷新后再试')
  const title = `${meeting.title}纪要`
  // Line breaks typed by the user become separate lines of the PDF, and the same lines are stored
  // with the file.
  const lines = [
    `表决结果：${result}`,
    `基本情况：${basicInfo}`,
    `业务模式：${businessModel}`,
    `纪要说明：${summary}`,
  ].flatMap((text) => text.split('\n'))
  // The PDF is finished before the files are touched, so the old summary stays in place if the
  // conversion throws.
  const content = await pdf([{ title, lines }]).blob()
  // A new summary replaces the one before.
  data.files = data.files.filter((file) => file.busiType !== SUMMARY || file.busiId !== meetingId)
  const id = Math.max(...data.files.map((file) => file.id)) + 1
  data.files.push({
    id,
    fileName: `${title}.pdf`,
    fileExt: 'pdf',
    fileSize: content.size,
    baidudocId: `doc-${id}`,
    convertedAt: Date.now() + 3000,
    lines,
    createDate: now(),
    userName: user.userName,
    busiType: SUMMARY,
    busiId: meetingId,
    content,
  })
  // The file can be known by its id at once, although convertedAt lies three seconds ahead.
  return { fileId: id }
}
