/*
 * Opens the register's pages for one sample company, with several values of `index`.
 */
import { examples } from '@/host/examples'
import { companyRecords } from '@/api/company-records'
import { creditRatingDetail, managementInfo, pdfView } from './pages'

const customerName = '江苏恒屹金属材料有限公司'

export default examples(
  [managementInfo, { customerName, index: 1 }],
  [managementInfo, { customerName, index: 6 }],
  [managementInfo, { customerName, index: 13 }],
  [managementInfo, { customerName, index: 17 }],
  // Without `index` the user chooses a subject
  [managementInfo, { customerName }],
  [
    creditRatingDetail,
    async () => {
      // Takes the row from the list itself, so the detail page gets a record of the server; the
      // company needs at least one rating.
      const { list } = await companyRecords.rating.list({ customerName, pageNo: 1, pageSize: 10 })
      return { data: list[0]!, customerName }
    },
  ],
  [pdfView, { url: `${location.origin}/api/crm/qichaSituation/report.pdf?part=1` }],
)
