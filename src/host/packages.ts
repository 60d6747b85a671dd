import { fetchFile } from './files'

/** The HTTP status of a download, and the path of the stored file. */
export interface Download {
  status: number
  path: string
}

/** Downloads a file. A browser keeps it in memory until the app is closed. */
export async function download(url: string): Promise<Download> {
  const { status, file } = await fetchFile(url)
  return { status, path: file ? URL.createObjectURL(file) : '' }
}

/** Opens a downloaded installer. */
export function openInstaller(path: string): void {
  const link = document.createElement('a')
  link.href = path
  link.download = ''
  link.click()
}
