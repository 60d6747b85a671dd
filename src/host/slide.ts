import {
  defineComponent,
  getCurrentInstance,
  getTransitionRawChildren,
  resolveTransitionHooks,
  setTransitionHooks,
  useTransitionState,
} from 'vue'

/** Where a window stands before it slides in; one that lies on its side has a place of its own. */
const aside = { transform: 'var(--aside)' }
const isReduced = matchMedia('(prefers-reduced-motion: reduce)')

function slide(element: Element, frames: { from?: Keyframe; to?: Keyframe }, done: () => void): void {
  const { from, to } = frames
  const animation = element.animate(from ? [{ ...from, offset: 0 }] : [{ ...to, offset: 1 }], {
    duration: isReduced.matches ? 0 : 220,
    easing: 'cubic-bezier(0.25, 0.8, 0.3, 1)',
    fill: to ? 'forwards' : 'none',
  })
  animation.onfinish = done
  animation.oncancel = done
}

/**
 * Its elements slide in from the right and out again; `stands` tells that one has arrived. Vue's own group also looks for
 * elements that have moved, for which the browser would lay out all of them whenever one comes or goes.
 */
export const SlideGroup = defineComponent(
  (props: { still: (element: Element) => boolean; stands: (element: Element) => void }, { slots }) => {
    const state = useTransitionState()
    const instance = getCurrentInstance()!
    const hooks = {
      onEnter: (element: Element, done: () => void) =>
        props.still(element) ? done() : slide(element, { from: aside }, done),
      onAfterEnter: props.stands,
      onEnterCancelled: props.stands,
      onLeave(element: Element, done: () => void) {
        element.classList.add('window-leaving')
        slide(element, { to: aside }, done)
      },
    }
    return () => {
      const elements = getTransitionRawChildren(slots.default!())
      for (const each of elements) {
        setTransitionHooks(each, resolveTransitionHooks(each, hooks, state, instance))
      }
      return elements
    }
  },
  { props: ['still', 'stands'] },
)
