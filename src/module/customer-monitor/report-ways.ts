import { findAuditors, findLeaders, saveAuditors, saveLeaders } from '@/api/risk-event'

/** Whom a risk event is reported to, by `monitorType`. */
export const reportWays = {
  1: {
    type: 1,
    privilege: 'monitor-to-auditor',
    button: '上报客户部',
    title: '上报客户部',
    find: findAuditors,
    missing: '请选择上传相关人员',
    save: saveAuditors,
  },
  2: {
    type: 2,
    privilege: 'monitor-to-leader',
    button: '上报公司领导',
    title: '上报领导',
    find: findLeaders,
    missing: '请选择上传相关领导',
    save: saveLeaders,
  },
} as const
