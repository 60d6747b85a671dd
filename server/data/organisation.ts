/*
 * Turns the nested `tree` of names into three flat lists whose rows point upwards by id. Other
 * sample data looks units up in these lists by name or id.
 */
import type { Company, Department, Office } from '@/api/user'

/** Divisions, their companies, and the departments of these. */
const tree: Record<string, Record<string, string[]>> = {
  建材事业部: {
    苏南建材部: ['钢结构一部', '钢结构二部', '工程配送部'],
    浙北建材部: ['线材部', '螺纹部'],
    皖江炉料部: ['废钢部', '生铁合金部'],
  },
  板材事业部: {
    沪上板材部: ['热轧部', '冷轧部'],
    宁波港机部: ['中厚板部', '船板部'],
  },
  物流事业部: {
    储运管理部: ['仓储监管部', '运输调度部'],
    风险控制部: ['风控一组', '法务组'],
  },
}

export type CompanyRow = Company & { id: number; officeId: number; companyName: string }
export type DepartmentRow = Department & {
  id: number
  officeId: number
  companyId: number
  depName: string
}

export function createOrganisation() {
  const offices: (Office & { id: number })[] = []
  const companies: CompanyRow[] = []
  const departments: DepartmentRow[] = []
  for (const [officeName, below] of Object.entries(tree)) {
    const officeId = offices.length + 1
    offices.push({ id: officeId, officeName, officeCode: `SY${officeId}` })
    for (const [companyName, names] of Object.entries(below)) {
      // The length is read before the push and runs on across divisions, so companies get 101 to
      // 107 and departments 1001 to 1015. Inserting a unit in the middle of `tree` shifts the ids
      // after it.
      const companyId = 100 + companies.length + 1
      // Drops only a final 部: 苏南建材部 becomes 苏南建材.
      const companyShortname = companyName.replace(/部$/, '')
      companies.push({
        id: companyId,
        officeId,
        companyName,
        companyShortname,
        companyCode: `GS${companyId}`,
      })
      for (const depName of names) {
        const id = 1000 + departments.length + 1
        departments.push({ id, officeId, companyId, depName, depCode: `BM${id}` })
      }
    }
  }
  return { offices, companies, departments }
}
