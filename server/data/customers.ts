import type { CompanyRow } from './organisation'

export interface Customer {
  id: number
  customerName: string
  /** 1 customer, 2 supplier, 3 both. */
  customerType: number
  classifyFirst: string
  createDate: string
  createCompanyId: number
}

const names =
  `江苏恒屹金属材料有限公司 浙江澜川重工装备股份有限公司 宁波沐桓港机制造有限公司 上海砺舟钢铁贸易有限公司
苏州启屿精密管业有限公司 安徽皖砺铸造材料（集团）有限公司马鞍山分公司 杭州序禾钢构工程有限公司 无锡柏峤带钢有限公司
南京曜岑物资有限公司 常州翊川机械制造有限公司 嘉兴泊远仓储有限公司 湖州承铄锻造有限公司 芜湖汇岑炉料有限公司
合肥朗屹建设工程有限公司 南通屿帆船舶配件有限公司 绍兴云峤钢管有限公司 台州启砺阀门股份有限公司 泰州和峥不锈钢制品有限公司
镇江锐澜焊材有限公司 扬州沐野农机有限公司 盐城恒岑风电设备有限公司 徐州岱川工程机械有限公司 温州序川紧固件有限公司
金华翊禾五金制品有限公司 舟山泊岚港务物流有限公司 上海曜舟国际供应链管理（长江三角洲一体化示范区）钢铁及大宗商品贸易服务有限责任公司
连云港汇砺矿产有限公司 淮安朗峤建材有限公司 马鞍山铄屿再生资源有限公司 铜陵承岱有色金属有限公司`.split(/\s+/)

export const createCustomers = (companies: CompanyRow[]): Customer[] =>
  names.map((customerName, index) => ({
    id: 501 + index,
    customerName,
    customerType: (index % 3) + 1,
    classifyFirst: `0${(index % 4) + 1}`,
    createDate: `2026-${String(12 - (index % 12)).padStart(2, '0')}-${String(28 - (index % 27)).padStart(2, '0')} 10:24:00`,
    createCompanyId: companies[index % companies.length]!.id,
  }))
