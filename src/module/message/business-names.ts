import type { Option } from '@/ui/input/fields'

/** The server sends kinds of business as "[one, two]". `value` keeps the blanks, because the server expects them. */
export const businessNames = (message?: string): Option[] =>
  message
    ? message
        .replace('[', '')
        .replace(']', '')
        .split(',')
        .filter((name) => name.trim())
        .map((name) => ({ value: name, text: name.trim() }))
    : []
