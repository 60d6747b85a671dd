import { examples } from '@/host/examples'
import { findbankUnitAmountTab } from '@/api/customer'
import * as pages from './pages'

const custId = 501
const outsidePage = `${location.origin}/sample/picture/page?page`

export default examples(
  [pages.customerDetailNew, { custId }],
  [pages.customerDetail, { custId }],
  [pages.customerBasicInfo, { custId }],
  [pages.customerBasicInfo, { custId: 507 }],
  [pages.customerBasicInfoOld, { custId }],
  [pages.customerOtherBasicInfo, { custId }],
  [
    pages.viewCustomerDetail,
    { companyInfo: { company: { companyName: '江苏恒屹金属材料有限公司', keyNo: 'qcc-501' } } },
  ],
  [pages.custQichaDetail, { custId, qichaUrl: outsidePage }],
  [pages.qichaDetail, { qichaUrl: outsidePage }],
  [pages.antDetail, { antUrl: outsidePage }],
  [pages.cardCreate, { custId }],
  [pages.cardCreate],
  [pages.imagePreview, { imageUrl: outsidePage, waterMark: '2026-03-05 09:07<br>人民路808号' }],
  [pages.bankAmountListH, async () => ({ bankUnitList: (await findbankUnitAmountTab('1')) ?? [] })],
)
