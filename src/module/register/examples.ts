/*
 * Offers the registration page as an example without parameters.
 */
import { examples } from '@/host/examples'
import { register } from './pages'

export default examples([register])
