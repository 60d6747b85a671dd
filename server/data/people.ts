/*
 * Creates the sample users and derives from them what other records need: leaders, author fields
 * and a public view. `createPeople` resolves the unit name of each row against the lists from
 * `createOrganisation`, so the organisation has to exist first. `leadersOf` then compares the unit
 * ids found there, together with the grade.
 */
import type { UserRecord } from '@/api/user'
import type { createOrganisation } from './organisation'
import type { Role } from './privileges'

export interface Person extends UserRecord {
  /**
   * Position in `rows` plus one. Other sample data picks people by position, so new rows belong at
   * the end.
   */
  id: number
  userName: string
  company?: { id: number; companyName: string }
  /**
   * Absent unless the unit in `rows` is a department. Somebody who leads a whole company or
   * division has none.
   */
  sysDep?: { id: number; depName: string }
  password: string
  mobile: string
  role: Role
}

/** Name, account, grade, role and unit. The unit is a department, or the company or division that a leader leads. */
const rows: [userName: string, loginName: string, grade: number, role: Role, unit: string][] = [
  ['沈国梁', 'demo', 4, 'manager', '钢结构一部'],
  ['顾明哲', 'leader', 2, 'leader', '苏南建材部'],
  ['陆静宜', 'risk', 4, 'risk', '风控一组'],
  ['韩立群', 'logistics', 4, 'logistics', '仓储监管部'],
  ['岳启铭', 'boss', 0, 'boss', ''],
  ['陶思远', 'nobody', 4, 'nobody', '螺纹部'],
  ['周以宁', 'zhouyining', 3, 'leader', '钢结构一部'],
  ['许文澜', 'xuwenlan', 4, 'manager', '钢结构二部'],
  ['方志恒', 'fangzhiheng', 4, 'manager', '工程配送部'],
  ['蒋晓棠', 'jiangxiaotang', 2, 'leader', '浙北建材部'],
  ['罗承泽', 'luochengze', 4, 'manager', '线材部'],
  ['秦若川', 'qinruochuan', 2, 'leader', '皖江炉料部'],
  ['邵一帆', 'shaoyifan', 4, 'manager', '废钢部'],
  ['贺知行', 'hezhixing', 1, 'boss', '建材事业部'],
  ['温如玉', 'wenruyu', 5, 'leader', '建材事业部'],
  ['丁怀谨', 'dinghuaijin', 4, 'manager', '热轧部'],
  ['苗青岚', 'miaoqinglan', 3, 'leader', '冷轧部'],
  ['柯远山', 'keyuanshan', 4, 'manager', '中厚板部'],
  ['庄慧敏', 'zhuanghuimin', 4, 'logistics', '运输调度部'],
  ['欧阳振华', 'ouyangzhenhua', 2, 'logistics', '储运管理部'],
  ['梅清扬', 'meiqingyang', 4, 'risk', '法务组'],
  ['施柏年', 'shibonian', 3, 'risk', '风控一组'],
  ['韦清川', 'weiqingchuan', 2, 'leader', '沪上板材部'],
  ['程若谷', 'chengruogu', 2, 'leader', '宁波港机部'],
  ['骆远舟', 'luoyuanzhou', 1, 'boss', '板材事业部'],
  ['宁致和', 'ningzhihe', 1, 'boss', '物流事业部'],
  ['蓝亦辰', 'lanyichen', 2, 'risk', '风险控制部'],
  ['凌书白', 'lingshubai', 3, 'leader', '线材部'],
  ['管仲宁', 'guanzhongning', 4, 'manager', '螺纹部'],
  ['尚文渊', 'shangwenyuan', 4, 'manager', '生铁合金部'],
  ['盛嘉禾', 'shengjiahe', 4, 'manager', '冷轧部'],
  ['路鸣谦', 'lumingqian', 4, 'manager', '船板部'],
]

export function createPeople({
  offices,
  companies,
  departments,
}: ReturnType<typeof createOrganisation>): Person[] {
  return rows.map(([userName, loginName, grade, role, unit], index) => {
    const sysDep = departments.find(({ depName }) => depName === unit)
    // Found through the department, or by name for a leader of the company. 钢结构一部 has id 1001 and
    // leads to company 101, while 苏南建材部 matches company 101 directly.
    const company = companies.find(({ id, companyName }) => id === sysDep?.companyId || companyName === unit)
    // Works the same way one level up. 建材事业部 matches no department or company, so its people have
    // just the division id 1.
    const office = offices.find(({ id, officeName }) => id === company?.officeId || officeName === unit)
    return {
      id: index + 1,
      userName,
      loginName,
      password: 'demo',
      mobile: `138${String(10_000_000 + index * 1117)}`,
      grade,
      role,
      company: company && { id: company.id, companyName: company.companyName },
      sysDep: sysDep && { id: sysDep.id, depName: sysDep.depName },
      officeidforapp: office?.id,
    }
  })
}

/** Other colleagues, as names to choose from. */
export function createColleagues(): { id: number; userName: string }[] {
  // Spreading splits each string into characters: 30 families with 10 by 10 given names make 3000
  // people, with ids 10001 to 13000. The ids leave one decimal digit for each given character, so
  // an eleventh in `first` or `second` would produce duplicate ids.
  const families = [...'赵钱孙李周吴郑王冯陈褚卫蒋沈韩杨朱秦尤许何吕施张孔曹严华金魏']
  const first = [...'文志明建国海晓雨思子']
  const second = [...'杰敏强磊静涛婷鹏颖博']
  return families.flatMap((family, index) =>
    first.flatMap((one, firstIndex) =>
      second.map((other, secondIndex) => ({
        id: 10_001 + index * 100 + firstIndex * 10 + secondIndex,
        userName: family + one + other,
      })),
    ),
  )
}

/**
 * These levels are compared with `grade`, where a lower number means a higher rank in the leading
 * posts.
 */
const DIVISION = 1
const COMPANY = 2
const DEPARTMENT = 3

/** Ids of the leaders of a person's division, company (first level) and department (second level). */
export function leadersOf(people: Person[], { officeidforapp, company, sysDep }: Person) {
  // Takes the first match in list order and needs exactly this grade. The result is undefined if
  // nobody fits.
  const find = (level: number, isOwn: (each: Person) => boolean) =>
    people.find((each) => each.grade === level && isOwn(each))?.id
  // For person 1 in department 1001 this gives 14, 2 and 7.
  return {
    officeLeader: find(DIVISION, (each) => each.officeidforapp === officeidforapp),
    companyLeader: find(COMPANY, (each) => each.company?.id === company?.id),
    twoLevelPerson: find(DEPARTMENT, (each) => each.sysDep?.id === sysDep?.id),
  }
}

/** Fields that name the author of a record and his units. */
export const writtenBy = ({ id, userName, company, sysDep }: Person) => ({
  createBy: { id, userName },
  createCompanyId: company?.id,
  createCompanyName: company?.companyName,
  createDepId: sysDep?.id,
  createDepName: sysDep?.depName,
})

/** A person as other users may see him: without password and role. */
export const userRecord = ({ password: _, role: __, ...record }: Person): UserRecord => record
