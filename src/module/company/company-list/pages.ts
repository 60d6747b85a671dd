import { page } from '@/host/pages'

/** The divisions and companies; `currIndex` 1 begins with the companies. */
export const companyCollectList = page<{ currIndex?: number }>('company/company-list/company-collect-list', {
  key: [],
})

export const companyList = page('company/company-list/company-list')
