/*
 * Lists visit plans and opens their details. A card is headed by the customers of the plan, which
 * `customersOf` rebuilds from the two texts sent by the server. Other modules can use
 * `customersOf` and `openPlan` without the list.
 */
import { openPage } from '@/host/windows'
import { getPlanPage, type PlanQuery, type VisitPlan } from '@/api/itinerary'
import { itineraryDetail } from '@/module/itinerary/itinerary-detail/pages'
import { inWords } from '@/ui/field-rows'
import { listKind } from '@/ui/list/list-kind'

/**
 * The empty second argument matters to `tags` below, which tests the result for being empty.
 */
const stateOf = inWords({ 10: '未走访', 20: '已走访', 99: '作废' }, '')

/**
 * Returns the customers of a plan. The server sends their ids and names as two texts, "7,9" and "甲,乙"; if one is
 * missing, the other is of no use.
 */
export function customersOf({ customerIds, customerNames }: VisitPlan) {
  if (!customerIds || !customerNames) return []
  const ids = customerIds.split(',')
  // Ids and names are paired by position: "7,9" and "甲,乙" give 7 with 甲 and 9 with 乙. The ids stay
  // strings. A name without a counterpart gets an undefined id, and surplus ids are dropped.
  return customerNames.split(',').map((customerName, index) => ({ customerId: ids[index], customerName }))
}

export const openPlan = (planId: VisitPlan['id']) => openPage(itineraryDetail, { planId })

export const visitPlans = listKind<VisitPlan, PlanQuery>({
  title: '走访计划',
  size: 5,
  wait: '加载中...',
  load: getPlanPage,
  head: (count) => `共 ${count} 笔`,
  // Without customers the joined text is empty, so `||` falls through to the plan's code.
  name: (plan) =>
    customersOf(plan)
      .map(({ customerName }) => customerName)
      .join('\n') ||
    (plan.planCode ?? ''),
  // A status without a word gets no tag at all, rather than a blank one.
  tags: ({ planStatus }) => (stateOf(planStatus) ? [{ text: stateOf(planStatus), tone: 'state' }] : []),
  rows: [
    { label: '单号', value: 'planCode' },
    {
      label: '计划时间',
      value: ({ planDateStart = '', planDateEnd = '' }) => `${planDateStart} 至 ${planDateEnd}`,
    },
    { label: '走访领导', value: 'interviewLeaderNames' },
    { label: '陪同人员', value: 'interviewerNames' },
    { label: '走访区域', value: 'areas' },
  ],
  open: ({ id }) => openPlan(id),
})
