/*
 * Index 4 opens `done`, the last of `boxes`.
 */
import { examples } from '@/host/examples'
import { message, noticeDetails } from './pages'

export default examples([message], [message, { index: 4 }], [noticeDetails, { noticeId: 601 }])
