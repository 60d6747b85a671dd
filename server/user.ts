import type { SignInCount } from '@/api/user'
import type { Id } from '@/common/types'
import { creditLog } from './credit'
import { privilegesOf, userRecord, type Data } from './data'
import { convertedPages } from './file'
import { byId, done, holds, matches, paged, refuse, type Ask, type Operations } from './operation'

/** The code that every phone gets. */
const SMS_CODE = '123456'

const companies = ({ data }: Ask) => data.companies
const departments = ({ data }: Ask) => data.departments
const departmentsOf = ({ data, fields: { companyId, officeId } }: Ask) =>
  data.departments.filter((each) => matches(each.companyId, companyId) && matches(each.officeId, officeId))

/** The people that the filters of the sign-in lists leave, by their ids. */
const sought = (data: Data, { userName, companyId, depId, userId }: Record<string, string>) =>
  new Set<Id>(
    data.people
      .filter(
        (person) =>
          holds(person.userName, userName) &&
          matches(person.company?.id, companyId) &&
          matches(person.sysDep?.id, depId) &&
          matches(person.id, userId),
      )
      .map(({ id }) => id),
  )

export const user: Operations = {
  getUserForMb: ({ user }) => userRecord(user),
  getCrmDictListData: ({ data }) => data.dictionary,
  getPrivilegeList: ({ user }) => privilegesOf(user),

  getUserById({ data, fields: { userId } }) {
    const person = byId(data.people, userId)
    return person && userRecord(person)
  },

  getSmsRandomCode: ({ fields: { phone } }) => ({ token: btoa(phone!) }),

  updatePasswordByPhone({ data, fields: { phone, token, code, password } }) {
    if (code !== SMS_CODE || token !== btoa(phone!)) return refuse('验证码错误。')
    const person = data.people.find(({ mobile }) => mobile === phone)
    if (!person) return refuse('该手机号没有注册账号')
    person.password = password!
    return done
  },

  findListForMb({ data, fields }) {
    const people = sought(data, fields)
    const entries = data.signIns.filter(
      ({ createBy, loginType }) => people.has(createBy.id) && matches(loginType, fields.loginType),
    )
    return paged(fields.orderBy === 'asc' ? entries.reverse() : entries, fields)
  },

  findByCustomerIdForMb({ data, fields }) {
    const people = sought(data, fields)
    const counts = data.people
      .filter(({ id }) => people.has(id))
      .map((person): SignInCount => {
        const own = data.signIns.filter(({ createBy }) => createBy.id === person.id)
        return { ...userRecord(person), loginCount: own.length, lastLoginDate: own[0]?.createDate }
      })
      .sort((a, b) => b.loginCount - a.loginCount)
    return paged(fields.orderBy === 'asc' ? counts.reverse() : counts, fields)
  },

  findOffices: ({ data }) => data.offices,
  findCompanys: companies,
  findAllCompanys: companies,
  getCompanysByOfficeID: ({ data, fields: { officeId } }) =>
    data.companies.filter((company) => matches(company.officeId, officeId)),
  findDeps: departments,
  findAllDeps: departments,
  getDepsByCompanyId: departmentsOf,
  getAllDepsByCompanyId: departmentsOf,
  findOrgs: ({ data }) => ({ Office: data.offices, Company: data.companies, SysDep: data.departments }),

  getInterviewPperson: ({ data, fields: { userName } }) =>
    data.people.filter((person) => holds(person.userName, userName)).map(userRecord),
  getInterviewPpersonsByIds: ({ data, fields: { ids = '' } }) =>
    data.people.filter(({ id }) => ids.split(',').includes(String(id))).map(userRecord),

  getBaiduDoc: convertedPages,

  findLogById: creditLog,
  getLogDetialByProquotaList: () => [],
}
