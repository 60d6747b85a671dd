/*
 * Sample parameters for both document pages; the second needs its converted document fetched
 * first.
 */
import { examples } from '@/host/examples'
import { getBaiduDoc } from '@/api/file'
import { readBaiduDocument, readDocument } from './pages'

export default examples(
  [readDocument, { fileId: 901 }],
  [readBaiduDocument, async () => ({ data: { id: 1, ...(await getBaiduDoc(901)) } })],
)
