/*
 * Answers requests about matters that leaders supervise, special visits from which such matters
 * can arise, and matters of logistics staff. The lists and statistics first narrow the shared data
 * to what the user may see, then shape it into rows or counts. Reminders and progress reports
 * change that data in place, so later requests see them. New reports go to the front of `tracks`,
 * and the details rely on this order to find a person's latest one. The date of the last update
 * also serves as the finishing date of a finished matter.
 */
import type {
  LogisticsSupervisionDetail,
  SupervisionDetail,
  SupervisionRecord,
  SupervisionStatistics,
} from '@/api/supervision'
import type { SpecialVisitDetail, SpecialVisitStatistics } from '@/api/special-visit'
import type { Privilege } from '@/common/privileges'
import { now, type Data, type Person } from './data'
import { mayUse } from './data/privileges'
import {
  FINISHED,
  OPEN,
  type LogisticsMatter,
  type SpecialVisit,
  type Supervision,
} from './data/supervisions'
import {
  byId,
  countBy,
  has,
  is,
  paged,
  refuse,
  select,
  since,
  until,
  type Ask,
  type Filters,
  type Operations,
} from './operation'

/**
 * Compares ids as text, because ids from a request are strings while those of the data are
 * numbers: "7" matches 7. A missing id becomes "undefined" and so matches no numeric id.
 */
const isAmong = (people: Person[], id?: string | number) =>
  people.some((each) => String(each.id) === String(id))
const names = (people: Person[]) => people.map(({ userName }) => userName).join('、')
const contact = ({ id, userName, mobile }: Person) => ({ user_id: id, user_name: userName, mobile })
/**
 * Files belong to a record by the pair of `busiType` and `busiId`; the id alone could match
 * records of another kind. `busiId` is text, so callers convert numeric ids first.
 */
const filesOf = ({ files }: Data, busiType: string, busiId: string) =>
  files.filter((file) => file.busiType === busiType && file.busiId === busiId)
const sumOf = <Row>(rows: Row[], fits: (row: Row) => boolean) => rows.filter(fits).length
const isOpen = ({ superviseStatus }: { superviseStatus: number }) => superviseStatus === OPEN
/**
 * Every status other than `OPEN` is shown as finished.
 */
const nameOf = (matter: { superviseStatus: number }) => (isOpen(matter) ? '督办中' : '已完结')

/**
 * Requests that both kinds of matters share: to remind the people in charge, and to report. A manager's report can
 * finish the matter.
 */
function followUp<Matter extends Supervision | LogisticsMatter>(
  mattersOf: (data: Data) => Matter[],
  manager: Privilege,
  { member, busiType }: { member: string; busiType: string },
): Operations {
  // `superviseId` wins over `id` if a request has both. An empty `superviseId` still counts as
  // given, since `??` skips only null and undefined.
  const find = ({ data, fields }: Ask) => byId(mattersOf(data), fields.superviseId ?? fields.id)
  return {
    // Puts an alert for one person in charge into the shared messages. `chargePersonIds` has to
    // hold a single id, as it is compared as a whole: "3,8" finds nobody. An unknown matter gets
    // the same refusal as a finished one, and that check comes before the one for privileges.
    remindCharger(ask) {
      const { data, user, fields } = ask
      const matter = find(ask)
      const charger = matter?.chargers.find(({ id }) => String(id) === fields.chargePersonIds)
      if (!matter || !isOpen(matter)) return refuse('该督办已完结')
      if (!charger || !mayUse(user, manager)) return refuse('无权限操作')
      // The new message takes the highest id plus one, so ids 4 and 9 lead to 10 wherever these
      // messages stand in the list. It goes to the front, before the older ones.
      data.messages.unshift({
        id: Math.max(...data.messages.map(({ id }) => id)) + 1,
        userId: charger.id,
        kind: 'alert',
        busiType,
        busiName: '督办',
        bussId: matter.id,
        operateName: matter.theme,
        content: `${user.userName}提醒您更新督办进度。`,
        createBy: { id: user.id },
        createDate: now(),
        done: false,
      })
      return { msg: `已提醒${charger.userName}` }
    },
    // Tells the form for a new report how many reports exist and whether the user is in charge (1
    // or 0). The answer sits under the key `member`, which differs between the two kinds of
    // matters; its value is undefined for an unknown matter.
    initUpdateSupervise(ask) {
      const matter = find(ask)
      return {
        [member]: matter && {
          trackCount: matter.tracks.length,
          isCharger: Number(isAmong(matter.chargers, ask.user.id)),
        },
      }
    },
    // Adds a report by a manager or by a person in charge. Refusals carry `status: false`, in the
    // same form as the success below. All checks come before the first change, so a refused report
    // leaves the matter as it was.
    saveSuperviseTrack(ask) {
      const { user, fields } = ask
      const matter = find(ask)
      const isManager = mayUse(user, manager)
      if (!matter || !(isManager || isAmong(matter.chargers, user.id)))
        return { status: false, msg: '无权限操作' }
      if (!isOpen(matter)) return { status: false, msg: '该督办已完结，不能再更新' }
      const time = now()
      // The id is computed before the report is added: matter 12 with 3 reports gives 1204. This
      // leaves a matter room for 100 ids before they reach those of the next matter. Adding at the
      // front keeps the latest report first, which the details depend on.
      matter.tracks.unshift({
        id: matter.id * 100 + matter.tracks.length + 1,
        writerId: user.id,
        createBy: { userName: user.userName },
        createDate: time,
        dataSource: 'app',
        situation: fields.situation,
      })
      // Takes the same time as the report. If this report finishes the matter, the value stays as
      // its finishing date, because finished matters accept no more reports.
      matter.updateDate = time
      // A person in charge who is no manager can send `isFinish` too, but it has no effect: the
      // report is saved and the matter stays open.
      if (isManager && fields.isFinish === '1') matter.superviseStatus = FINISHED
      return { status: true, msg: '更新成功' }
    },
  }
}

/* Matters that leaders supervise */

const admin: Privilege = 'cstmr:itviewSpecial:admin'
/**
 * Read-only users see as much as administrators. The requests that change a matter check the
 * manager's privilege alone, so this one doesn't let them remind people or finish a matter.
 */
const seesAll = ({ user }: Ask) => mayUse(user, admin) || mayUse(user, 'cstmr:itviewSpecial:readOnly')

/** Matters that a person has created, leads or is in charge of. */
export const supervisionsOf = ({ supervisions }: Data, { id }: { id: number }) =>
  supervisions.filter(
    ({ createBy, leaders, chargers }) => createBy.id === id || isAmong([...leaders, ...chargers], id),
  )

/**
 * Takes the lists of people and reports out of the row and puts short forms in their place: people
 * in charge with ids 3 and 8 become "3,8" plus their joined names, and the reports become their
 * number.
 */
const rowOf = ({
  leaders: _,
  chargers,
  contactors: __,
  tracks,
  ...matter
}: Supervision): SupervisionRecord => ({
  ...matter,
  superviseTypeDesc: matter.superviseType === 1 ? '专项督办' : '独立督办',
  superviseStatusDesc: nameOf(matter),
  chargePersonIds: chargers.map(({ id }) => id).join(),
  chargePersonNames: names(chargers),
  trackCount: tracks.length,
})
/**
 * `map` creates a new array of copied reports, so callers may reverse the result in place without
 * disturbing the order of the stored `tracks`. Files are found by the id of the report, not by
 * that of the matter.
 */
const withTracks = (data: Data, matter: Supervision): SupervisionRecord => ({
  ...rowOf(matter),
  interviewSuperviseTracksList: matter.tracks.map((track) => ({
    ...track,
    attachFileList: filesOf(data, 'pro_cstmr_interview_supervise', String(track.id)),
  })),
})

/**
 * Empty for open matters. As '' starts with no month or year, they drop out of comparisons by
 * finishing date without a check of their own.
 */
const finishedOn = (matter: Supervision) => (isOpen(matter) ? '' : matter.updateDate)
/**
 * The keys are names of request fields, and each function tells what the field is compared with.
 * `superviser` searches the names of leaders and people in charge together.
 */
const filters: Filters<Supervision> = {
  superviseStatus: is(({ superviseStatus }) => superviseStatus),
  superviseType: is(({ superviseType }) => superviseType),
  customerName: has(({ customerName }) => customerName),
  customerId: is(({ customerId }) => customerId),
  superviser: has(({ leaders, chargers }) => names([...leaders, ...chargers])),
  'createBy.id': is(({ createBy }) => createBy.id),
  startDate: since(({ createDate }) => createDate),
  endDate: until(({ createDate }) => createDate),
  // Looks through the whole list, so a matter with several leaders is found by the id of any of
  // them.
  superviseLeaderId: ({ leaders }, id) => isAmong(leaders, id),
  superviseChargerId: ({ chargers }, id) => isAmong(chargers, id),
}
/**
 * Dates are compared as text with the later one first, which works as long as they are written
 * from year to day. Key 5 puts the matters with the fewest reports first.
 */
const orders: Record<string, (one: Supervision, other: Supervision) => number> = {
  create_date: (one, other) => other.createDate.localeCompare(one.createDate),
  update_date: (one, other) => other.updateDate.localeCompare(one.updateDate),
  5: (one, other) => one.tracks.length - other.tracks.length,
}
// The numeric keys share the functions of the named ones, so `orderBy` and `sortType` can go
// through the same lookup.
orders[1] = orders.create_date!
orders[3] = orders.update_date!
/**
 * Odd keys are looked up directly, and the even key after each reverses it: 2 negates 1 and gives
 * the oldest first, 4 negates 3, and 6 negates 5 and gives the most reports first. The default
 * applies to undefined but not to an empty string.
 */
const order = (key = '1') =>
  orders[key] ??
  ((one: Supervision, other: Supervision) => -orders[key === '6' ? 5 : Number(key) - 1]!(one, other))

function listPage(ask: Ask) {
  const { data, user, fields } = ask
  const { superviseDate, timeStatisticsType, orderBy, sortType } = fields
  // Any non-empty `hidePermittedData` limits the list to the user's own matters, even for those
  // who may see all.
  const all = fields.hidePermittedData || !seesAll(ask) ? supervisionsOf(data, user) : data.supervisions
  // `superviseDate` is the beginning of a date, so "2026-03" selects a month and "2026" a year.
  // With type "2" it is compared with the finishing date, which excludes open matters.
  const found = select(all, fields, filters).filter(
    (matter) =>
      !superviseDate ||
      (timeStatisticsType === '2' ? finishedOn(matter) : matter.createDate).startsWith(superviseDate),
  )
  // `filter` has made a new array, so sorting in place leaves the stored order alone. `||
  // undefined` turns empty strings into undefined, without which the default order would not
  // apply.
  const page = paged(found.sort(order(orderBy || sortType || undefined)), fields)
  return { ...page, list: page.list.map(rowOf) }
}

/**
 * Counts the matters that the user may see by status, type, leader, person in charge, customer and
 * month. A matter with two leaders counts once for each of them, so these figures can add up to
 * more than the number of matters.
 */
function superviseStatistics(ask: Ask): SupervisionStatistics {
  const all = seesAll(ask) ? ask.data.supervisions : supervisionsOf(ask.data, ask.user)
  /** Counts by subject, highest first. */
  const countsOf = <Of extends object>(subjectsOf: (matter: Supervision) => Of[]) => {
    const count = (matters: Supervision[]) => countBy(matters.flatMap(subjectsOf), (subject) => subject)
    // Open matters are counted separately and then joined to the totals by subject. Comparing JSON
    // text works because both counts take their subjects from the same function, with fields in
    // the same order. A subject with 3 matters, 1 of them open, gets 3 and 1; one without open
    // matters is missing here and gets 0.
    const open = count(all.filter(isOpen))
    return count(all)
      .map(({ num, ...subject }) => ({
        ...(subject as unknown as Of),
        itviewSuperviseNums: num,
        itviewSupervisingNums:
          open.find(({ num: _, ...other }) => JSON.stringify(other) === JSON.stringify(subject))?.num ?? 0,
      }))
      .sort((one, other) => other.itviewSuperviseNums - one.itviewSuperviseNums)
  }
  // Collects the months in which a matter was created or finished; `filter(Boolean)` drops the
  // empty finishing dates of open matters. Two days such as "2026-03-02" and "2026-03-15" both
  // shorten to "2026-03", which is why duplicates are removed once more below.
  const months = [...new Set(all.flatMap((matter) => [matter.createDate, finishedOn(matter)]))]
    .filter(Boolean)
    .map((date) => date.slice(0, 7))
  // A month appears if anything was created or finished in it, so one of its two numbers may be 0.
  // Months are sorted as "2026-03" and then sent as "202603".
  return {
    superviseStatisticsMap: {
      supervingNum: sumOf(all, isOpen),
      supervisedNum: sumOf(all, (matter) => !isOpen(matter)),
      specialSuperviseNum: sumOf(all, ({ superviseType }) => superviseType === 1),
      indepenSuperviseNum: sumOf(all, ({ superviseType }) => superviseType === 2),
    },
    superviseLeadersStatistics: countsOf(({ leaders }) =>
      leaders.map(({ id, userName }) => ({ itviewLeaderId: id, itviewLeaderName: userName })),
    ),
    superviseChargersStatistics: countsOf(({ chargers }) =>
      chargers.map(({ id, userName }) => ({ chargerPersonId: id, chargerPersonName: userName })),
    ),
    superviseCstmrsStatistics: countsOf(({ customerId, customerName }) => [{ customerId, customerName }]),
    superviseTimesStatistics: [...new Set(months)].sort().map((month) => ({
      superviseDateStr: month.replace('-', ''),
      monthAddNums: sumOf(all, ({ createDate }) => createDate.startsWith(month)),
      monthFinishedNums: sumOf(all, (matter) => finishedOn(matter).startsWith(month)),
    })),
  }
}

export const supervision: Operations = {
  ...followUp(({ supervisions }) => supervisions, admin, {
    member: 'proCstmrInterviewSupervise',
    busiType: 'pro_cstmr_interview_supervise',
  }),
  listPage,
  // Gives one matter with its reports and people, or null if the id is unknown. The date next to a
  // person in charge is the day of their latest report: `find` stops at the first match, and the
  // latest comes first. Without a report it stays undefined.
  detail({ data, user, fields }): SupervisionDetail | null {
    const found = byId(data.supervisions, fields.id)
    const creator = byId(data.people, String(found?.createBy.id))
    return (
      (found && {
        detail: { ...withTracks(data, found), isCharger: Number(isAmong(found.chargers, user.id)) },
        userList: {
          listContactLeader: found.leaders.map(contact),
          listChargePerson: found.chargers.map((person) => ({
            ...contact(person),
            updateDate: found.tracks.find(({ writerId }) => writerId === person.id)?.createDate.slice(0, 10),
          })),
          listContactor: found.contactors,
          listCreateBy: creator ? [contact(creator)] : [],
        },
      }) ??
      null
    )
  },
  getSuperviseTrackList({ data, fields }) {
    const found = byId(data.supervisions, fields.id)
    const list = found ? (withTracks(data, found).interviewSuperviseTracksList ?? []) : []
    // Type "1" asks for the oldest first. Reversing in place is possible because `withTracks` has
    // just built the list.
    return { list: fields.sortType === '1' ? list.reverse() : list }
  },
}

/* Special visits */

const specialFilters: Filters<SpecialVisit> = {
  interviewStatus: is(({ interviewStatus }) => interviewStatus),
  interviewType: is(({ interviewType }) => interviewType),
  customerName: has(({ interviewCstmrinfos }) => interviewCstmrinfos.map((each) => each.customerName).join()),
  // A visit can have several customers, and one match is enough.
  customerId: ({ interviewCstmrinfos }, id) =>
    interviewCstmrinfos.some((each) => String(each.customerId) === id),
  interviewerNames: has(
    ({ interviewLeaderNames, interviewerNames }) => `${interviewLeaderNames}、${interviewerNames}`,
  ),
  interviewLeaderIds: ({ leaders }, id) => isAmong(leaders, id),
  'createBy.id': is(({ createBy }) => createBy.id),
  interviewDateStart: since(({ interviewDateStart }) => interviewDateStart),
  interviewDateEnd: until(({ interviewDateStart }) => interviewDateStart),
}

/**
 * Adds the status text and two counts of the matters that arose from the visit: all of them, and
 * those still open. A visit with 4 matters, 3 of them finished, gets 4 and 1.
 */
export const specialRow = (data: Data, { leaders: _, ...visit }: SpecialVisit) => {
  const raised = data.supervisions.filter(({ interviewId }) => interviewId === visit.id)
  return {
    ...visit,
    interviewStatusDesc: { 0: '草稿', [OPEN]: '督办中', [FINISHED]: '已完结' }[visit.interviewStatus],
    superviseNum1: raised.length,
    superviseNum2: sumOf(raised, isOpen),
  }
}

/**
 * Users without a view of everything get the visits that led to a matter they created, lead or are
 * in charge of. A visit without matters, such as a new draft, therefore stays hidden from them.
 */
const specialVisitsFor = (ask: Ask) =>
  seesAll(ask)
    ? ask.data.specialVisits
    : ask.data.specialVisits.filter(({ id }) =>
        supervisionsOf(ask.data, ask.user).some(({ interviewId }) => interviewId === id),
      )

export const specialVisit: Operations = {
  listPage(ask) {
    const { data, fields } = ask
    // Both fields are sorted as text with the latest first. Any type other than "2" means the date
    // of the visit.
    const by = fields.sortType === '2' ? 'updateDate' : 'interviewDateStart'
    const found = select(specialVisitsFor(ask), fields, specialFilters)
    const page = paged(
      found.sort((one, other) => other[by].localeCompare(one[by])),
      fields,
    )
    return { ...page, list: page.list.map((visit) => specialRow(data, visit)) }
  },
  detail({ data, fields }): SpecialVisitDetail | null {
    const found = byId(data.specialVisits, fields.id)
    if (!found) return null
    // The files form two groups, told apart by a suffix to the id: those of visit 7 are stored
    // under "7#1" and "7#2".
    return {
      detail: {
        ...specialRow(data, found),
        interviewSupervises: data.supervisions
          .filter(({ interviewId }) => interviewId === found.id)
          .map((matter) => withTracks(data, matter))
          // On this page the latest report comes last.
          .map((matter) => ({
            ...matter,
            interviewSuperviseTracksList: matter.interviewSuperviseTracksList?.reverse(),
          })),
      },
      attachFileList1: filesOf(data, 'pro_cstmr_interview_special', `${found.id}#1`),
      attachFileList2: filesOf(data, 'pro_cstmr_interview_special', `${found.id}#2`),
    }
  },
}

export const supervisionStatistics: Operations = {
  getSuperviseStatistics: superviseStatistics,
  getSpecialStatistics(ask): SpecialVisitStatistics {
    const all = specialVisitsFor(ask)
    /** Counts by subject, highest first. */
    const countsOf = <Of extends object>(subjectsOf: (visit: SpecialVisit) => Of[]) =>
      countBy(all.flatMap(subjectsOf), (subject) => subject)
        .map(({ num, ...subject }) => ({ ...(subject as unknown as Of), itviewSpecialNums: num }))
        .sort((one, other) => other.itviewSpecialNums - one.itviewSpecialNums)
    // Drafts are in neither of the first two numbers, so these can add up to less than the visits
    // counted by year below.
    return {
      specialStatisticsMap: {
        supervisingNum: sumOf(all, ({ interviewStatus }) => interviewStatus === OPEN),
        supervisedNum: sumOf(all, ({ interviewStatus }) => interviewStatus === FINISHED),
      },
      itviewLeadersStatistics: countsOf(({ leaders }) =>
        leaders.map(({ id, userName }) => ({ itviewLeaderId: id, itviewLeaderName: userName })),
      ),
      itviewCstmrsStatistics: countsOf(({ interviewCstmrinfos }) => interviewCstmrinfos),
      itviewTimesStatistics: countsOf(({ interviewDateStart }) => [
        { itviewYearStr: interviewDateStart.slice(0, 4) },
      ]),
    }
  },
}

/* Matters that logistics staff supervises */

const logisticsAdmin: Privilege = 'cstmr:proLogisticsInterviewSupervise:manager'

export const logisticsSupervision: Operations = {
  ...followUp(({ logisticsMatters }) => logisticsMatters, logisticsAdmin, {
    member: 'proLogisticsInterviewSupervise',
    busiType: 'pro_logistics_interview_supervise',
  }),
  listPage({ data, user, fields }) {
    // Wider than for the matters of leaders: followers count as involved, too.
    const isOwn = (matter: LogisticsMatter) =>
      matter.createBy.id === user.id ||
      isAmong([...matter.chargers, ...matter.followers, ...matter.supervisers], user.id)
    // A manager sees all matters unless `hidePermittedData` is set; everyone else gets their own
    // in either case.
    const seesOwn = fields.hidePermittedData || !mayUse(user, logisticsAdmin)
    const page = paged(
      data.logisticsMatters.filter((matter) => !seesOwn || isOwn(matter)),
      fields,
    )
    return {
      ...page,
      list: page.list.map(
        ({ chargers: _, followers: __, supervisers: ___, tracks, supplierList, ...matter }) => ({
          ...matter,
          supplierNames: supplierList?.map(({ name }) => name).join(),
          tracksCount: tracks.length,
          superviseStatusName: nameOf(matter),
        }),
      ),
    }
  },
  // Splits the people and reports from the matter, because the page expects them in separate
  // lists. An unknown id gives null.
  detail({ data, user, fields }): LogisticsSupervisionDetail | null {
    const found = byId(data.logisticsMatters, fields.id)
    if (!found) return null
    const { chargers, followers, supervisers, tracks, ...matter } = found
    const creator = byId(data.people, String(matter.createBy.id))
    return {
      detail: {
        ...matter,
        superviseStatusName: nameOf(found),
        isCharger: Number(isAmong(chargers, user.id)),
        attachFilesList: filesOf(data, 'pro_logistics_interview_supervise', String(matter.id)),
        tracksList: tracks,
      },
      userList: {
        listfollower: followers.map(contact),
        listsuperviser: supervisers.map(contact),
        listCreateBy: creator ? [contact(creator)] : [],
      },
      superviseList: chargers.map(({ id, userName, mobile }) => {
        // The first match is the person's latest report, as new ones go to the front. Its date is
        // sent as milliseconds, or left undefined if the person hasn't reported yet.
        const last = tracks.find(({ writerId }) => writerId === id)
        return { id, userName, mobile, createDate: last && new Date(last.createDate).getTime() }
      }),
    }
  },
}
