/*
 * Collects the pages exported by the modules into one flat list.
 */
import type { Page } from './host/pages'

const folders = import.meta.glob<Record<string, Page | Record<string, Page>>>('./module/**/pages.ts', {
  eager: true,
})

/**
 * An export with an `address` is itself a page; others are records of pages.
 */
export const allPages = Object.values(folders)
  .flatMap((folder) => Object.values(folder))
  .flatMap((each) => ('address' in each ? (each as Page) : Object.values(each)))
