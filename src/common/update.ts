import { appVersion } from '@/host/device'
import { restart } from '@/host/life'
import { fetchPackage, installPackage, removePackages } from '@/host/packages'
import { app } from './app'

/** The server's answer to the question whether the running version is up to date. */
export interface UpdateAnswer {
  isUpdate?: boolean
  isForce?: boolean
  /** 2: a package that the app installs itself; anything else: a new installer. */
  updateType?: number | string
  /** The package, the installer, or on iOS the store's page. */
  downloadUrl?: string
  version?: string
  msg?: string
}

/** Compares versions by their numbers: 1.10.0 is newer than 1.9.0. An empty version or 0 is never newer. */
export function isNewer(version: string | 0, than: string | 0): boolean {
  const numbers = String(version).split('.').map(Number)
  const others = String(than).split('.').map(Number)
  for (let i = 0; i < Math.max(numbers.length, others.length); i++) {
    const difference = (numbers[i] || 0) - (others[i] || 0)
    if (difference) return difference > 0
  }
  return false
}

/** True if the user may go on: there is no update, or only one that the app installs itself. */
export const mayGoOn = ({ isUpdate, isForce, updateType }: UpdateAnswer) =>
  Number(updateType) === 2 || !(isUpdate || isForce)

export function packageWaits(): boolean {
  const { wgtPath, version } = app.getWgt()
  return !!wgtPath && isNewer(version, appVersion)
}

/**
 * Installs the downloaded update package, if there is one, and restarts the app. A package that can't be installed is
 * dropped. `installed` runs just before the restart.
 */
export async function installWaitingPackage(installed?: () => void): Promise<void> {
  if (!packageWaits()) return
  const { wgtPath } = app.getWgt()
  try {
    await installPackage(wgtPath)
  } catch {
    app.setWgt({ wgtPath: '', version: 0, msg: '', preVersion: appVersion })
    return
  }
  app.setWgt({ wgtPath: '', msg: '', preVersion: appVersion })
  installed?.()
  restart()
  // Never resolves: nothing may go on while the app restarts.
  await new Promise(() => {})
}

let busy = false

/** Downloads the package that the app installs at its next start. Only one download runs at a time. */
export async function downloadPackage({ version = '', downloadUrl = '', msg }: UpdateAnswer): Promise<void> {
  const lastPackage = app.getWgt()
  const isWanted =
    isNewer(version, lastPackage.version) || (version === lastPackage.version && !lastPackage.wgtPath)
  if (busy || !isWanted) return
  busy = true
  const { status, path } = await fetchPackage(downloadUrl)
  busy = false
  if (status === 200) app.setWgt({ wgtPath: path, version, msg })
}

let cleaned = false

/** Deletes installed packages, once per start of the app. */
export async function cleanUpPackages(): Promise<void> {
  const { version, preVersion } = app.getWgt()
  if (cleaned || busy || !(version === appVersion || isNewer(version, preVersion))) return
  cleaned = true
  if (await removePackages()) app.setWgt({ wgtPath: '' })
}
