import type { AnnouncementRecord } from '@/api/announcement'
import { daysAgo } from './days'

export interface AnnouncementRow extends AnnouncementRecord {
  id: number
  /** Time of the last reading, by user id. */
  readers: Map<number, string>
}

/** Escapes HTML, as the real server stores it. */
export const escape = (markup: string) =>
  markup.replace(/&/g, '&amp;').replace(/</g, '&lt;').replace(/>/g, '&gt;').replace(/"/g, '&quot;')

/** Text of an announcement, with scripts and a link that the app has to remove. */
const body = (text: string) =>
  escape(`<h3>各部门：</h3><p>${text}</p><p>具体要求如下：</p>
<ol><li>请于<b>本月底</b>前完成自查；</li><li>有疑问请联系客户管理部。</li></ol>
<p><img src="/sample/picture/notice" onerror="alert(1)" alt="附图"></p>
<table border="1"><tr><th>部门</th><th>完成时间</th></tr><tr><td>苏南建材部</td><td>25 日</td></tr></table>
<script>document.title = 'broken'</script><p><a href="javascript:alert(1)">旧链接</a></p>`)

const rows: [title: string, announceType: number, userName: string, text: string][] = [
  ['关于开展年末应收账款清理的通知', 1, '温如玉', '为控制年末资金占用，请各部门清理逾期应收账款。'],
  ['客户授信管理办法（修订）', 2, '陆静宜', '修订后的办法自下月一日起执行。'],
  ['苏南建材部完成年度销量目标', 3, '顾明哲', '感谢全体同事的努力。'],
  [
    '关于冬季仓库安全检查的通知',
    1,
    '韩立群',
    '请储运管理部对全部监管仓库进行检查，并按时提交盘点报告和现场照片。',
  ],
  ['江苏恒屹金属材料有限公司信用报告', 7, '陆静宜', '本报告由风险控制部整理。'],
  ['浙江澜川重工装备股份有限公司信用报告', 7, '陆静宜', '本报告由风险控制部整理。'],
]

/** Customers that announcements are about, by title. */
const about: Record<string, Pick<AnnouncementRecord, 'customerId' | 'customerName'>> = {
  江苏恒屹金属材料有限公司信用报告: { customerId: 501, customerName: '江苏恒屹金属材料有限公司' },
}

export const createAnnouncements = (): AnnouncementRow[] =>
  rows.map(([title, announceType, userName, text], index) => ({
    id: 601 + index,
    title,
    announceType,
    userName,
    content: body(text),
    createDate: daysAgo(index * 4),
    ...about[title],
    readers: new Map([[7, daysAgo(index, 11)]]),
  }))
