import { examples } from '@/host/examples'
import { homePage } from './pages'

export default examples([homePage], [homePage, {}, 'boss'])
