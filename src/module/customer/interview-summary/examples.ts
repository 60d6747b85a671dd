/*
 * Sample openings of the three statistics pages as boss; the list starts with one division in the
 * current month.
 */
import { examples } from '@/host/examples'
import { getMonth } from '@/common/dates'
import { interviewSummary, interviewSummaryCollect, summaryInterviewList } from './pages'

export default examples(
  [interviewSummaryCollect, {}, 'boss'],
  [
    summaryInterviewList,
    { officeId: 1, officeName: '建材事业部', queryDate: getMonth(0), fromQuality: '11' },
    'boss',
  ],
  [interviewSummary, {}, 'boss'],
)
