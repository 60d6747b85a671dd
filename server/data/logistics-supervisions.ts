import type { LogisticsSupervision } from '@/api/logistics-supervise'
import type { Customer } from './customers'
import { codeOf, daysAgo } from './days'
import type { Person } from './people'

const themes = [
  '仓库实物与台账差异的整改',
  '监管库区视频设备离线，三日内恢复并回报',
  '合同到期前完成续签与价格复核',
  '港口现货提货单据补齐',
]

/** The latest stands first. */
export function createLogisticsSupervisions(people: Person[], customers: Customer[]) {
  const followers = people.filter(({ role }) => role === 'logistics')
  const suppliers = customers.filter(({ logistics }) => logistics)
  return Array.from({ length: 14 }, (_, index) => {
    const id = 71_001 + index
    const createDate = daysAgo(index * 6 + 1, 9)
    const isDone = index % 4 === 3
    return {
      id,
      superviseCode: codeOf('DB', id, createDate),
      supplierNames: [0, 1]
        .slice(0, 1 + (index % 2))
        .map((place) => suppliers[(index + place) % suppliers.length]!.customerName)
        .join(),
      theme: themes[index % themes.length],
      superviseLevel: index % 3 ? '一般' : '重要',
      followerNames: followers[index % followers.length]!.userName,
      superviserNames: '岳启铭',
      createBy: { userName: '岳启铭' },
      createDate,
      updateDate: daysAgo(index * 5, 14),
      tracksCount: index % 5,
      superviseStatusName: isDone ? '已完成' : '跟进中',
    } satisfies LogisticsSupervision
  })
}
