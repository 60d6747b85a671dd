import type { OutsideRecord } from '@/api/company-records'
import type { RiskEvent } from '@/api/monitor'
import { eventRecords } from '@/api/risk-event'
import type { RecordKind } from '@/records/company-data/record-kind'
import { riskKinds } from '@/records/company-data/risk-kinds'

type KindName = keyof typeof eventRecords

interface EventKind {
  title: string
  load(event: RiskEvent): Promise<OutsideRecord>
  /** Layout of the record. Without it the record is a press article, shown from its web address. */
  look?: RecordKind
  /** Shows the event's own text (`afterValue`) as title above the record. */
  titled?: boolean
  /** Closes the page if the outside register refuses the record, for example because the notice was withdrawn. */
  closes?: boolean
}

/** An event whose record looks the same as on the risk pages of the company. */
const withRiskLayout = (
  name: KindName & keyof typeof riskKinds,
  more: Partial<EventKind> = {},
): EventKind => ({
  title: `${riskKinds[name].title}详情`,
  load: eventRecords[name],
  look: riskKinds[name],
  ...more,
})

/** An event whose record is only a text. */
const textOnly = (name: KindName, title: string, section: string): EventKind => ({
  title: `${title}详情`,
  load: eventRecords[name],
  look: { title, name: '', sections: [{ title: section, text: 'content' }] },
  titled: true,
})

/** Risk events with a record of their own in the outside register. */
export const eventKinds: Record<KindName, EventKind> = {
  enforcement: withRiskLayout('enforcement'),
  dishonesty: withRiskLayout('dishonesty'),
  judgment: textOnly('judgment', '裁判文书', '文书内容'),
  courtNotice: withRiskLayout('courtNotice'),
  hearing: withRiskLayout('hearing', { closes: true }),
  auction: textOnly('auction', '司法拍卖', '公告内容'),
  equityPledge: withRiskLayout('equityPledge'),
  taxViolation: withRiskLayout('taxViolation'),
  taxArrears: withRiskLayout('taxArrears', { title: '税收公告详情' }),
  financing: { title: '融资动态详情', load: eventRecords.financing },
  servedNotice: textOnly('servedNotice', '送达公告', '公告内容'),
}
