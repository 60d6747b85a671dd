import type { WarehouseWarningRow } from '@/api/warehouse'
import { ownDecimals, tonsInWan, wan, wanTons, type Amount } from '@/common/amounts'
import type { FieldRow } from '@/ui/field-rows'

const stock = (tons: Amount) => wanTons(tons, tonsInWan)

/** Stock in a customer's warehouses that exceeds the customer's credits. */
export const excessRows: FieldRow<WarehouseWarningRow>[] = [
  { label: '总实物量', value: ({ actualWeight }) => stock(actualWeight) },
  { label: '库存超额', value: ({ excessWeight }) => stock(excessWeight), tone: 'bad' },
  { label: '库存仓库', value: ({ warehouseQuantity }) => `${warehouseQuantity ?? 0}个` },
]

/** Like `excessRows`, with the customer's credits above. */
export const stockWarningRows: FieldRow<WarehouseWarningRow>[] = [
  { label: '授信额度', value: ({ creditMoney }) => wan(creditMoney, ownDecimals) },
  { label: '授信重量', value: ({ creditTon }) => wanTons(creditTon, ownDecimals) },
  ...excessRows,
]
