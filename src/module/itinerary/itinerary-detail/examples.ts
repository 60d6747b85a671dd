/*
 * Opens two planned visits by id, without naming a user.
 */
import { examples } from '@/host/examples'
import { itineraryDetail } from './pages'

export default examples([itineraryDetail, { planId: 65_029 }], [itineraryDetail, { planId: 65_001 }])
