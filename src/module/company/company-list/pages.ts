import { page } from '@/host/pages'

/** Divisions and companies; `currIndex` 1 shows the companies first. */
export const companyCollectList = page<{ currIndex?: number }>('company/company-list/company-collect-list', {
  key: [],
})

export const companyList = page('company/company-list/company-list')
