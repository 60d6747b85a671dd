// Measures how soon lists, tables and choices show after their answer, and how smoothly they scroll.
import { enlarge, longer, onPhone, url } from './measure.mjs'

/**
 * Opens a page and returns as `shown` how long after the answer to `path` the element `selector` shows. `larger` enlarges
 * that answer. `then` may measure more on the same page; its figures are added to the result.
 */
const afterAnswer = (address, { path, larger, selector }, then = () => ({})) =>
  onPhone(async (page, devTools) => {
    enlarge({ [path]: larger })
    await page.addInitScript(noteAnswers, path)
    await page.goto(url + address, { waitUntil: 'commit' })
    const shown = await page.evaluate(
      async (selector) => (await drawn(() => document.querySelector(selector))) - answers[0],
      selector,
    )
    await page.waitForTimeout(1000)
    return { shown, ...(await then(page, devTools)) }
  })

/** Runs in the page before the app: stores in `answers` when each answer to `path` arrived. */
function noteAnswers(path) {
  window.answers = []
  const { fetch } = window
  window.fetch = async (...request) => {
    const answer = await fetch(...request)
    if (!answer.url.includes(path)) return answer
    const text = await answer.text()
    answers.push(performance.now())
    return { ok: answer.ok, status: answer.status, text: async () => text }
  }
}

const ROW = '.frozen-table tbody tr'

/** Table of 999 supervisions: after its answer, sorted in another order, and in landscape. */
export const supervisions = () =>
  afterAnswer(
    '#/itinerary/supervise-list/supervise-list?example=3',
    {
      path: 'itviewSupervise/listPage',
      larger: (answer) => ({ ...answer, list: longer(answer.list, 999), count: 999 }),
      selector: ROW,
    },
    (page) =>
      page.evaluate(async (row) => {
        const first = () => document.querySelector(row).textContent
        const before = first()
        await afterTap('最后更新', () => first() !== before)
        const sorted = performance.now() - answers.pop()
        return { sorted, landscape: await recordAfterTap('横屏', row) }
      }, ROW),
  )

/** The first of nine tables of sales. */
export const sales = () =>
  afterAnswer('#/client-trade-mgt/client-trade-mgt-collect', {
    path: 'trade/getTradeMonthList',
    larger: (rows) => rows,
    selector: ROW,
  })

/** Financial statement of 80 lines: after its answer, and after the user has chosen another period of the year. */
export const statement = () =>
  afterAnswer(
    '#/manage/management-info/management-info',
    {
      path: 'qichaSituation/getIndicator',
      larger: ({ Result, ...answer }) => ({
        ...answer,
        Result: { ...Result, MajorIndicator: longer(Result.MajorIndicator, 80) },
      }),
      selector: ROW,
    },
    (page) =>
      page.evaluate(async (row) => {
        const first = () => document.querySelector(row).textContent
        const before = first()
        await afterTap('报告期', () => document.querySelector('.choice-list button[aria-pressed="false"]'))
        const other = document.querySelector('.choice-list button[aria-pressed="false"]').textContent.trim()
        return { another: await afterTap(other, () => first() !== before) }
      }, ROW),
  )

/** Longest frame while a report of 40 departments with 18 figures each scrolls. */
export const departments = () =>
  afterAnswer(
    '#/client-overdue-mgt/receivables-summary',
    { path: 'getOverdueReceivableSummary', larger: (rows) => longer(rows, 40), selector: ROW },
    (page) =>
      page.evaluate(async () => {
        const table = document.querySelector('.frozen-table')
        return { frame: Math.max(await scrollOn(table, 0, 20), await scrollOn(table, 30, 0)) }
      }),
  )

/** Choice among 3,000 people: time until it opens, and until it is filtered by a typed character. */
export const people = () =>
  onPhone(async (page) => {
    await page.goto(`${url}#/itinerary/leader-interview/leader-interview-edit`)
    await page.getByText('陪同人员').waitFor()
    await page.waitForTimeout(1000)
    return page.evaluate(async () => {
      const first = () => document.querySelector('.several-chips button')?.textContent
      const shown = await afterTap('陪同人员', first)
      const before = first()
      const search = document.querySelector('.several-search input')
      const typed = performance.now()
      search.value = '王'
      search.dispatchEvent(new Event('input', { bubbles: true }))
      return { shown, typed: (await drawn(() => first() !== before)) - typed }
    })
  })

/** Time to open another tab of company data, until its panel is drawn. Its data may still be loading. */
export const subject = () =>
  onPhone(async (page) => {
    await page.goto(`${url}#/manage/risk-assessment/customer-basic-info`)
    await page.locator('.record-card').first().waitFor()
    await page.waitForTimeout(1000)
    return page.evaluate(async () => {
      const title = [...document.querySelectorAll('[role="tab"]')].find(
        (tab) => tab.textContent === '开庭公告',
      )
      const panel = () => document.querySelector(`[role="tabpanel"][aria-labelledby="${title.id}"]`)
      return afterTap('开庭公告', () => panel().offsetHeight && panel().childElementCount)
    })
  })

/** Longest frame while two fingers zoom a chart of 300 steel mills. */
export const zoom = () =>
  onPhone(async (page, devTools) => {
    await page.goto(`${url}#/customer/customer-detail/industry-database`)
    await page.locator('.chart svg').waitFor()
    await page.waitForTimeout(1000)
    const { x, y } = await page.locator('.chart svg').boundingBox()
    const touch = (type, apart) =>
      devTools.send('Input.dispatchTouchEvent', {
        type,
        touchPoints: apart
          ? [-apart, apart].map((distance, id) => ({ id, x: x + 180 + distance, y: y + 150 }))
          : [],
      })
    await touch('touchStart', 20)
    await touch('touchMove', 22)
    await page.waitForTimeout(300)
    // Measures frames without scrolling, while the fingers move below.
    const longest = page.evaluate(() => scrollOn(document.body, 0, 0))
    for (let apart = 24; apart < 140; apart += 2) await touch('touchMove', apart)
    await touch('touchEnd')
    return longest
  })

/** Longest frames while the widest table, with 1,000 rows, scrolls down and sideways. */
export const tableFrames = () =>
  onPhone(async (page) => {
    enlarge({ findbankUnitAmountTab: (rows) => longer(rows, 1000) })
    await page.goto(`${url}#/customer/customer-detail/customer-detail-new?custId=503`)
    await page.getByRole('button', { name: /^基本信息/ }).tap()
    for (const tab of ['银行主数据', '一级单位额度']) await page.getByRole('tab', { name: tab }).tap()
    await page.getByText('横屏').tap()
    const table = page.locator('.window').last().locator('.frozen-table')
    await table.waitFor()
    // Wait for the window's slide animation.
    await page.waitForTimeout(1000)
    return table.evaluate(async (element) => ({
      down: await scrollOn(element, 0, 100),
      sideways: await scrollOn(element, 30, 0),
    }))
  })

/** Table of 999 rows of stock: longest frame while it scrolls, and the time until it is sorted in another order. */
export const stockTable = () =>
  onPhone(async (page) => {
    enlarge({
      findWarehouseDailyReportPage({ page: { list, ...found }, ...answer }) {
        const rows = longer(list, 999).map((row, index) => ({ ...row, actualWeight: index }))
        return { ...answer, page: { ...found, list: rows } }
      },
    })
    await page.goto(`${url}#/customer/customer-detail/cust-detail-stock?custId=513`)
    const table = page.locator('.frozen-table')
    await table.getByRole('row').nth(2).waitFor()
    await page.waitForTimeout(1000)
    return table.evaluate(async (element) => {
      const down = await scrollOn(element, 0, 100)
      element.scrollTo(0, 0)
      await new Promise((resolve) => setTimeout(resolve, 500))
      const first = () => element.querySelector('tbody tr').textContent
      const before = first()
      const tapped = performance.now()
      element.querySelector('th[aria-sort] button, th:last-child button').click()
      return { down, sorted: (await drawn(() => first() !== before)) - tapped }
    })
  })

/** List of 5,000 cards in one answer: time until the first ones show, and the longest frame while it scrolls. */
export const manyCards = () =>
  onPhone(async (page) => {
    await page.goto(`${url}#/main/main`)
    await page.locator('.message-box').getByRole('button').nth(8).waitFor()
    // The page creates the answer itself: loading 5,000 rows would take longer than drawing them.
    await page.evaluate(() => {
      const { fetch } = window
      window.fetch = async (...request) => {
        const answer = await fetch(...request)
        if (!answer.url.includes('getCustomerPage')) return answer
        const { list } = await answer.json()
        const rows = Array.from({ length: 5000 }, (_, index) => {
          const { id, customerName, creatorDate } = list[index % list.length]
          return { id, customerName, creatorDate }
        })
        const text = JSON.stringify({ list: rows, count: rows.length, totalPage: 1 })
        window.answered = performance.now()
        return { ok: true, text: async () => text }
      }
    })
    await page.getByRole('tab', { name: '客户' }).tap()
    return page.evaluate(async () => {
      const shown = await drawn(() => document.querySelector('.record-card'))
      return {
        shown: shown - answered,
        frame: await scrollOn(document.querySelector('.pull-list'), 0, 200),
      }
    })
  })
