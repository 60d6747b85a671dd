// Measures the built app on a phone with a slow processor and a mobile network. Prints a table of figures and their goals;
// a missed goal is no error.
import { memoryLeak, mobile, openingTimes, recordTime, startTime, stop, storedSession } from './measure.mjs'
import {
  departments,
  manyCards,
  people,
  sales,
  statement,
  stockTable,
  subject,
  supervisions,
  tableFrames,
  zoom,
} from './measure-lists.mjs'
import { meetingTalk } from './measure-meeting.mjs'
import { choosePhotos, signInAndTakePhoto } from './measure-photo.mjs'

/** Taps that open a page: address of the current page, and the text to tap. They share the line "Page drawn after its tap". */
const taps = [
  ['', '忘记密码'],
  ['', '注册'],
  ['', '《用户协议》'],
  ['#/my-profile/my-profile', '关于'],
  ['#/manage/log/login-log-list', '沈国梁'],
]

/** Taps that open a record: address, text to tap, an element that only the loaded record has, and the goal if not 300 ms. */
const records = {
  'Head of the 360-degree view': ['#/customer/customer-list/customer-list', '恒屹', '.customer-facts'],
  'Application with 20 customers': ['#/credit/credit-list?companyId=101', 'SX', '.card .field-rows'],
  '- and its 30 guarantees': ['#/credit/credit-list?companyId=101', 'SX', '.fold-part:nth-child(30)'],
  'Business network with its first chart': [
    '#/customer/customer-detail/customer-detail-new?custId=503',
    '商业网络',
    '.network-section .chart svg path',
    '500 ms',
  ],
  'Logistics credit with 30 guarantees': [
    '#/logistics-credit/logistics-credit-list/logistics-credit-list',
    '太仓',
    '.fold-part:nth-child(30)',
  ],
  'Judgments against a company': [
    '#/customer/customer-detail/view-customer-detail',
    '裁判文书',
    '.record-card',
  ],
  'Finance credit with 50 customers': [
    '#/logistics-finance/finance-collect-list',
    '宁波',
    '.frozen-table tbody tr:nth-child(10)',
  ],
  'Inventory report with 12 tables of 60 rows': [
    '#/customer/logistics-customer/logistics-customer-inventory-list?custId=512',
    '月盘点',
    '.inventory-totals',
  ],
  'Visit form with 20 photos': [
    '#/customer/interview-detail/interview-detail?interviewId=5043',
    '修改',
    '.photo-grid > :nth-child(20)',
  ],
}

/**
 * Rows in the order of printing. The keys that `addLine` sets become the column headings, and
 * nothing is printed before the last measurement has ended.
 */
const table = []
const addLine = (name, goal, value) => table.push({ Figure: name, Goal: goal, Measured: value })
/**
 * Sorts a copy, as `sort` changes its array, and compares as numbers, as the default order is that
 * of text. With an even count it takes the upper of the two middle values: 10, 20, 30, 40 gives
 * 30.
 */
const median = (values) => [...values].sort((a, b) => a - b)[Math.floor(values.length / 2)]
const kb = (bytes) => `${Math.round(bytes / 1024)} KB`
/**
 * Needs at least one value. For 100, 400 and 120 it gives "120 ms, slowest 400 ms".
 */
const ms = (values) => `${Math.round(median(values))} ms, slowest ${Math.round(Math.max(...values))} ms`

/**
 * Fetched once and used for both rows that start signed in. The first row has no fourth entry, so
 * its `stored` is undefined.
 */
const session = await storedSession()
for (const [name, text, goals, stored] of [
  ['First screen: sign-in page', '忘记密码', ['1200 ms', '75 KB', '40 KB']],
  ['First screen: signed in already', '首页', ['1200 ms', '75 KB', '40 KB'], session],
  ['Home tiles, signed in already', '评分管理', ['', '120 KB', ''], session],
]) {
  const starts = []
  // One run after the other, so that they don't slow each other down.
  for (let run = 0; run < 5; run++) starts.push(await startTime(text, stored))
  addLine(name, goals[0], ms(starts.map(({ time }) => time)))
  // The sizes come from the first run alone, while the time above sums up all five.
  addLine('- script until then, compressed', goals[1], kb(starts[0].scripts))
  addLine('- styles', goals[2], kb(starts[0].styles))
}

/**
 * Each list gets one value per tap.
 */
const later = []
const first = []
const fetched = []
for (const tap of taps) {
  // The first opening is kept apart, so that it doesn't count among the repeated ones.
  const [firstTime, ...laterTimes] = await openingTimes(tap)
  first.push(firstTime)
  later.push(median(laterTimes))
  // A separate series with the `mobile` setting, of which only the first opening counts.
  fetched.push((await openingTimes(tap, mobile))[0])
}
// `later` holds medians already, so "slowest" here means the tap with the highest median, not the
// slowest single opening.
addLine('Page drawn after its tap', '150 ms', ms(later))
addLine('- for the first time', '150 ms', ms(first))
addLine('- with its files from the network', '', ms(fetched))

for (const [name, record] of Object.entries(records)) {
  const times = []
  for (let run = 0; run < 5; run++) times.push(await recordTime(record))
  // Only a record with a fourth entry has its own goal, such as the 500 ms of the business
  // network.
  addLine(name, record[3] ?? '300 ms', ms(times))
}

/** Runs a measurement three times and adds a line for each of its figures: name, goal, and the figure in the result. */
async function addLines(measure, figures) {
  // Each `await` ends before the next call starts, so the runs don't overlap. All figures of a
  // group are read from these same three results.
  const runs = [await measure(), await measure(), await measure()]
  for (const [name, goal, figureOf] of figures) addLine(name, goal, ms(runs.map(figureOf)))
}
await addLines(tableFrames, [
  ['Longest frame: large table flung down', '100 ms', ({ down }) => down],
  ['- flung sideways', '100 ms', ({ sideways }) => sideways],
])
await addLines(stockTable, [
  ['Longest frame: 999 rows of stock flung down', '100 ms', ({ down }) => down],
  ['- in another order', '100 ms', ({ sorted }) => sorted],
])
await addLines(manyCards, [
  ['First of 5,000 cards after their answer', '300 ms', ({ shown }) => shown],
  ['- longest frame: flung down', '100 ms', ({ frame }) => frame],
])
// `sorted` counts from the arrival of the new answer, not from the tap, so the wait for the server
// is left out.
await addLines(supervisions, [
  ['999 supervisions after their answer', '300 ms', ({ shown }) => shown],
  ['- in another order, after its answer', '100 ms', ({ sorted }) => sorted],
  ['- in landscape', '300 ms', ({ landscape }) => landscape],
])
await addLines(sales, [['First of nine tables of sales after its answer', '300 ms', ({ shown }) => shown]])
await addLines(people, [
  ['Choice among 3,000 people', '150 ms', ({ shown }) => shown],
  ['- follows typing', '100 ms', ({ typed }) => typed],
])
// `zoom` returns a plain number, so the function passes it on as it is.
await addLines(zoom, [['Longest frame: chart of 300 mills zoomed', '100 ms', (longest) => longest]])
await addLines(subject, [['Another subject of company data', '150 ms', (shown) => shown]])
await addLines(statement, [
  ['Statement of 80 lines after its answer', '300 ms', ({ shown }) => shown],
  ['- another period of its year', '100 ms', ({ another }) => another],
])
// The frame is the longer one of scrolling down and sideways. The result also has `shown`, which
// isn't listed.
await addLines(departments, [['Longest frame: 40 departments flung', '100 ms', ({ frame }) => frame]])

/**
 * The keys must match those in the results of `memoryLeak`; they are also printed as units.
 */
const leaked = { KB: 0, nodes: 0, listeners: 0 }
for (const tap of taps) {
  // Shares the 50 windows among the taps: 10 for each of the five. The number of taps should
  // divide 50, or the share is no whole number.
  const more = await memoryLeak(50 / taps.length, tap)
  for (const unit of Object.keys(leaked)) leaked[unit] += more[unit]
}
/**
 * Sums of 12.4, 3 and 0 are printed as "12 KB, 3 nodes, 0 listeners".
 */
const leaks = Object.entries(leaked).map(([unit, count]) => `${Math.round(count)} ${unit}`)
addLine('Memory kept after 50 windows were closed', 'nothing', leaks.join(', '))

// All three figures come from one visit: the photo is taken right after signing in.
await addLines(signInAndTakePhoto, [
  ['Home tiles after signing in', '1000 ms', ({ tile }) => tile],
  ['Photo of 12 megapixels stamped', '3000 ms', ({ photo }) => photo.time],
  ['- longest stall of the screen', '200 ms', ({ photo }) => photo.stall],
])
await addLines(choosePhotos, [['Longest stall while 20 photos go up', '200 ms', (stall) => stall]])
// `heard` is already the slowest of ten new records, so its line shows the median of three such
// maxima.
await addLines(meetingTalk, [
  ['Meeting with 500 records after their answer', '300 ms', ({ entered }) => entered],
  ['- a new record while the user types', '200 ms', ({ heard }) => heard],
])

await stop()
console.table(table)
