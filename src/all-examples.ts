import type { Example } from './host/examples'

const folders = import.meta.glob<Example[]>('./module/**/examples.ts', { eager: true, import: 'default' })

/** All examples. The address opens them beside the sample server; a page's second one is `…?example=2`. */
export const allExamples = Object.values(folders)
  .flat()
  .map(([page, extras = {}, account = 'demo'], index, all) => {
    const place = all.slice(0, index).filter(([{ address }]) => address === page.address).length
    return {
      address: page.address + (place ? `?example=${place + 1}` : ''),
      page,
      account,
      getExtras: async () => (typeof extras === 'function' ? extras() : extras),
    }
  })
