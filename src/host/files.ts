/** Fetches a file. None and status 0 mean that no answer came. */
export async function fetchFile(url: string): Promise<{ status: number; file?: Blob }> {
  const abort = new AbortController()
  const timer = setTimeout(() => abort.abort(), 600_000)
  try {
    const answer = await fetch(url, { signal: abort.signal })
    return { status: answer.status, file: answer.ok ? await answer.blob() : undefined }
  } catch {
    return { status: 0 }
  } finally {
    clearTimeout(timer)
  }
}

/** Puts a file to the phone's downloads. It doesn't open there: a page would run as one of the app's own. */
export function saveFile(file: Blob, name: string): void {
  const link = document.createElement('a')
  link.href = URL.createObjectURL(file)
  link.download = name
  link.click()
  setTimeout(() => URL.revokeObjectURL(link.href), 60_000)
}
