/*
 * Stands in for a text recognition service with two requests, one for a token and one for the text
 * of a picture.
 */
import { Hono } from 'hono'
import type { TextLine } from '@/api/text-recognition'

/**
 * The heights differ as on a real card, where the name is printed largest.
 */
const card: [words: string, height: number][] = [
  ['江苏恒屹金属材料有限公司', 38],
  ['HENGYI METAL MATERIALS CO., LTD.', 18],
  ['陆知行', 62],
  ['采购部 经理', 30],
  ['手机：13905178826', 24],
  ['电话:0510-83245566 转 802', 24],
  ['邮箱:luzhixing@hengyi.example.com', 24],
  ['地址：江苏省无锡市工业园区洋溪路 8 号', 24],
]

/** Replaces the text recognition service (OCR): reads the same business card from every picture. */
export const textRecognition = new Hono()
textRecognition.get('/oauth/2.0/token', (context) => context.json({ access_token: 'sample' }))
// The picture isn't decoded: any non-empty `image` gets the card. A missing one gets an error code
// in the body of an otherwise successful response.
textRecognition.post('/rest/2.0/ocr/v1/accurate', async (context) => {
  const { image } = await context.req.parseBody()
  if (!image) return context.json({ error_code: 216_200, error_msg: 'empty image' })
  const words_result = card.map(([words, height]): TextLine => ({ words, location: { height } }))
  return context.json({ words_result, words_result_num: words_result.length })
})
