import type { Page } from '@/host/pages'
import { fire } from '@/host/windows'
import {
  leaderMatters,
  logisticsMatters,
  type LogisticsSupervisionDetail,
  type Supervision,
  type SupervisionDetail,
  type SupervisionPerson,
} from '@/api/supervision'
import { day } from '@/common/dates'
import type { Privilege } from '@/common/privileges'
import type { Id, OperationResult } from '@/common/types'
import {
  interviewSuperviseDetail,
  interviewSuperviseUpdate,
} from '@/module/itinerary/interview-supervise-detail/pages'
import { dubanAllH, superviseList } from '@/module/itinerary/supervise-list/pages'
import {
  logisticsSuperviseDetail,
  logisticsSuperviseUpdate,
} from '@/module/logistics/interview-supervise-detail/pages'
import { logisticsWarehouseList } from '@/module/logistics/logistics-warehouse-list-new/pages'
import { homePage } from '@/module/main-chart/pages'

interface Person {
  name?: string
  phone?: string
}
/** A person in charge, who can be reminded. */
export interface Charger extends Person {
  id: Id
  /** Time of his last report. */
  last?: string
}

/**
 * Differences between the two kinds of supervisions, by leaders and in logistics. `Found` is a supervision with its
 * people.
 */
export interface SupervisionKind<Found extends { detail: Supervision }> {
  /** Name of the kind in `useWrite`, which becomes "supervision 12". */
  record: string
  /** Privilege of managers, who can remind, report on and finish all supervisions. */
  manager: Privilege
  matters: {
    find(id: Id): Promise<Found | null>
    remind(id: Id, charger: Id): Promise<OperationResult>
    begin(id: Id): Promise<{ trackCount?: number; isCharger?: number } | undefined>
    report(track: {
      superviseId: Id
      trackDate: string
      situation: string
      isFinish: string
    }): Promise<OperationResult>
  }
  detail: Page<{ superviseId: Id }, { 'refresh-detail': { id: Id } }>
  update: Page<{ superviseId: Id; about?: string }>
  /** Reloads other lists that show supervisions of this kind. */
  changed?(): void
  chargers(found: Found): Charger[]
  /** All people whom the user can call about it, in groups. */
  people(found: Found): [group: string, people: Person[]][]
}

const people = (found: SupervisionPerson[] = []): Person[] =>
  found.map(({ user_name, mobile }) => ({ name: user_name, phone: mobile }))

export const leaderKind: SupervisionKind<SupervisionDetail> = {
  record: 'supervision',
  manager: 'cstmr:itviewSpecial:admin',
  matters: leaderMatters,
  detail: interviewSuperviseDetail,
  update: interviewSuperviseUpdate,
  chargers: ({ userList }) =>
    (userList?.listChargePerson ?? []).map(({ user_id = '', user_name, mobile, updateDate }) => ({
      id: user_id,
      name: user_name,
      phone: mobile,
      last: updateDate,
    })),
  people: ({ userList }) => [
    ['对接领导', people(userList?.listContactLeader)],
    ['对接责任人', people(userList?.listChargePerson)],
    [
      '客户对接人',
      (userList?.listContactor ?? []).map(({ contact_name, contact_phone }) => ({
        name: contact_name,
        phone: contact_phone,
      })),
    ],
    ['创建人', people(userList?.listCreateBy)],
  ],
}

export const logisticsKind: SupervisionKind<LogisticsSupervisionDetail> = {
  record: 'logistics supervision',
  manager: 'cstmr:proLogisticsInterviewSupervise:manager',
  matters: logisticsMatters,
  detail: logisticsSuperviseDetail,
  update: logisticsSuperviseUpdate,
  changed: () => fire(logisticsWarehouseList, 'refresh-logi-list'),
  chargers: ({ superviseList }) =>
    (superviseList ?? []).map(({ id, userName, createDate, mobile }) => ({
      id,
      name: userName,
      phone: mobile,
      last: day(createDate),
    })),
  people: ({ userList }) => [
    ['跟踪人', people(userList?.listfollower)],
    ['督办人员', people(userList?.listsuperviser)],
    ['创建人', people(userList?.listCreateBy)],
  ],
}

/** Tells open pages that a supervision has a new report or is finished. */
export function supervisionChanged<Found extends { detail: Supervision }>(
  { detail, changed }: SupervisionKind<Found>,
  id: Id,
): void {
  fire(detail, 'refresh-detail', { id })
  changed?.()
  fire(superviseList, 'refresh-dbz-list')
  fire(superviseList, 'refresh-list')
  fire(dubanAllH, 'refresh-list')
  fire(homePage, 'refreshMessage')
}
