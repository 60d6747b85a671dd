import { examples } from '@/host/examples'
import { defualt } from './pages'

export default examples([defualt])
