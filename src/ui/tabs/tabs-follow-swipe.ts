import type { InjectionKey } from 'vue'

/** True inside `<CardTabs swipe>`: its content must let swipes through, because they change the tab. */
export const tabsFollowSwipe: InjectionKey<boolean> = Symbol('inner tabs that follow a swipe')
