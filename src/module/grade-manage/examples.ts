import { examples } from '@/host/examples'
import { getScoreSheet } from '@/api/grade'
import { gradeAudit, gradeDetail, gradeDetailHistory, gradeList } from './pages'

export default examples(
  [gradeList],
  [gradeDetail, { reqId: 14_501 }, 'leader'],
  [gradeDetailHistory, { reqId: 24_501 }],
  [gradeAudit, async () => ({ detail: (await getScoreSheet(14_501))! }), 'leader'],
)
