import { webAddress } from '../clean-markup'

/** The page images of a converted document; undefined while it has none to show. */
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
