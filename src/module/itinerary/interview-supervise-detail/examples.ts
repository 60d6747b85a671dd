/*
 * Opens a supervised matter and the report form for the same matter, as `boss`.
 */
import { examples } from '@/host/examples'
import { interviewSuperviseDetail, interviewSuperviseUpdate } from './pages'

export default examples(
  [interviewSuperviseDetail, { superviseId: 57003 }, 'boss'],
  [interviewSuperviseUpdate, { superviseId: 57003, about: '增加担保措施' }, 'boss'],
)
