// Measures how fast a risk meeting shows new records.
import { onPhone, url } from './measure.mjs'

/** Runs in the page before the app: replaces the web socket, so that only the work of the phone is measured. */
function fakeSocket() {
  window.WebSocket = class {
    constructor() {
      window.receive = (recordList) =>
        this.onmessage({ data: JSON.stringify({ recordList, opType: 5, node: 50, status: 1 }) })
      setTimeout(() => this.onopen())
    }
    send() {}
    close() {}
  }
  /** True when the last record on the screen is the one with this number. */
  window.showsLast = (count) =>
    document.querySelector('[role=log] article:last-child')?.textContent.includes(`第 ${count} 条`)
  window.createRecords = (count) =>
    Array.from({ length: count }, (_, index) => ({
      id: index + 1,
      type: index % 5 ? 2 : 1,
      result: index % 5 ? undefined : '同意',
      decorateContent: `<b>@韩立群</b> 第 ${index + 1} 条：客户本月用钢量稳定，回款及时，担保方已补充材料。`,
      participantId: 10 + (index % 12),
      participantName: '骆远舟',
      createDate: '2026-03-05 09:07:00',
    }))
}

/** Time until 500 records show after they have arrived, and then until one new record shows while the user types. */
export const meetingTalk = () =>
  onPhone(async (page) => {
    await page.addInitScript(fakeSocket)
    await page.goto(`${url}#/credit/credit-risk-meeting?meetingId=100008`)
    await page.waitForFunction(() => window.receive && document.querySelector('.card-skeleton'))
    const entered = await page.evaluate(async () => {
      const sent = performance.now()
      receive(createRecords(500))
      return (await drawn(() => showsLast(500))) - sent
    })
    await page.getByRole('button', { name: '自由沟通' }).tap()
    await page.locator('textarea').tap()
    // The latest records are drawn first: wait for the oldest.
    await page.waitForFunction(() => document.querySelectorAll('[role=log] article').length === 500)
    const typing = page.keyboard.type('担保方的资产负债情况已经补充在会议材料里', { delay: 60 })
    const heard = await page.evaluate(async () => {
      const times = []
      for (let count = 501; count <= 510; count++) {
        const sent = performance.now()
        receive([createRecords(count).pop()])
        times.push((await drawn(() => showsLast(count))) - sent)
        await new Promise((resolve) => setTimeout(resolve, 100))
      }
      return Math.max(...times)
    })
    await typing
    return { entered, heard }
  })
