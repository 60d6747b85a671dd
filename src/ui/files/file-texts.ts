import type { AttachFile } from '@/api/file'

const pictures = ['png', 'jpg', 'jpeg', 'gif']

/** Extensions count only in small letters, as the server writes them for pictures. */
export const isPicture = ({ fileExt }: Pick<AttachFile, 'fileExt'>) => pictures.includes(fileExt ?? '')

const units = ['B', 'KB', 'MB', 'GB', 'TB', 'PB', 'EB', 'ZB', 'YB']

/** A size in steps of 1000 with three digits, "1.02 KB". */
export function sizeText(bytes?: number | string): string {
  let size = Number(bytes ?? NaN)
  if (Number.isNaN(size)) return ''
  if (size < 1) return '0 B'
  let unit = 0
  // From 999.5 on three digits would round to 1,000 of the smaller unit.
  while (size >= (unit ? 999.5 : 1000) && unit < units.length - 1) {
    size /= 1000
    unit++
  }
  return `${size.toPrecision(3)} ${units[unit]!}`
}

/** A size in steps of 1024 with at most two decimals, "1.5 kB": so the files of credit applications show it. */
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

/** A long name shows its beginning and its end. */
export const shortName = (name = '') => (name.length < 18 ? name : `${name.slice(0, 5)}...${name.slice(-9)}`)
