import { page } from '@/host/pages'

/** Leads to pages that try out what a phone can do. */
export const functionList = page('function-list/function-list')
/** The root page, which shows nothing else. */
export const index = page('index', { file: functionList.file })
/** A page of the test server. */
export const testPage = page('function-list/test-page', { key: [] })
/** The map around the phone. */
export const baiduMap = page('baidu-map/baidu-map', { file: 'manage/location/select-location' })
