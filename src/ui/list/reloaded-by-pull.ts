import type { InjectionKey } from 'vue'

/** Reloads the counts of a list. Pulling down the list or its counts calls it, so that both always fit together. */
export const reloadedByPull: InjectionKey<() => Promise<unknown>> = Symbol('counts beside a list')
