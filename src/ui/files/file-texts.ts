import type { AttachFile } from '@/api/file'

const pictures = ['png', 'jpg', 'jpeg', 'gif']

/** True for "jpg", but not for "JPG": the server writes the extensions of pictures in lower case. */
export const isPicture = ({ fileExt }: Pick<AttachFile, 'fileExt'>) => pictures.includes(fileExt ?? '')

const units = ['B', 'KB', 'MB', 'GB', 'TB', 'PB', 'EB', 'ZB', 'YB']

/** A size in steps of 1000 with three digits: "1.02 KB". */
export function sizeText(bytes?: number | string): string {
  let size = Number(bytes ?? NaN)
  if (Number.isNaN(size)) return ''
  if (size < 1) return '0 B'
  let unit = 0
  // `toPrecision(3)` would make "1.00e+3 KB" of 999.5 KB, so that becomes "1.00 MB".
  while (size >= (unit ? 999.5 : 1000) && unit < units.length - 1) {
    size /= 1000
    unit++
  }
  return `${size.toPrecision(3)} ${units[unit]!}`
}

/** A size in steps of 1024 with at most two decimals, "1.5 kB", as shown for the files of credit applications. */
export function showFileSize(bytes?: number | string): string {
  let size = Number(bytes ?? NaN)
  if (Number.isNaN(size)) return ''
  if (size < 1) return '0 B'
  let unit = 0
  while (size >= 1024 && unit < 4) {
    size /= 1024
    unit++
  }
  return `${Math.round(size * 100) / 100} ${['B', 'kB', 'MB', 'GB', 'TB'][unit]!}`
}

/** Shortens a long name to its beginning and end: "一二三四五...十一二三.docx". */
export const shortName = (name = '') => (name.length < 18 ? name : `${name.slice(0, 5)}...${name.slice(-9)}`)
