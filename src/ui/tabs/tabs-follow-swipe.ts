import type { InjectionKey } from 'vue'

/** Tells what stands in inner tabs that a swipe changes them. */
export const tabsFollowSwipe: InjectionKey<boolean> = Symbol('inner tabs that follow a swipe')
