/*
 * Lists examples for the monitoring pages, each with the extras it opens with and, in some cases,
 * an account. Pages about an event or an article get their data from functions that ask the server
 * when they are called, so the examples use records that exist there.
 */
import { examples, type Example } from '@/host/examples'
import { findlistAll, findMonitorNewsPage } from '@/api/monitor'
import * as pages from './pages'

const company = { customerName: '江苏恒屹金属材料有限公司', externalId: 'qcc-501', customerId: 501 }

/**
 * Takes one page of up to 99 events of the company above. An event type that isn't among them
 * would leave its example without `data`.
 */
const events = async () =>
  (await findlistAll({ corpKeyNo: company.externalId, pageNo: 1, pageSize: 99 })).list

/** One example for each type of risk event, with an event of that type. */
const ofTypes = Object.entries(pages.riskPages).map(([type, page]): Example<{ data: object }> => [
  page,
  async () => ({ data: (await events()).find((event) => event.type === type)! }),
  'leader',
])

/**
 * The cast drops the exact type of the extras, so that these examples fit in one array with the
 * others.
 */
export default [
  ...(ofTypes as Example[]),
  ...examples(
    [pages.customerMonitorList],
    [pages.customerMonitorList, { currIndex: 1 }, 'leader'],
    [pages.customerSelectList],
    [pages.monitorHome, { data: company }],
    [pages.monitorHome, { data: company, idx: 1 }],
    [pages.riskDetail, async () => ({ data: (await events()).find(({ type }) => type === '4')! })],
    [
      pages.newDetail,
      async () => ({ data: (await findMonitorNewsPage({ pageNo: 1, pageSize: 1 })).list[0]! }),
    ],
    [
      pages.createMonitorTask,
      async () => ({
        data: { id: (await events())[0]!.id, monitorType: 1 as const, customerId: company.customerId },
      }),
    ],
  ),
]
