/*
 * Lists the pages of this folder with the extras to open them with. The collect list and the
 * statistics appear twice, the second time with another tab to start on.
 */
import { examples } from '@/host/examples'
import * as pages from './pages'

export default examples(
  [pages.customerCollectList],
  [pages.customerCollectList, { currIndex: 2 }],
  [pages.customerSelectList],
  [pages.customerSelectListOld],
  [pages.paternityList, { custId: 501, customerName: '江苏恒屹金属材料有限公司', subCstmrNum: 3 }],
  [pages.customerStatistics],
  [pages.customerStatistics, { currIndex: 3 }],
  [pages.relateTransList],
  [pages.relateTransListH],
  [pages.whiteList],
  [pages.whiteListH],
  [pages.customerStructuralTable1H],
  [pages.customerStructuralTable2H],
  [pages.customerNewList],
)
