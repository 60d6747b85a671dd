import { createSides, type Sides } from './customer-sides'
import { daysAgo } from './days'
import type { CompanyRow } from './organisation'

/** A customer with the fields that lists show, and with its trade and logistics sides. */
export interface Customer extends Sides {
  id: number
  customerName: string
  /** 1 customer, 2 supplier, 3 both. */
  customerType: number
  /** Codes of the dictionary, for example "01" and "101". */
  classifyFirst: string
  classifySecond: string
  createDate: string
  /** Only the best customers have a grade. */
  grade?: string
  /** Company of the group that brought in the customer. */
  company: CompanyRow
}

/** Trade side, or logistics side if there is no trade side. */
export const mainSideOf = ({ trade, logistics }: Customer) => (trade ?? logistics)!

export const typeText = ({ customerType }: Customer) => ['', '客户', '供应商', '客商'][customerType]

const rows: [customerName: string, customerType: number, classifySecond: number, company: string][] = [
  ['江苏恒屹金属材料有限公司', 1, 101, '苏南建材部'],
  ['浙江澜川重工装备股份有限公司', 1, 102, '浙北建材部'],
  ['宁波沐桓港机制造有限公司', 3, 103, '宁波港机部'],
  ['上海砺舟钢铁贸易有限公司', 2, 202, '沪上板材部'],
  ['苏州启屿精密管业有限公司', 1, 501, '苏南建材部'],
  ['安徽皖砺铸造材料（集团）有限公司马鞍山分公司', 3, 602, '皖江炉料部'],
  ['杭州序禾钢构工程有限公司', 1, 101, '浙北建材部'],
  ['南京晗拓建设集团有限公司', 1, 104, '苏南建材部'],
  ['无锡柏峤带钢有限公司', 2, 502, '沪上板材部'],
  ['绍兴越屿汽车零部件有限公司', 1, 102, '浙北建材部'],
  ['常州枫桁电机有限公司', 1, 102, '苏南建材部'],
  ['太仓新泾仓储有限公司', 2, 301, '储运管理部'],
  ['嘉兴泊远仓储有限公司', 2, 301, '储运管理部'],
  ['舟山泊岚港务物流有限公司', 2, 306, '储运管理部'],
  ['南通屿帆国际货运代理有限公司', 2, 303, '储运管理部'],
  ['芜湖汇岑炉料有限公司', 3, 602, '皖江炉料部'],
  ['马鞍山铄屿再生资源有限公司', 2, 602, '皖江炉料部'],
  ['铜陵承岱铸造有限公司', 1, 503, '皖江炉料部'],
  ['合肥朗屹建设工程有限公司', 1, 104, '皖江炉料部'],
  [
    '上海曜舟国际供应链管理（长江三角洲一体化示范区）钢铁及大宗商品贸易服务有限责任公司',
    3,
    202,
    '沪上板材部',
  ],
  ['湖州承铄锻造有限公司', 1, 503, '浙北建材部'],
  ['台州启砺阀门股份有限公司', 1, 102, '宁波港机部'],
  ['泰州和峥不锈钢制品有限公司', 3, 203, '苏南建材部'],
  ['镇江锐澜焊材有限公司', 2, 203, '苏南建材部'],
  ['扬州沐野船舶配件有限公司', 1, 103, '宁波港机部'],
  ['盐城恒岑风电设备有限公司', 1, 102, '沪上板材部'],
  ['徐州岱川工程机械有限公司', 1, 102, '沪上板材部'],
  ['温州序川紧固件有限公司', 1, 502, '宁波港机部'],
  ['金华翊禾五金制品有限公司', 1, 502, '浙北建材部'],
  ['连云港汇砺钢铁有限公司', 2, 601, '皖江炉料部'],
]

/** Sample customers, latest first. */
export const createCustomers = (companies: CompanyRow[]): Customer[] =>
  rows.map(([customerName, customerType, classifySecond, company], index) => {
    const customer = {
      id: 501 + index,
      customerName,
      customerType,
      classifyFirst: `0${Math.floor(classifySecond / 100)}`,
      classifySecond: `${classifySecond}`,
      createDate: daysAgo(3 + index * 11),
      grade: ['5A', undefined, '4A', undefined][index % 4],
      company: companies.find(({ companyName }) => companyName === company)!,
    }
    return { ...customer, ...createSides(customer) }
  })
