import {
  defineComponent,
  getCurrentInstance,
  getTransitionRawChildren,
  resolveTransitionHooks,
  setTransitionHooks,
  useTransitionState,
} from 'vue'

const isReduced = matchMedia('(prefers-reduced-motion: reduce)')
/** How long a window or a tab slides, in milliseconds. */
export const slideTime = () => (isReduced.matches ? 0 : 220)

/** `--aside` is where a window stands before it comes and after it has gone; one that lies on its side has its own. */
function slide(element: Element, way: 'in' | 'out', done: () => void): void {
  const animation = element.animate([{ transform: 'var(--aside)', offset: way === 'in' ? 0 : 1 }], {
    duration: slideTime(),
    easing: 'cubic-bezier(0.25, 0.8, 0.3, 1)',
    fill: way === 'out' ? 'forwards' : 'none',
  })
  animation.onfinish = () => {
    done()
    // A window that was only put aside comes back to its place.
    animation.cancel()
  }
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
      onEnter(element: Element, done: () => void) {
        element.classList.remove('window-leaving')
        if (props.still(element)) done()
        else slide(element, 'in', done)
      },
      onAfterEnter: props.stands,
      onEnterCancelled: props.stands,
      onLeave(element: Element, done: () => void) {
        element.classList.add('window-leaving')
        slide(element, 'out', done)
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
