import type { Component } from 'vue'

export type PageFile = () => Promise<{ default: Component }>
type PageFiles = Record<string, PageFile>

let files: PageFiles = {}
let findOthers = async (): Promise<PageFiles> => ({})
const loaded = new Map<string, Component>()

/** Hands the host the files of pages, by their paths under `module`: those of the start, and what finds all others. */
export function providePages(pages: PageFiles, others = async (): Promise<PageFiles> => ({})): void {
  files = pages
  findOthers = others
}

/** The page's component where it has been loaded before, so that it opens without a pause. */
export const loadedPage = (file: string) => loaded.get(file)

/** Undefined where there is no such file. */
export async function loadPage(file: string): Promise<Component | undefined> {
  const load = files[file] ?? (await findOthers())[file]
  if (!load) return undefined
  const { default: view } = await load()
  loaded.set(file, view)
  return view
}
