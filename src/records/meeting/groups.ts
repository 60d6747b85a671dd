import type { RiskMeeting } from '@/api/risk-meeting'

/** Groups of participants in the order in which they speak or vote, each with the step (`node`) at which it does. */
export const meetingGroups: { label: string; names: keyof RiskMeeting & `app${string}`; node: number }[] = [
  { label: '业务组', names: 'appTradeGroupNames', node: 30 },
  { label: '事业部总经理', names: 'appOfficeManagerNames', node: 40 },
  { label: '职能专家组', names: 'appExpertGroupNames', node: 50 },
  { label: '高管组', names: 'appSeniorGroupNames', node: 60 },
  { label: '风控小组长', names: 'appRiskCtrlLeaderNames', node: 70 },
  { label: '总经理', names: 'appTopManagerNames', node: 80 },
]
