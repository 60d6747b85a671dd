import type { PageFile } from './host/page-files'

/** File names of pages begin with a small letter. Capital letters are components of a folder. */
const files = import.meta.glob<Awaited<ReturnType<PageFile>>>('./module/**/[a-z]*.vue')

export const pageFiles: Record<string, PageFile> = Object.fromEntries(
  Object.entries(files).map(([path, file]) => [path.slice('./module/'.length, -'.vue'.length), file]),
)
