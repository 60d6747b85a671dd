import type { Address } from '@/api/map'
import { app } from '@/common/app'
import { formatDate } from '@/common/dates'
import type { PhotoFacts } from './watermark'

/** The texts of a watermark, with the current time and user. */
export function factsOf({ address = '', weather = '暂无天气数据' }): PhotoFacts {
  const now = new Date()
  return {
    time: formatDate(now, 'HH:mm'),
    date: `${formatDate(now, 'yyyy.MM.dd')} 星期${'日一二三四五六'[now.getDay()]!}`,
    address,
    weather,
    userName: app.getUser().crmUserName,
  }
}

/** Returns `undefined` if the district is unknown. */
export const addressText = (address?: Address | null): string | undefined =>
  address?.district
    ? `${address.street ?? ''}${address.streetNum ?? ''} ${address.province ?? ''}${address.city ?? ''}${address.district}`
    : undefined
