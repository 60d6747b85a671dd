/** Text about the last upgrade. Replace it with each upgrade. */
export const upgradeNotice = [
  '各位同事：',
  '客户与仓库主数据、SAP 系统已完成升级，请留意以下变化：',
  '一、客商编码由系统统一生成，原编码仍可用于查询。',
  '二、仓库信息按实际监管单位合并，重复的仓库不再显示。',
  '三、授信占用每日随 SAP 更新一次。',
  '如有疑问，请于本月底前向系统管理员反馈。',
]
