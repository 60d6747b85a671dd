import { certificateTypes } from './code-texts'
import { kindsOf } from './record-kind'

/** Records of the outside register about the permits, trademarks, patents and other rights of a company. */
export const permitKinds = kindsOf({
  licence: {
    title: '行政许可',
    name: 'licensName',
    card: ['许可文件编号', '许可机关', '有效期自', '有效期至'],
    facts: {
      许可文件编号: 'licensDocNo',
      许可内容: 'licensContent',
      许可机关: 'licensOffice',
      有效期自: 'validityFrom',
      有效期至: 'validityTo',
    },
  },
  publishedLicence: {
    title: '行政许可',
    name: 'name',
    card: ['许可决定文书号', '许可机关', '许可决定日期'],
    facts: {
      许可决定文书号: 'caseNo',
      许可编号: 'licenceNo',
      审核类型: 'type',
      许可机关: 'office',
      许可决定日期: 'lianDate',
      许可截止日期: 'expireDate',
      地区: 'province',
    },
    sections: [{ title: '许可内容', text: 'content' }],
  },
  telecomLicence: {
    title: '电信许可',
    name: 'licenseNo',
    card: ['业务范围', '是否有效'],
    facts: {
      许可证号: 'licenseNo',
      业务范围: 'scope',
      业务覆盖范围: 'coverage',
      是否有效: 'isValid',
      年报状态: 'annualReport',
      发证日期: 'issueDate',
      有效期至: 'validityTo',
    },
  },
  qualification: {
    title: '建筑资质',
    name: 'qualificationName',
    card: ['资质类别', '资质证书号', '证书有效期'],
    facts: {
      资质类别: 'category',
      资质证书号: 'certificateNo',
      资质范围: 'scope',
      发证机关: 'signOrg',
      发证日期: 'signDate',
      证书有效期: 'validityTo',
    },
  },
  trademark: {
    title: '商标信息',
    name: 'name',
    card: ['申请/注册号', '国际分类', '商标状态', '申请日期'],
    facts: {
      '申请/注册号': 'regNo',
      国际分类: 'intCls',
      商标状态: 'flowStatusDesc',
      申请人: 'applicantCn',
      代理机构: 'agent',
      申请日期: 'appDate',
      初审公告日期: 'announcementDate',
      注册公告日期: 'regDate',
      专用权期限: 'validPeriod',
    },
    sections: [
      { title: '商标图样', picture: 'imageUrl' },
      { title: '商品/服务项目', text: 'listGroupItems' },
    ],
  },
  patent: {
    title: '专利信息',
    name: 'title',
    card: ['专利类型', '申请号', '法律状态', '申请日期'],
    facts: {
      专利类型: 'kindCodeDesc',
      法律状态: 'legalStatusDesc',
      申请号: 'applicationNumber',
      公开号: 'publicationNumber',
      申请日期: 'applicationDate',
      公开日期: 'publicationDate',
      发明人: 'inventorList',
      申请人: 'assigneeList',
    },
    sections: [{ title: '摘要', text: 'abstract' }],
  },
  certificate: {
    title: '证书信息',
    name: 'name',
    facts: {
      证书类型: ['type', certificateTypes.textOf],
      证书编号: 'no',
      证书状态: 'status',
      发证日期: 'startDate',
      截止日期: 'endDate',
    },
  },
  work: {
    title: '作品著作',
    name: 'name',
    facts: {
      登记号: 'registerNo',
      作品类别: 'category',
      创作完成日期: 'finishDate',
      登记日期: 'registerDate',
    },
  },
  software: {
    title: '软件著作',
    name: 'name',
    facts: {
      登记号: 'registerNo',
      版本号: 'versionNo',
      软件简称: 'shortName',
      发布日期: 'publishDate',
      登记批准日期: 'registerAperDate',
    },
  },
  website: {
    title: '网站信息',
    name: 'title',
    facts: { 网址: 'homeSite', 域名: 'yuMing', 备案号: 'beiAn', 审核日期: 'sdate' },
  },
})
