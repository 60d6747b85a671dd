/*
 * Answers requests about accounts, sign-ins and the units that people belong to, reading from the
 * shared data object. The two sign-in reports start from the same filter on people: one lists the
 * entries of those people, the other counts entries per person. Changing a password takes two
 * requests, the first returning a token for a phone number and the second sending it back with the
 * code. Several operation names are bound to one function, so a change to that function reaches
 * all of them.
 */
import { same } from '@/common/types'
import type { SignInCount } from '@/api/user'
import type { Id } from '@/common/types'
import { recordLog } from './credit'
import { privilegesOf, userRecord } from './data'
import { visitLeaders } from './data/supervisions'
import { convertedPages } from './file'
import { byId, done, has, is, paged, refuse, select, type Ask, type Operations } from './operation'

/** SMS code that every phone receives. */
const SMS_CODE = '123456'

/**
 * This list and the next ignore the filters of the request. Operations that must narrow
 * departments by company or division use departmentsOf instead.
 */
const companies = ({ data }: Ask) => data.companies
const departments = ({ data }: Ask) => data.departments
const departmentsOf = ({ data, fields }: Ask) =>
  select(data.departments, fields, {
    companyId: is(({ companyId }) => companyId),
    officeId: is(({ officeId }) => officeId),
  })

/** People who match the filters of the sign-in lists. */
const requestedPeople = ({ data, fields }: Ask) =>
  select(data.people, fields, {
    userName: has(({ userName }) => userName),
    companyId: is(({ company }) => company?.id),
    depId: is(({ sysDep }) => sysDep?.id),
    userId: is(({ id }) => id),
  })

export const user: Operations = {
  getUserForMb: ({ user }) => userRecord(user),
  getCrmDictListData: ({ data }) => data.dictionary,
  getPrivilegeList: ({ user }) => privilegesOf(user),

  getUserById({ data, fields: { userId } }) {
    const person = byId(data.people, userId)
    return person && userRecord(person)
  },

  // The token is the phone number in Base64. Nothing is stored between the requests, because
  // updatePasswordByPhone computes the token again from the phone it receives.
  getSmsRandomCode: ({ fields: { phone } }) => ({ token: btoa(phone!) }),

  updatePasswordByPhone({ data, fields: { phone, token, code, password } }) {
    // Code and token are compared before the lookup, so the answer about an unregistered number
    // comes only after both match.
    if (code !== SMS_CODE || token !== btoa(phone!)) return refuse('验证码错误。')
    const person = data.people.find(({ mobile }) => mobile === phone)
    if (!person) return refuse('该手机号没有注册账号')
    person.password = password!
    return done
  },

  findListForMb(ask) {
    const { data, fields } = ask
    const people = new Set<Id>(requestedPeople(ask).map(({ id }) => id))
    const entries = select(data.signIns, fields, { loginType: is(({ loginType }) => loginType) }).filter(
      ({ createBy }) => people.has(createBy.id),
    )
    // The filter above made a new array, so reversing in place leaves the order of signIns alone.
    return paged(fields.orderBy === 'asc' ? entries.reverse() : entries, fields)
  },

  findByCustomerIdForMb(ask) {
    const { data, fields } = ask
    // Starts from people, not from entries, so somebody without sign-ins still gets a row with a
    // count of 0 and no last date.
    const counts = requestedPeople(ask)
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
  getCompanysByOfficeID: ({ data, fields }) =>
    select(data.companies, fields, { officeId: is(({ officeId }) => officeId) }),
  findDeps: departments,
  findAllDeps: departments,
  findDepsForRisk: departments,
  getDepsByCompanyId: departmentsOf,
  getDepsByCompanyIdNew: departmentsOf,
  findOrgs: ({ data }) => ({ Office: data.offices, Company: data.companies, SysDep: data.departments }),

  getListAllUser: ({ data }) => [
    ...data.people.map(({ id, userName }) => ({ id, userName })),
    ...data.colleagues,
  ],
  getInterviewLeaders: ({ data }) => visitLeaders(data.people).map(({ id, userName }) => ({ id, userName })),
  getInterviewPperson: ({ data, fields }) =>
    select(data.people, fields, { userName: has(({ userName }) => userName) }).map(userRecord),
  // Compares whole ids, so "12,30" does not match person 1 or 3. The result follows the order of
  // the people list, not that of the ids sent.
  getInterviewPpersonsByIds: ({ data, fields: { ids = '' } }) =>
    data.people.filter(({ id }) => ids.split(',').includes(String(id))).map(userRecord),

  getUsersByDep: ({ data, fields }) =>
    data.people.filter(({ sysDep }) => same(sysDep?.id, fields.depId)).map(userRecord),
  // The check for a company keeps a user without one from matching other people without one, as
  // undefined would equal undefined.
  getUsersByCompany: ({ data, user }) =>
    data.people.filter(({ company }) => company && company.id === user.company?.id).map(userRecord),

  getBaiduDoc: convertedPages,

  findLogById: recordLog,
  // Passes bussId on under the name that recordLog is given. The fields are spread last, so a
  // busiId in the request takes precedence.
  getLogDetialByProquotaList: (ask) =>
    recordLog({ ...ask, fields: { busiId: ask.fields.bussId ?? '', ...ask.fields } }),
}
