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

/** True if the user may go on: there is no update, or only one that the app installs itself. */
export const mayGoOn = ({ isUpdate, isForce, updateType }: UpdateAnswer) =>
  Number(updateType) === 2 || !(isUpdate || isForce)
