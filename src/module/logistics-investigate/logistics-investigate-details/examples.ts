/*
 * Pairs pages of this folder with the extras they open with and the account that looks at them.
 * Extras are a plain object where an id or a few codes are enough, and an async function where the
 * page expects data that has to be loaded first. The page objects come from `./pages`, so the
 * extras have to fit the types declared there.
 */
import { examples } from '@/host/examples'
import { getInvestApplication } from '@/api/invest-application'
import { getLogisticsInventoryDetialsAndList } from '@/api/logistics-inventory'
import {
  creditInvestigateDetails,
  inventoryCategoryTable,
  investApplyAudit,
  investApplyDetail,
  investigateReportDetails,
  logisticsDailyTrackDetails,
  logisticsInterviewDetails,
  logisticsInventoryDetails,
  replyLogisticsInventory,
  reviewLogisticsInventory,
  warehouseInfoCollectDetails,
} from './pages'

/**
 * Ids such as 6001, 6007 and 24_004 are also opened by the tests of this folder, with the same
 * accounts as here.
 */
export default examples(
  [creditInvestigateDetails, { investId: 22_002 }, 'ouyangzhenhua'],
  // International carrier
  [creditInvestigateDetails, { investId: 22_006 }, 'logistics'],
  [investigateReportDetails, { investId: 23_002 }, 'logistics'],
  // Report about a project
  [investigateReportDetails, { investId: 23_004 }, 'logistics'],
  [warehouseInfoCollectDetails, { investId: 25_002 }, 'ouyangzhenhua'],
  [logisticsInterviewDetails, { investId: 27_001 }, 'logistics'],
  [logisticsInterviewDetails, { investId: 27_002 }, 'logistics'],
  [logisticsInterviewDetails, { investId: 27_003 }, 'logistics'],
  [logisticsInventoryDetails, { investId: 6001 }, 'logistics'],
  // Report with an open question
  [logisticsInventoryDetails, { investId: 6007 }, 'zhuanghuimin'],
  [
    inventoryCategoryTable,
    async () => {
      // The table takes its rows from the extras and not from an id, so the report is fetched
      // before the window opens.
      const report = await getLogisticsInventoryDetialsAndList(6001)
      // A report that isn't found gives an empty set of categories instead of an error.
      return { data: report?.inventoryCategoriesMap ?? {}, index: 0, name: '自有库存' }
    },
    'logistics',
  ],
  [
    reviewLogisticsInventory,
    { inventoryId: 6001, communicateRole: 1, about: '太仓新泾仓储1号库12月盘点' },
    'logistics',
  ],
  [
    replyLogisticsInventory,
    { inventoryId: 6007, communicateRole: 1, about: '无锡柏峤带钢1号库10月盘点' },
    'zhuanghuimin',
  ],
  [logisticsDailyTrackDetails, { investId: 26_001 }, 'logistics'],
  [investApplyDetail, { busId: 24_004 }, 'logistics'],
  [investApplyAudit, async () => ({ detail: (await getInvestApplication(24_004))! }), 'logistics'],
)
