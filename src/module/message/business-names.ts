import type { Option } from '@/ui/input/fields'

/** The server sends the names of the user's business as "[one,two]"; they go back as they came. */
export const businessNames = (message?: string): Option[] =>
  message
    ? message
        .replace('[', '')
        .replace(']', '')
        .split(',')
        .filter((name) => name.trim())
        .map((name) => ({ value: name, text: name.trim() }))
    : []
