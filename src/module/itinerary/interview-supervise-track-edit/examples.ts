/*
 * Opens the report form for one supervised matter, as `boss`.
 */
import { examples } from '@/host/examples'
import { interviewSuperviseTrackEdit } from './pages'

export default examples([interviewSuperviseTrackEdit, { superviseId: 57003 }, 'boss'])
