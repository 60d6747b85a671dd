import type { PageFile } from './host/page-files'

/** Pages are the files in small letters; parts of a folder's own begin with a capital. */
const files = import.meta.glob<Awaited<ReturnType<PageFile>>>('./module/**/[a-z]*.vue')

export const pageFiles: Record<string, PageFile> = Object.fromEntries(
  Object.entries(files).map(([path, file]) => [path.slice('./module/'.length, -'.vue'.length), file]),
)
