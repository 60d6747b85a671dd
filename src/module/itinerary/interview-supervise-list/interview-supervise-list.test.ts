/*
 * Tests the lists of a customer's supervised matters and the reports on a special visit in the
 * rendered pages. An answer of the test server is set with `turn` before the page opens, and
 * `sentTo` then shows what the page asked for.
 */
import { expect, test } from 'vitest'
import { interviewSpecialDetail } from '@/module/itinerary/interview-special-detail/pages'
import { openAs, toastSays } from '@tests/app'
import { sentTo, turn } from '@tests/server'
import { interviewSuperviseList } from './pages'

const customer = { custId: 506, custName: '安徽皖砺铸造材料（集团）有限公司马鞍山分公司' }

test('each list of a customer has its own status filter; a toast says that the customer has no credit data', async () => {
  await turn('getQichaUrlByCstmrId', 'answer', { answer: '{"success":true,"requistType":""}' })
  const screen = await openAs('boss', interviewSuperviseList, customer)
  await toastSays('此客户暂无征信数据！')
  await screen.getByRole('tab', { name: '专项走访' }).click()
  // Picks the last button of this name, which belongs to the tab just opened.
  await screen.getByRole('button', { name: '督办状态' }).last().click()
  await screen.getByRole('button', { name: '已办结', exact: true }).click()
  await expect
    .poll(() => sentTo('crm/itviewSpecial/listPage').at(-1))
    .toMatchObject({
      interviewStatus: '20',
      customerName: customer.custName,
      pageNo: '1',
    })
  // One request without a status: the choice made on the other tab has not reached this list.
  expect(sentTo('crm/itviewSupervise/listPage')).toMatchObject([{ superviseStatus: '' }])
})

test('a tap on the status of a matter scrolls to its reports, latest first', async () => {
  const track = (situation: string) => ({ situation, createBy: { userName: '沈国梁' } })
  const matter = (id: number, theme: string) => ({ id, theme, superviseStatusDesc: `${theme}中` })
  // Eight matters come before the one with reports, so that its reports start far down and the tap
  // has to scroll.
  const interviewSupervises = [
    ...Array.from({ length: 8 }, (_, index) => matter(index, `事${index}`)),
    { ...matter(9, '回款'), interviewSuperviseTracksList: [track('先对账'), track('后付款')] },
  ]
  await turn('itviewSpecial/detail', 'answer', {
    answer: JSON.stringify({ detail: { id: 1, interviewSupervises } }),
  })
  const screen = await openAs('boss', interviewSpecialDetail, { interviewSpecialId: 1 })
  await screen.getByRole('button', { name: '回款中' }).click()
  await expect.element(screen.getByText('后付款')).toBeInViewport()
  const entries = screen.getByRole('article')
  // The answer holds 先对账 before 后付款; the page turns them round and numbers the later report 1.
  await expect.element(entries.first()).toHaveTextContent(/1\. 沈国梁.*WEB.*后付款/)
  await expect.element(entries.last()).toHaveTextContent('先对账')
})
