import { getInterviewPage4Company360 } from '@/api/company'
import { app } from '@/common/app'
import { day } from '@/common/dates'
import { interviewStatusList, interviewTypeList } from './codes'
import { openVisit } from './open-visit'
import { listKind } from '@/ui/list/list-kind'

/** Customer visits. */
export const visits = listKind({
  title: '走访表',
  filter: {
    title: '走访查询',
    fields: [
      { label: '客户名称', field: 'customerName', control: 'text' },
      { label: '走访类型', field: 'interviewType', control: 'choice', options: interviewTypeList },
      { label: '走访日期', field: 'interviewStartTime', until: 'interviewEndTime', control: 'days' },
      { label: '状态', field: 'interviewStatus', control: 'choice', options: interviewStatusList },
    ],
    start: { createDepId: '', 'proCstmrInterviewDetail.interviewUserIds': '' },
  },
  load: getInterviewPage4Company360,
  head: (count) => `共 ${count} 次走访`,
  name: ({ customerName }) => customerName ?? '',
  rows: [
    { label: '走访编号', value: ({ proCstmrInterviewDetail: visit }) => visit.interviewCode },
    {
      label: '走访类型',
      value: ({ proCstmrInterviewDetail: visit }) =>
        app.getCrmDictDataLabel('interview_type_detail', visit.interviewType),
    },
    { label: '走访日期', value: ({ proCstmrInterviewDetail: visit }) => day(visit.interviewDate) },
    { label: '走访人员', value: ({ proCstmrInterviewDetail: visit }) => visit.interviewUserNames },
    { label: '状态', value: ({ proCstmrInterviewDetail: visit }) => visit.interviewStatusDesc, tone: 'key' },
  ],
  open: openVisit,
})
