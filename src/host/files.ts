/** Downloads a file. Returns status 0 if no answer came. */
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

/** Uploads files and reports the progress from 0 to 1, which `fetch` can't do. */
export function sendFiles(
  url: string,
  { headers, body, signal }: { headers: Record<string, string>; body: FormData; signal: AbortSignal },
  onProgress: (share: number) => void,
): Promise<Response> {
  const request = new XMLHttpRequest()
  return new Promise((resolve, reject) => {
    request.open('POST', url)
    for (const [name, value] of Object.entries(headers)) request.setRequestHeader(name, value)
    request.upload.onprogress = ({ loaded, total }) => onProgress(loaded / total)
    request.onload = () => resolve(new Response(request.responseText || null, { status: request.status }))
    request.onerror = request.onabort = () => reject(new TypeError('The files could not be sent'))
    signal.onabort = () => request.abort()
    request.send(body)
  })
}

/** Downloads a file to the phone. **Never open it instead**: an uploaded HTML page would run as part of the app. */
export function saveFile(file: Blob, name = ''): void {
  const link = document.createElement('a')
  link.href = URL.createObjectURL(file)
  link.download = name
  link.click()
  setTimeout(() => URL.revokeObjectURL(link.href), 60_000)
}
