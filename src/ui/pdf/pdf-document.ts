import { getDocument, GlobalWorkerOptions, type PDFDocumentLoadingTask } from 'pdfjs-dist/legacy/build/pdf'
import workerUrl from 'pdfjs-dist/legacy/build/pdf.worker.min.js?url'

// The library stays at version 2: its script still runs in web views from 2020.
GlobalWorkerOptions.workerSrc = workerUrl

/** Tables of Chinese characters, for texts whose font the document doesn't bring along. */
const tables = import.meta.glob<string>('/node_modules/pdfjs-dist/cmaps/*GB*.bcmap', {
  query: '?url&no-inline',
  import: 'default',
  eager: true,
})

class CharacterTables {
  async fetch({ name }: { name: string }) {
    const url = tables[`/node_modules/pdfjs-dist/cmaps/${name}.bcmap`]
    if (!url) throw new Error(`No table of characters for ${name}`)
    const answer = await fetch(url)
    return { cMapData: new Uint8Array(await answer.arrayBuffer()), compressionType: 1 }
  }
}

export const openPdf = (url: string): PDFDocumentLoadingTask =>
  getDocument({
    url,
    CMapReaderFactory: CharacterTables,
    // A document must not bring scripts along.
    isEvalSupported: false,
  })
