/*
 * Offers three goods whose values are their indexes; 1 is 煤炭.
 */
import { examples } from '@/host/examples'
import { selectorView } from './pages'

export default examples([
  selectorView,
  { sList: ['钢材', '煤炭', '铁矿石'].map((sText, sValue) => ({ sText, sValue })), sValue: 1 },
])
