import { fetchFile } from './files'

/** The outcome of a download: the server's status, and where the file lies. */
export interface Download {
  status: number
  path: string
}

/** Downloads a file. A browser keeps it in memory, so it lasts until the app is left. */
export async function download(url: string): Promise<Download> {
  const { status, file } = await fetchFile(url)
  return { status, path: file ? URL.createObjectURL(file) : '' }
}

/** Replaces the app's pages by those of a package. A browser gets its pages from the server and refuses. */
export const installPackage = (path: string): Promise<void> =>
  Promise.reject(new Error(`Update packages can't be installed here: ${path}`))

/** Fetches an update package into its folder. A browser has no use for one: its pages come from the server. */
export const fetchPackage = (_url: string): Promise<Download> => Promise.resolve({ status: 0, path: '' })

/** Empties the folder of update packages. False when there was none. */
export const removePackages = (): Promise<boolean> => Promise.resolve(false)

/** Hands a downloaded installer to the system. */
export function openInstaller(path: string): void {
  const link = document.createElement('a')
  link.href = path
  link.download = ''
  link.click()
}
