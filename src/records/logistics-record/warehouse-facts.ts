/*
 * Describes the facts of a warehouse form as labelled rows: the name, the basic site facts, and
 * further facts grouped by topic. Maps from label to form field go through `rows`, with `hasIt`
 * added where the field holds a yes-or-no code. Nothing is loaded here.
 */
import type { WarehouseInfoForm } from '@/api/logistics-warehouse-form'
import { answered, type FieldRow } from '@/ui/field-rows'
import { rowsOf } from '@/ui/row-parts'

/**
 * Binds the form type once without calling `rowsOf`, so the calls below needn't repeat it.
 */
const rows = rowsOf<WarehouseInfoForm>
/**
 * Pairs the code 1 with 有 and hands over 无 as the other text.
 */
const hasIt = answered({ 1: '有' }, '无')

export const warehouseName: FieldRow<WarehouseInfoForm> = {
  label: '仓库名称',
  // The name sits in the nested `warehouse`. Without that object the value is `undefined`.
  value: ({ warehouse }) => warehouse?.warehouseName,
}
/**
 * `hasIt` applies to a whole call of `rows`, so 有无监控设施 needs a call of its own. The order of the
 * spreads is the order of the rows.
 */
export const siteFacts = [
  ...rows({ 场地所有权: 'siteOwnership', 上期吞吐量: 'previousHandlingCapacity' }),
  ...rows({ 有无监控设施: 'monitoringDevice' }, hasIt),
  ...rows({
    适合存放品种: 'fitStoreVariety',
    仓库地址: 'address',
    主要合作贸易商: 'mainCooperationCompany',
    主要生产厂家: 'mainProduceCompany',
  }),
]

/** Further facts about a warehouse, by topic. */
export const warehouseFacts: Record<string, FieldRow<WarehouseInfoForm>[]> = {
  管理软件: [
    ...rows({
      仓储提货办单处: 'takeGoodsPlace',
      软件开发商: 'softwareDeveloperCompany',
      仓储台帐方式: 'warehouseReportWay',
      软件使用年限: 'softwareLimit',
    }),
    ...rows({ 客户远程查询: 'hasLongQuery', 软件对外接口: 'hasSoftwarePort' }, hasIt),
  ],
  库房: rows({
    室外库场地面积: 'outdoorArea',
    室内库场地面积: 'indoorArea',
    室外库吊机最大吨位: 'outdoorCraneTonnage',
    室内库吊机最大吨位: 'indoorCraneTonnage',
    室外库吊机数量: 'outdoorCraneNum',
    室内库吊机数量: 'indoorCraneNum',
  }),
  码头: rows({
    码头名称: 'wharfName',
    泊位数量: 'berthageNum',
    最大可靠泊吨位: 'wharfMaxTonnage',
    岸线长度: 'shorelineLength',
    最大吃水深度: 'maxDepth',
    吊机最大吨位: 'wharfCraneTonnage',
    吊机数量: 'wharfCraneNum',
    码头场地面积: 'wharfArea',
    卸货速度: 'unloadSpeed',
    短驳距离: 'shortBargeDistance',
    主要航线: 'mainLane',
    主要合作船代公司: 'shipAgencyCompany',
  }),
  铁路: rows({
    铁路站: 'railwayStation',
    专用线名: 'dedicatedLineName',
    吊机最大吨位: 'railwayCraneTonnage',
    吊机数量: 'railwayCraneNum',
    同时卸货节数: 'unloadNum',
  }),
  费用: rows({
    包干费: 'allCharge',
    车船衔接: 'carShipJoin',
    入库费: 'warehouseInCharge',
    出库费: 'warehouseOutCharge',
    吊装费: 'hoistingCharge',
    账面过户费: 'transferCharge',
    翻仓费: 'retallyCharge',
    免堆存期: 'freeDay',
    仓储费: 'warehouseCharge',
    高温费: 'highTCharge',
    收发货上班时间: 'deliverWorkTime',
    发货加班费: 'overtimeCharge',
    办单上班时间: 'billWorkTime',
  }),
}
