/*
 * Builds the sample registration of one customer as the outside company register would give it.
 * The figures, names and counts follow from the customer's id, and the address and codes come from
 * the customer's main side, so two calls for the same customer agree. The small lists at the top
 * are read in rotation, which keeps neighbouring customers different without any randomness. Each
 * call returns a new object and nothing is kept between calls.
 */
import type {
  Beneficiary,
  Branch,
  CompanyRegistration,
  Investment,
  KeyPerson,
  RegistrationChange,
  Shareholder,
} from '@/api/company-data'
import { mainSideOf, type Customer } from './customers'
import { daysAgo } from './days'

export interface Registration {
  /** Key of the company in the outside register. */
  key: string
  name: string
  info: CompanyRegistration
  shareholders: Shareholder[]
  beneficiaries: Beneficiary[]
  investments: Investment[]
  people: KeyPerson[]
  branches: Branch[]
  changes: RegistrationChange[]
}

const cities = ['无锡', '苏州', '常熟', '湖州', '芜湖', '舟山', '徐州', '台州']
const trades = ['供应链管理', '钢材加工', '金属贸易', '仓储服务', '新材料科技', '再生资源']
const persons = ['钱伯雍', '冯知微', '卫启山', '褚云舟', '尤静澜', '严修竹', '魏长庚', '谢怀瑾']
/**
 * With seven jobs and eight names, nobody in a company holds two jobs. The first job goes to the
 * name at the customer's own index, who is also the first shareholder.
 */
const jobs = ['董事长', '总经理', '董事', '董事', '监事会主席', '监事', '财务负责人']
/**
 * Wraps around the end of the list, so a growing index is fine. The list must not be empty and the
 * index must be a whole number from 0 up, because `!` only quiets the type checker.
 */
const pick = <Item>(items: Item[], index: number) => items[index % items.length]!

/** Names of `count` subsidiaries that carry the brand of their owner. */
const subsidiaries = (name: string, count: number) => {
  // Drops the place at the start of the name, then keeps two characters. The three-character
  // places must stand before `..`, or only two of their characters would go: 连云港汇砺钢铁有限公司 gives 汇砺.
  const brand = name.replace(/^(马鞍山|连云港|..)/, '').slice(0, 2)
  return Array.from(
    { length: count },
    (_, index) => `${pick(cities, index)}${brand}${pick(trades, index)}有限公司`,
  )
}

/** Registration of a customer, or `undefined` if the outside register doesn't know it. */
export function registrationOf(customer: Customer): Registration | undefined {
  const { qichaCompanyId, taxpayerCode, ...side } = mainSideOf(customer)
  // An empty id counts as unknown too, so callers have to handle `undefined`.
  if (!qichaCompanyId) return undefined
  const { customerName: name } = customer
  // Customer 501 becomes index 0. A smaller id would give a negative index, for which `pick` finds
  // nothing.
  const index = customer.id - 501
  // The remainder grows by one per customer and starts again after twelve: customer 501 gets 1000,
  // 502 gets 1750, 512 gets 9250 and 513 gets 1000 again.
  const capital = 1000 + ((index * 37) % 12) * 750
  const address = `${side.registerProvinceName}${side.registerCityName}${side.registerStreet}`
  // The order counts: the first two are natural persons and become the beneficiaries, the third is
  // a partnership. An offset of 3 in a list of eight names keeps the two persons different.
  const owners = [
    pick(persons, index),
    pick(persons, index + 3),
    `${name.slice(0, 4)}投资合伙企业（有限合伙）`,
  ]
  // Matched to `owners` by position, and together 100%. With a capital of 1000, the first share
  // works out as 1000 * 51 = 51000, divided by 100, which is 510.
  const percents = ['51%', '33.3%', '15.7%']

  return {
    key: qichaCompanyId,
    name,
    info: {
      registCapi: `${capital}万元人民币`,
      recCap: index % 3 ? `${capital / 2}万元人民币` : '',
      no: `3202${10_000_000 + index * 7331}`,
      companyattr: { orgNo: `${taxpayerCode!.slice(-9, -1)}-X`, taxNo: taxpayerCode },
      econKind: '有限责任公司<em>（自然人投资或控股）</em>',
      industry: { industry: '批发和零售业' },
      checkDate: daysAgo(220 + index),
      belongOrg: `${side.registerCityName}市场监督管理局`,
      companyAbstract: {
        people: index % 4 ? '100-499人' : '',
        content: `<p><b>${name}</b>主要从事金属材料的加工、销售与配送，服务长三角地区的制造企业。</p>`,
      },
      address,
      termStart: '2009-04-16 00:00:00',
      termEnd: '2039-04-15 00:00:00',
      scope:
        '<b>许可项目：</b>道路货物运输。<br><b>一般项目：</b>金属材料销售；金属结构制造；仓储服务；供应链管理服务。',
    },
    shareholders: owners.map((stockName, index) => ({
      stockName,
      stockType: index < 2 ? '自然人股东' : '企业法人',
      stockPercent: percents[index],
      shouldCapi: String(Math.round(capital * parseFloat(percents[index]!)) / 100),
    })),
    beneficiaries: owners
      .slice(0, 2)
      .map((owner, index) => ({ name: owner, totalStockPercent: percents[index] })),
    investments: subsidiaries(name, pick([23, 6, 0, 12], index)).map((Name, companyIndex) => ({
      Name,
      OperName: pick(persons, companyIndex + index),
      RegistCapi: companyIndex % 5 === 4 ? '' : `${500 + companyIndex * 250}万元人民币`,
      FundedRatio: pick(['100%', '51%', '33.3%', '7%'], companyIndex),
    })),
    people: jobs.map((job, jobIndex) => ({ name: pick(persons, index + jobIndex), job })),
    branches: cities
      .slice(0, (index * 3) % 8)
      .map((city) => ({ name: `${name}${city}分公司`, remarks: '存续' })),
    changes: [
      {
        projectName: '注册资本变更',
        changeDate: daysAgo(220 + index),
        beforeContent: `${capital / 2}万元人民币`,
        afterContent: `<span style="color: red">${capital}万元人民币</span>`,
      },
      {
        projectName: '法定代表人变更',
        changeDate: daysAgo(900 + index),
        beforeContent: pick(persons, index + 5),
        afterContent: `<b>${owners[0]}</b>`,
      },
    ],
  }
}
