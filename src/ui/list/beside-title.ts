import type { InjectionKey, Ref } from 'vue'

/**
 * The element beside the title of a landscape page. Texts that are otherwise above a list are shown there, to save
 * height.
 */
export const besideTitle: InjectionKey<Readonly<Ref<HTMLElement | null>>> = Symbol('beside the title')
