import { page } from '@/host/pages'

/** Opens pages that test functions of the phone. */
export const functionList = page('function-list/function-list')
/** Root address, which shows the same page. */
export const index = page('index', { file: functionList.file })
/** A page of the test server. */
export const testPage = page('function-list/test-page', { key: [] })
/** Map of the phone's surroundings. */
export const baiduMap = page('baidu-map/baidu-map', { file: 'manage/location/select-location' })
