/*
 * Puts the server together: sample data, a few routes for maps, pictures and uploads, the meeting
 * rooms, and one route for each function in `operationsByPath`. An API request is turned into
 * fields, files and a person, checked for sign-in, and handed to its function along with the
 * shared data. What the function returns is sent as JSON unless it is a complete response. The
 * functions change the data directly, so the phones in live meetings are updated after each one
 * has run.
 */
import { Hono } from 'hono'
import { announcement, browse } from './announcement'
import { businessNetwork } from './business-network'
import { comment } from './comment'
import { company } from './company'
import { companyData, companyRisk, topHolders } from './company-data'
import { companyRegisters, companyRisks, companySituation } from './company-records'
import { contacts } from './contacts'
import { credit } from './credit'
import { creditLists } from './credit-lists'
import { creditReport } from './credit-report'
import { creditRisk } from './credit-risk'
import { customer } from './customer'
import { customerCredits } from './customer-credits'
import { annualFigures, receivableReport, tradeFigures, tradeQuality } from './customer-figures'
import { customerLists } from './customer-lists'
import { customerRecords, tradeVisits } from './customer-records'
import { createData } from './data'
import { file } from './file'
import { financeCredit } from './finance-credit'
import { grade } from './grade'
import { invest } from './invest'
import { investApplications } from './invest-application'
import { areas, itinerary, leaderPlans } from './itinerary'
import { log } from './log'
import { locationReviews, supplierReviews } from './logistics-contract'
import { logisticsCredit } from './logistics-credit'
import { logisticsCreditLists } from './logistics-credit-lists'
import { dailyTracks } from './logistics-daily-track'
import { logisticsVisitForm, logisticsVisits } from './logistics-interview'
import { logisticsInventory, logisticsInventoryForm } from './logistics-inventory'
import { logisticsInvestForm, logisticsInvests } from './logistics-invest'
import { investReportForm, investReports } from './logistics-invest-report'
import { warehouseForms } from './logistics-warehouse-form'
import { managementMeeting } from './management-meeting'
import { mainPage } from './main-page'
import { map } from './map'
import { meetingRooms } from './meeting-room'
import { message, pendingMessage } from './message'
import { monitor } from './monitor'
import { customerStructure } from './customer-structure'
import { industryDatabase } from './industry-database'
import { formOf, type Operations } from './operation'
import { picture, storedPhoto } from './picture'
import { overdue } from './overdue'
import { relatedTrade, whitelist } from './quota'
import { quotaPool } from './quota-pool'
import { riskEvents } from './risk-event'
import { receivableReports } from './receivable-report'
import { riskControl } from './risk-control'
import { createSummary, riskMeeting } from './risk-meeting'
import { riskMeetingLists } from './risk-meeting-lists'
import { session, userOf } from './session'
import { simulateFaults } from './switch'
import { steel } from './steel'
import { stockReport } from './stock-report'
import { logisticsSupervision, specialVisit, supervision, supervisionStatistics } from './supervision'
import { supplyChainCredit } from './supply-chain-credit'
import { textRecognition } from './text-recognition'
import { trade } from './trade'
import { tradeReport } from './trade-report'
import { unit, unitPeople } from './unit'
import { unit360 } from './unit-360'
import { user } from './user'
import { olderVisit, olderVisits } from './older-visit'
import { visit } from './visit'
import { visitStatistics } from './visit-statistics'
import { visitTask } from './visit-task'
import { warehouse, warehouses } from './warehouse'
import { warehousePictures } from './warehouse-picture'

/**
 * Functions that answer the app's requests, by path: `'crm/truck/': truck` with a function `getTruck` answers
 * `api/crm/truck/getTruck`. They are short, since lists, counts and approvals work alike for all kinds of records:
 *
 *     getTruckPage: ({ data, fields }) =>
 *       paged(select(data.trucks, fields, { plate: has(({ plate }) => plate) }), fields),
 *     getTruck: ({ data, fields }) => byId(data.trucks, fields.truckId),
 *     truckToReview: (ask) => decide(ask, truckWorkflow, byId(ask.data.trucks, ask.fields.truckId), 'pass'),
 *
 * `data/workflows.ts` explains how to write the workflow.
 */
const operationsByPath: Record<string, Operations> = {
  '': session,
  'crm/user/': { ...user, ...unitPeople },
  'crm/trade/': { ...trade, ...tradeQuality, ...tradeReport },
  'crm/customer/': {
    ...customer,
    ...customerLists,
    ...customerRecords,
    ...olderVisits,
    ...customerCredits,
    ...tradeFigures,
    ...topHolders,
    ...steel,
    ...businessNetwork,
  },
  'crm/company/': { ...company, ...unit, ...unit360 },
  'crm/credit/purchaseOverdue/': customerStructure,
  'crm/credit/': { ...credit, ...creditLists, 'riskSummaryPdf/createAndUpload': createSummary },
  'crm/proLogisticsContractSupplier/': supplierReviews,
  'crm/proLogisticsOaContract/': locationReviews,
  'crm/logistics/credit/': { ...logisticsCredit, ...logisticsCreditLists },
  'crm/logistics/inventory/': { ...logisticsInventory, ...stockReport, ...warehousePictures },
  'crm/logisticsFinanceCredit/': financeCredit,
  'crm/supplyChainCredit/': supplyChainCredit,
  'crm/grade/proGradeMain/': grade,
  'crm/receivableReport/': { ...receivableReport, ...receivableReports },
  'crm/overdue/': overdue,
  'crm/industrydatabase/proIndustryDatabase/': industryDatabase,
  'proAnnualFinancialBusiness/': annualFigures,
  'crm/comment/': comment,
  'crm/contacts/': contacts,
  'crm/interviewParent/': { ...tradeVisits, ...visit, ...visitStatistics },
  'crm/invest/': invest,
  'crm/interview/': { ...visitTask, ...olderVisit },
  'crm/itviewSupervise/': supervision,
  'crm/itviewSpecial/': specialVisit,
  'crm/itviewPlan/': leaderPlans,
  'crm/cstmrInterviewApplication/': { ...itinerary, ...supervisionStatistics },
  'crm/area/': areas,
  'crm/proLogisticsInterviewSupervise/': logisticsSupervision,
  'crm/logistics/interview/': logisticsVisits,
  'crm/logistics/invest/': logisticsInvests,
  'crm/logistics/investReport/': investReports,
  'crm/logistics/proLogisticsInvestApply/': investApplications,
  'crm/logistics/dailyTrack/': dailyTracks,
  'crm/logisticsInvestigateDetails/': {
    ...logisticsInvestForm,
    ...investReportForm,
    ...logisticsInventoryForm,
    ...logisticsVisitForm,
  },
  'crm/monitor/': { ...monitor, ...riskEvents },
  'crm/qichaRisk/': { ...companyRisk, ...companyRisks },
  'crm/qichaSituation/': companySituation,
  'crm/tbzinf/': { ...companyData, ...companyRegisters },
  'crm/logistics/warehouse/': { ...warehouse, ...warehouseForms },
  'crm/sys/warehouse/': warehouses,
  'crm/proCstmrCommentWhitelist/': whitelist,
  'crm/proCstmrGlfgsOccupy/': relatedTrade,
  'crm/quotaPool/': quotaPool,
  'crm/message/': message,
  'crm/firtPage/': mainPage,
  'crm/ProMsgRemindApi/': pendingMessage,
  'crm/announcement/': announcement,
  'crm/browse/': browse,
  'crm/proManagementMeeting/': managementMeeting,
  'crm/creditRisk/': { ...creditRisk, ...riskControl, ...riskMeeting, ...riskMeetingLists },
  'crm/creditReport/': creditReport,
  'sys/': { ...file, ...log },
}

/**
 * Folder and name joined, without "api/" in front, as the check below builds them. A path that is
 * spelled differently here still asks for a sign-in. Functions of the empty folder don't need an
 * entry.
 */
const withoutSignIn = new Set([
  'crm/user/getSmsRandomCode',
  'crm/user/updatePasswordByPhone',
  // Reports are opened by their address, without a token.
  'crm/creditReport/report.pdf',
  'crm/qichaSituation/report.pdf',
])

/** Creates a CRM server with sample data of its own. `enter` connects a phone to a live meeting. */
export function createServer(): Hono & Omit<ReturnType<typeof meetingRooms>, 'updatePhones'> {
  // The routes below share this one object, so a change by one request is seen by the next. It
  // lasts as long as this server, and another call starts afresh.
  const data = createData()
  // Joins repeated slashes before a route is looked up, so "/api//crm/user/x" finds
  // "/api/crm/user/x".
  const server = new Hono({ getPath: (request) => new URL(request.url).pathname.replace(/\/{2,}/g, '/') })

  // Hono runs handlers in the order in which they were added, so this has to come before the
  // routes that it should affect.
  server.use(simulateFaults())
  server.route('/sample/map', map)
  server.route('/sample/ocr', textRecognition)
  // `page` counts as soon as it is present, even without a value: `convertedPages` sends it empty.
  // `line` may be repeated, one for each line of text, so it is read as a list.
  server.get('/sample/picture/:text', ({ req }) =>
    picture(req.param('text'), req.query('page') !== undefined, req.queries('line')),
  )
  // The photo is looked up at each request, so one that was added after the start is found too.
  server.get('/sample/photos/:key', ({ req }) =>
    storedPhoto(data.photos.get(req.param('key')), req.query('x-bce-process')),
  )
  // Just counts the files and keeps none of them: two files give "已收到 2 个文件".
  server.post('/sample/upload', async ({ req, text }) =>
    text(`已收到 ${(await formOf(req)).files.length} 个文件`),
  )
  // `updatePhones` is used in here only. The rest is handed to the caller together with the
  // server.
  const { updatePhones, ...lines } = meetingRooms(server, data)
  for (const [folder, operations] of Object.entries(operationsByPath)) {
    // The name may contain slashes: 'sys/' and 'file/download' give "/api/sys/file/download".
    // Where several groups are spread into one folder, a function in a later group replaces one of
    // the same name in an earlier group, so names must differ within a folder.
    for (const [name, operation] of Object.entries(operations)) {
      server.all(`/api/${folder}${name}`, async (context) => {
        const { fields, files } = await formOf(context.req)
        // The header comes first, and "Bearer abc" gives "abc". Without a header the token is
        // taken from the fields, which lets a plain link carry it. With neither it is empty.
        const token = context.req.header('Authorization')?.replace('Bearer ', '') ?? fields.token ?? ''
        const person = userOf(data, token)
        // Stops before the function runs, so a request without a valid sign-in changes nothing.
        // The empty folder holds the session functions, which have to work before anyone has
        // signed in.
        if (!person && folder && !withoutSignIn.has(folder + name))
          return context.json({ msg: '请重新登录' }, 401)
        // Functions may return a value or a promise. Nothing at all becomes `null`, so that the
        // answer is still valid JSON. `person` can be missing for the session functions and the
        // paths in `withoutSignIn`, despite the type, so those must not count on `user`.
        const answer =
          (await operation({
            fields,
            files,
            token,
            data,
            origin: new URL(context.req.url).origin,
            user: person!,
          })) ?? null
        // The request may have changed a live meeting: inform the phones in it.
        updatePhones()
        // Files and PDFs arrive as a complete response with headers of their own, which must go
        // out unchanged. Other values, lists and `null` included, are sent as JSON.
        return answer instanceof Response ? answer : context.json(answer as object)
      })
    }
  }
  // Adds the functions to the server object itself, so the caller gets a single object for
  // requests and meetings.
  return Object.assign(server, lines)
}
