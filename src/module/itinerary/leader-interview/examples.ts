/*
 * Opens the list of applications, an empty form and a stored application.
 */
import { examples } from '@/host/examples'
import { leaderInterviewEdit, leaderInterviewList } from './pages'

export default examples(
  [leaderInterviewList],
  [leaderInterviewEdit, {}],
  [leaderInterviewEdit, { interviewId: 66_001 }],
)
