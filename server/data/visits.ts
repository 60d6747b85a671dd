import type { VisitRow } from '@/api/company'
import type { Customer } from './customers'
import { daysAgo } from './days'
import type { Person } from './people'

export type Visit = VisitRow & { id: number; createBy: number; createDepId: number; interviewStatus: number }

const states: [interviewStatus: number, interviewStatusDesc: string][] = [
  [3, '复核通过'],
  [1, '待复核'],
  [5, '审核通过'],
  [9, '已评分'],
  [8, '待评分'],
  [0, '待提交'],
]

/** The latest stands first. */
export const createVisits = (people: Person[], customers: Customer[]): Visit[] => {
  const visitors = people.filter(({ sysDep }) => sysDep)
  return Array.from({ length: 64 }, (_, index) => {
    const id = 5001 + index
    // Every other visit is one of the first manager.
    const visitor = index % 2 ? visitors[index % visitors.length]! : people[0]!
    const [interviewStatus, interviewStatusDesc] = states[index % states.length]!
    const interviewDate = daysAgo(index * 3 + 1, 14, 30)
    return {
      id,
      createBy: visitor.id,
      createDepId: visitor.sysDep!.id as number,
      interviewStatus,
      customerName: customers[(index * 7) % customers.length]!.customerName,
      createDepName: visitor.sysDep!.depName,
      createDate: interviewDate,
      proCstmrInterviewDetail: {
        id,
        interviewCode: `ZF${interviewDate.slice(0, 10).replace(/-/g, '')}${String(id).slice(-3)}`,
        interviewType: [4, 1, 10, 4, 3, 2, 7, 5][index % 8]!,
        interviewUserNames: index % 3 ? visitor.userName : `${visitor.userName}、${visitors[3]!.userName}`,
        interviewDate,
        createDate: interviewDate,
        interviewStatusDesc,
      },
    }
  })
}
