import { webAddress } from '../clean-markup'

/** Addresses of the page images of a converted document; `undefined` if it hasn't been converted. */
export function convertedPages(baidudocInfo?: string): string[] | undefined {
  try {
    const { status, imageList } = JSON.parse(baidudocInfo ?? '') as {
      status?: string
      imageList?: { url: string }[]
    }
    if (status !== 'PUBLISHED') return undefined
    return (imageList ?? []).flatMap(({ url }) => webAddress(url) ?? [])
  } catch {
    return undefined
  }
}
