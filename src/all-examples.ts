import type { Example } from './host/examples'

const folders = import.meta.glob<Example[]>('./module/**/examples.ts', { eager: true, import: 'default' })

/** All examples, with the address that opens them with the sample server. A page's second example is `…?example=2`. */
export const allExamples = Object.values(folders)
  .flat()
  .map(([page, extras = {}, account = 'demo'], index, all) => {
    const earlier = all.slice(0, index).filter(([{ address }]) => address === page.address).length
    return {
      address: page.address + (earlier ? `?example=${earlier + 1}` : ''),
      page,
      account,
      getExtras: async () => (typeof extras === 'function' ? extras() : extras),
    }
  })
