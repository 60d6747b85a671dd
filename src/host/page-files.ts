import type { Component } from 'vue'

export type PageFile = () => Promise<{ default: Component }>
type PageFiles = Record<string, PageFile>

let files: PageFiles = {}
let findOthers = async (): Promise<PageFiles> => ({})
const loaded = new Map<string, Component>()

/**
 * Registers the components of pages, by their paths below `src/module`: those of the first screen, and a function that
 * loads the list of all others.
 */
export function providePages(pages: PageFiles, others = async (): Promise<PageFiles> => ({})): void {
  files = pages
  findOthers = others
}

/** Returns the page's component if it was loaded before, so that the page opens at once. */
export const loadedPage = (file: string) => loaded.get(file)

/** Loads a page's component. Returns `undefined` if there is no such file. */
export async function loadPage(file: string): Promise<Component | undefined> {
  const load = files[file] ?? (await findOthers())[file]
  if (!load) return undefined
  const { default: view } = await load()
  loaded.set(file, view)
  return view
}
