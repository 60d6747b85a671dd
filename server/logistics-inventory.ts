/*
 * Lists inventory reports, takes them through review and saves or cancels them. During the review
 * a reviewer can ask colleagues: saveLgistIvnCommuAsk moves the report to QUESTION_OPEN and stores
 * the ids of those asked in `communicatorIds`, and replyLgistIvnCommu takes one id out per answer
 * until the last one passes the report on. Questions and answers lie in two lists of their own,
 * tied to the report by inventoryId and to each other by communicateId.
 */
import { now } from './data'
import { beginInventory, QUESTION_OPEN, inventoryWorkflow } from './data/inventories'
import { moveTo } from './data/workflows'
import { decide, sendToDos } from './decide'
import { filesOf } from './file'
import {
  cancel,
  saveForm,
  officeOf,
  onWarehouseOrCustomer,
  reviewOf,
  requestedRecord,
  resultOf,
  unitOf,
} from './logistics-record'
import { byId, has, is, paged, refuse, select, since, until, type Ask, type Operations } from './operation'

const ok = { success: true, msg: 'ok' }
/**
 * These requests name the report `inventoryId`; the review requests below use `id`.
 */
const reportOf = ({ data, fields }: Ask) => byId(data.inventories, fields.inventoryId)

export const logisticsInventory: Operations = {
  getLogisticsInventoryPage: ({ data, fields }) =>
    paged(
      select(data.inventories, fields, {
        'createBy.id': is(({ createBy }) => createBy.id),
        officeId: is(({ requireCompanyId }) => officeOf(data, requireCompanyId)),
        containCompanyId: is(({ requireCompanyId }) => requireCompanyId),
        requireDepId: is(({ requireDepId }) => requireDepId),
        customerId: is(({ customerId }) => customerId),
        createName: has(({ createName }) => createName),
        statusList: is(({ inventoryStatus }) => inventoryStatus),
        warehouseName: has(({ warehouseName }) => warehouseName),
        createStartTime: since(({ createDate }) => createDate),
        createEndTime: until(({ createDate }) => createDate),
      }),
      fields,
    ),

  findByCustomerId: ({ data, fields }) =>
    paged(
      select(onWarehouseOrCustomer(data, data.inventories, fields), fields, {
        investYearForMB: ({ createDate }, year) => createDate.startsWith(year),
        requireCompanyId: is(({ requireCompanyId }) => requireCompanyId),
        createName: has(({ createName }) => createName),
        warehouseName: has(({ warehouseName }) => warehouseName),
        statusList: is(({ inventoryStatus }) => inventoryStatus),
        createStartTime: since(({ createDate }) => createDate),
        createEndTime: until(({ createDate }) => createDate),
      }),
      fields,
    ),

  // warehouseNum is fixed at 1 and totalDep follows from the id, from 1 to 3: id 7 gives 1 + 7 % 3
  // = 2. The spread copies each report, so the stored one gains no such fields.
  findPage4Mb: ({ data, fields }) =>
    paged(
      data.inventories.map((report) => ({ ...report, warehouseNum: 1, totalDep: 1 + (report.id % 3) })),
      fields,
    ),

  findCommAsksByIvnId: ({ data, fields }) =>
    data.inventoryQuestions.filter(({ inventoryId }) => String(inventoryId) === fields.inventoryId),
  findCommuReplyedList: ({ data, fields }) =>
    data.inventoryAnswers
      .filter(({ communicateId }) => String(communicateId) === fields.communicateId)
      .map((answer) => ({
        ...answer,
        attachFile: filesOf(data, 'pro_logistics_inventory_reply', answer.id),
      })),

  /** Asks colleagues about a report. After all have answered, it returns to the reviewer who asked. */
  saveLgistIvnCommuAsk(ask) {
    const { data, user, fields } = ask
    const report = reportOf(ask)
    const { content, replyerIds, replyerNames, communicateRole } = fields
    if (!replyerIds) return refuse('请选择沟通对象')
    // Asking is a 'reject' with a target of its own, QUESTION_OPEN, and with the question as its
    // opinion.
    const result = decide(ask, inventoryWorkflow, report, 'reject', {
      opinion: content,
      to: String(QUESTION_OPEN),
      returns: true,
    })
    // Nothing is stored below when decide refuses, so a refused question leaves no ids and no
    // entry behind.
    if (!report || !result.success) return result
    Object.assign(report, { communicatorIds: replyerIds, communicateRole })
    sendToDos(data, inventoryWorkflow, report)
    // Numbers follow the length of the list, which is only added to here: with two questions
    // stored, the next is 61_003.
    data.inventoryQuestions.push({
      id: 61_001 + data.inventoryQuestions.length,
      inventoryId: report.id,
      communicatorName: user.userName,
      createDate: now(),
      replyerNames,
      content,
    })
    return ok
  },
  replyLgistIvnCommu(ask) {
    const { data, user, fields } = ask
    const report = reportOf(ask)
    // Without stored ids this gives [''], which no user id equals, so the reply is refused below.
    const asked = String(report?.communicatorIds ?? '').split(',')
    // Someone who has answered is no longer in the list, so a second answer to the same question
    // is refused.
    if (report?.inventoryStatus !== QUESTION_OPEN || !asked.includes(String(user.id)))
      return refuse('该报告没有待您回复的沟通')
    data.inventoryAnswers.push({
      id: 62_001 + data.inventoryAnswers.length,
      communicateId: Number(fields.communicateId),
      communicatorName: user.userName,
      createDate: now(),
      replyContent: fields.replyContent,
    })
    // With '5,8' stored, the answer of user 5 leaves '8'; the answer of user 8 then leaves '',
    // which ends the question.
    const left = asked.filter((id) => id !== String(user.id)).join()
    // Runs before communicatorIds is shortened, so the report still names the answering user while
    // decide works.
    if (!left) decide(ask, inventoryWorkflow, report, 'pass', { opinion: fields.replyContent })
    report.communicatorIds = left
    if (left) sendToDos(data, inventoryWorkflow, report)
    return ok
  },

  ...reviewOf('inventory', inventoryWorkflow, ({ inventories }) => inventories),
  // Pictures are read under `${id}#1`, the key that saveForm binds them to. Reports without a jpg
  // stay in the page with an empty attachFileList.
  getLogisticsImagePage: ({ data, fields }) =>
    paged(
      select(data.inventories, fields, {
        'warehouse.id': is(({ warehouseId }) => warehouseId),
        createStartTime: since(({ createDate }) => createDate),
        createEndTime: until(({ createDate }) => createDate),
      }).map(({ id, inventoryCode, createDate, warehouse }) => ({
        id,
        code: inventoryCode,
        createDate,
        warehouse,
        attachFileList: filesOf(data, inventoryWorkflow.busiType, `${id}#1`).filter(
          ({ fileExt }) => fileExt === 'jpg',
        ),
      })),
      fields,
    ),
}

export const logisticsInventoryForm: Operations = {
  getLogisticsInventoryDetials: requestedRecord(({ inventories }) => inventories),
  getLogisticsInventoryDetialsAndList: requestedRecord(({ inventories }) => inventories),

  saveLogisticsInventory(ask) {
    const { inventoryDate, existProblems } = ask.fields
    // The move to status 0 happens in the begin function, so an edited report keeps its status.
    // One inventoryDate fills the day and both ends of the period.
    return resultOf(
      saveForm(
        ask,
        ask.data.inventories,
        (writer, made, customer, warehouse) =>
          moveTo(
            inventoryWorkflow,
            { ...beginInventory(writer, made, customer, warehouse!), ...unitOf(ask, 'require') },
            0,
          ),
        { inventoryDate, inventoryDateBegin: inventoryDate, inventoryDateEnd: inventoryDate, existProblems },
      ),
    )
  },
  cancelLogisticsInventory: (ask) => cancel(ask, inventoryWorkflow, ask.data.inventories),
}
