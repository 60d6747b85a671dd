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

/** Installs an update package. Always fails in a browser, which gets its pages from the server. */
export const installPackage = (path: string): Promise<void> =>
  Promise.reject(new Error(`Update packages can't be installed here: ${path}`))

/** Downloads an update package. Does nothing in a browser, which gets its pages from the server. */
export const fetchPackage = (_url: string): Promise<Download> => Promise.resolve({ status: 0, path: '' })

/** Deletes all update packages. Returns false if there were none. */
export const removePackages = (): Promise<boolean> => Promise.resolve(false)

/** Opens a downloaded installer. */
export function openInstaller(path: string): void {
  const link = document.createElement('a')
  link.href = path
  link.download = ''
  link.click()
}
