/*
 * Offers the main page and three others as examples, without extras.
 */
import { examples } from '@/host/examples'
import { credit, customerList, main, myProfile } from './pages'

export default examples([main], [credit], [customerList], [myProfile])
