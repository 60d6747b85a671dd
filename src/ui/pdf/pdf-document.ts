import { getDocument, GlobalWorkerOptions, type PDFDocumentLoadingTask } from 'pdfjs-dist/legacy/build/pdf'
import workerUrl from 'pdfjs-dist/legacy/build/pdf.worker.min.js?url'

// Keep pdf.js at version 2: later versions don't run in web views from 2020.
GlobalWorkerOptions.workerSrc = workerUrl

/** Character maps (CMaps) for Chinese texts whose font isn't embedded in the document. */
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
    // A document must not be able to run scripts.
    isEvalSupported: false,
  })
