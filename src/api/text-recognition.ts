import { http, RequestFailure } from '@/common/http'
import { ocr_client_id, ocr_client_secret, ocr_url } from '@/common/settings'

/** A line of text in a picture. */
export interface TextLine {
  words: string
  /** In pixels. */
  location: { height: number }
}

const getAccessToken = () =>
  http.get<{ access_token: string }>(`${ocr_url}oauth/2.0/token`, {
    grant_type: 'client_credentials',
    client_id: ocr_client_id,
    client_secret: ocr_client_secret,
  })

/**
 * Recognizes the text of a picture (OCR). Returns its lines from top to bottom. Without `ocr_client_secret` the app
 * requests no token and sends the picture without `access_token`: a gateway between the phones and the service has to
 * add it. If the gateway is below the CRM server's address, it also receives the session token.
 */
export async function recognizeText(picture: Blob): Promise<TextLine[]> {
  const image = await toBase64(picture)
  const token = ocr_client_secret ? { access_token: (await getAccessToken()).access_token } : {}
  const { words_result } = await http.post<{ words_result?: TextLine[] }>(
    `${ocr_url}rest/2.0/ocr/v1/accurate`,
    { ...token, image, language_type: 'CHN_ENG', detect_direction: true },
    { timeout: 120_000 },
  )
  // The service reports its errors in an answer with status 200.
  if (!words_result) throw new RequestFailure('refused', '', '图片文字识别失败，请手动输入')
  return words_result
}

function toBase64(picture: Blob): Promise<string> {
  const reader = new FileReader()
  return new Promise((resolve, reject) => {
    reader.onload = () => resolve((reader.result as string).replace(/^.*?,/, ''))
    reader.onerror = () => reject(new RequestFailure('error', '', '图片读取失败，请重新拍照'))
    reader.readAsDataURL(picture)
  })
}
