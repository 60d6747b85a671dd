import { examples } from '@/host/examples'
import { main } from './pages'

export default examples([main])
