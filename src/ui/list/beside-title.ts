import type { InjectionKey, Ref } from 'vue'

/** Room beside the title of a page on its side, which has more width than height. */
export const besideTitle: InjectionKey<Readonly<Ref<HTMLElement | null>>> = Symbol('beside the title')
