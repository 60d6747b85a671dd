import type { CustomerPart } from '@/api/customer'
import type { Customer } from './customers'

export interface Sides {
  trade?: CustomerPart
  logistics?: CustomerPart
}

const places = ['江苏省 无锡市', '浙江省 杭州市', '浙江省 宁波市', '上海市 上海市', '安徽省 马鞍山市']

/** Storage companies stand on the logistics side of the register, some others on both. */
export function sidesOf(customer: Customer): Sides {
  const { id, customerName, customerType, classifyFirst, classifySecond, createDate, company } = customer
  const index = id - 501
  const [registerProvinceName, registerCityName] = places[index % places.length]!.split(' ')
  const side: CustomerPart = {
    id,
    customerName,
    customerType,
    classifyFirst,
    classifySecond,
    createDate,
    crmAttr: 1,
    grade: customer.grade,
    company: { companyShortname: company.companyShortname },
    organiserName: index % 3 ? undefined : company.companyShortname,
    accountGroup: `${(index % 3) + 1}`,
    enterpriseNature: index % 4 ? 2 : 1,
    registerCountryName: '中国',
    registerProvinceName,
    registerCityName,
    registerStreet: `工业园区${['洋溪路', '港城大道', '创新路'][index % 3]} ${8 + index * 3} 号`,
    qichaCompanyId: index % 7 === 6 ? '' : `qcc-${id}`,
    taxpayerCode: `91320${String(200_000_000 + id * 7919)}X`,
    customerContactPhone: `0510-8${String(1_000_000 + id * 101)}`,
  }
  const logistics = { ...side, crmAttr: 2, paymentlines: index % 2 ? '' : `1023${id}` }
  if (classifyFirst === '03') return { logistics }
  if (index % 6 !== 2) return { trade: side }
  // Who is on both sides buys on the one and sells on the other.
  return {
    trade: { ...side, customerType: 1 },
    logistics: { ...logistics, id: id - 200, customerType: customerType === 2 ? 2 : 3 },
  }
}

/** The trade side, or the logistics side of who has no other. */
export function mainSideOf(customer: Customer): CustomerPart {
  const { trade, logistics } = sidesOf(customer)
  return (trade ?? logistics)!
}
