import { examples } from '@/host/examples'
import { findbankUnitAmountTab } from '@/api/customer'
import * as pages from './pages'

const customer = { custId: 501, custName: '江苏恒屹金属材料有限公司' }
const outsidePage = `${location.origin}/sample/picture/page?page`

export default examples(
  [pages.customerDetailNew, customer],
  [pages.customerDetail, customer],
  [pages.customerBasicInfo, customer],
  [pages.customerBasicInfo, { custId: 507 }],
  [pages.customerBasicInfoOld, customer],
  [pages.customerOtherBasicInfo, customer],
  [
    pages.viewCustomerDetail,
    { companyInfo: { company: { companyName: customer.custName, keyNo: 'qcc-501' } } },
  ],
  [pages.custQichaDetail, { ...customer, qichaUrl: outsidePage }],
  [pages.qichaDetail, { qichaUrl: outsidePage }],
  [pages.antDetail, { antUrl: outsidePage }],
  [pages.cardCreate, customer],
  [pages.cardCreate],
  // Closes as soon as it has written on a picture
  [pages.imagePreview, { imageUrl: '', waterMark: '' }],
  [pages.bankAmountListH, async () => ({ bankUnitList: (await findbankUnitAmountTab('1')) ?? [] })],
)
