import type { ManagementMeeting, MeetingUnit } from '@/api/management-meeting'
import { escape } from './announcements'
import { daysAgo } from './days'
import type { createOrganisation } from './organisation'

export interface ManagementMeetingRow extends ManagementMeeting, MeetingUnit {
  id: number
  title: string
  createDate: string
  /** Time of the last reading, by user id. */
  readers: Map<number, string>
}

const topics = ['月度经营分析会', '逾期应收专题会', '安全生产例会']
const content = escape(`<p>会议由部门负责人主持，<b>应到 18 人，实到 17 人</b>。</p>
<ol><li>本月销量完成年度计划的 92%；</li><li>逾期应收须在月底前落实回款计划；</li><li>库存超过 60 天的资源逐笔说明。</li></ol>
<p><img src="/sample/picture/meeting" alt="现场"></p>`)

/** Three meetings for each division, two for each company, and one for some departments. */
export function createManagementMeetings({
  offices,
  companies,
  departments,
}: ReturnType<typeof createOrganisation>): ManagementMeetingRow[] {
  const units = [
    ...companies.map(({ id, companyName }) => ({ kind: 2, organId: id, name: companyName, count: 2 })),
    ...offices.map(({ id, officeName }) => ({ kind: 1, organId: id, name: officeName, count: 3 })),
    ...departments.slice(0, 8).map(({ id, depName }) => ({ kind: 3, organId: id, name: depName, count: 1 })),
  ]
  return units
    .flatMap(({ count, ...unit }) => topics.slice(0, count).map((topic) => ({ ...unit, topic })))
    .map(({ kind, organId, name, topic }, index) => ({
      id: 74_001 + index,
      kind,
      organId,
      content,
      title: `${name}${topic}`,
      userName: '温如玉',
      createDate: daysAgo(3 + (index % 3) * 9),
      readers: new Map([
        [7, daysAgo(2, 11)],
        [8, daysAgo(1, 16)],
      ]),
    }))
}
