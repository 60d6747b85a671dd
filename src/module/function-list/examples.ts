import { examples } from '@/host/examples'
import { baiduMap, functionList, index, testPage } from './pages'

export default examples([functionList], [index], [testPage], [baiduMap])
