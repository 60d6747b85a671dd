/** A downloaded file, or why there is none. */
interface FetchedFile {
  /** The HTTP status; 0 if no answer came. */
  status: number
  file?: Blob
  /** The server's message, if it sent one in place of the file. */
  problem?: string
}

/** Downloads a file. `name` is its name, as in "合同.docx". */
export async function fetchFile(url: string, name?: string): Promise<FetchedFile> {
  const abort = new AbortController()
  const timer = setTimeout(() => abort.abort(), 600_000)
  try {
    const answer = await fetch(url, { signal: abort.signal })
    const { status, ok } = answer
    const file = await answer.blob()
    const refusal = await refusalIn(file, name)
    return ok && !refusal ? { status, file } : { status, problem: refusal?.msg }
  } catch {
    return { status: 0 }
  } finally {
    clearTimeout(timer)
  }
}

/**
 * Returns the refusal that a server has sent in place of a file: `{"success":false,"msg":"无权下载"}`, or a web page, as
 * proxies do. Returns `undefined` if it is the file.
 */
async function refusalIn(file: Blob, name = ''): Promise<{ msg?: string } | undefined> {
  if (/\.(html?|json|txt)$/i.test(name)) return undefined
  const text = (await file.slice(0, 10_000).text()).trim()
  // Check the type, too: a spreadsheet (.xls) may be stored as a web page.
  if (file.type.startsWith('text/html') && text.startsWith('<')) return {}
  try {
    return text.startsWith('{') ? JSON.parse(text) : undefined
  } catch {
    return undefined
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
