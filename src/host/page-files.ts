import type { Component } from 'vue'

export type PageFile = () => Promise<{ default: Component }>

let files: Record<string, PageFile> = {}
const loaded = new Map<string, Component>()

/** Hands the host the files of all pages, by their paths under `module`. */
export function providePages(pages: Record<string, PageFile>): void {
  files = pages
}

/** The page's component where it has been loaded before, so that it opens without a pause. */
export const loadedPage = (file: string) => loaded.get(file)

export const hasPage = (file: string) => file in files

export async function loadPage(file: string): Promise<Component> {
  const { default: view } = await files[file]!()
  loaded.set(file, view)
  return view
}
