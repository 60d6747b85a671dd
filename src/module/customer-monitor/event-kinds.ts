import type { OutsideRecord } from '@/api/company-records'
import type { RiskEvent } from '@/api/monitor'
import { eventRecords } from '@/api/risk-event'
import type { RecordKind } from '@/records/company-data/record-kind'
import { riskKinds } from '@/records/company-data/risk-kinds'

type KindName = keyof typeof eventRecords

interface EventKind {
  title: string
  load(event: RiskEvent): Promise<OutsideRecord>
  /** How its record looks; without it that is a page of the press. */
  look?: RecordKind
  /** The event itself names its record. */
  titled?: boolean
  /** Without its record the page goes. */
  closes?: boolean
}

/** A kind whose records look as in the company's registers. */
const known = (name: KindName & keyof typeof riskKinds, more: Partial<EventKind> = {}): EventKind => ({
  title: `${riskKinds[name].title}详情`,
  load: eventRecords[name],
  look: riskKinds[name],
  ...more,
})

/** A kind of which there is a text only. */
const written = (name: KindName, title: string, section: string): EventKind => ({
  title: `${title}详情`,
  load: eventRecords[name],
  look: { title, name: '', sections: [{ title: section, text: 'content' }] },
  titled: true,
})

/** The risk events that have a record of their own at the outside company-data service. */
export const eventKinds: Record<KindName, EventKind> = {
  enforcement: known('enforcement'),
  dishonesty: known('dishonesty'),
  judgment: written('judgment', '裁判文书', '文书内容'),
  courtNotice: known('courtNotice'),
  hearing: known('hearing', { closes: true }),
  auction: written('auction', '司法拍卖', '公告内容'),
  equityPledge: known('equityPledge'),
  taxViolation: known('taxViolation'),
  taxArrears: known('taxArrears', { title: '税收公告详情' }),
  financing: { title: '融资动态详情', load: eventRecords.financing },
  servedNotice: written('servedNotice', '送达公告', '公告内容'),
}
