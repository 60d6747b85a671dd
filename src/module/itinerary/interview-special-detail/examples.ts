/*
 * Opens one special visit by its id, as `boss`.
 */
import { examples } from '@/host/examples'
import { interviewSpecialDetail } from './pages'

export default examples([interviewSpecialDetail, { interviewSpecialId: 56_002 }, 'boss'])
