import {
  defineComponent,
  getCurrentInstance,
  getTransitionRawChildren,
  resolveTransitionHooks,
  setTransitionHooks,
  useTransitionState,
} from 'vue'

const isReduced = matchMedia('(prefers-reduced-motion: reduce)')
/** Duration (ms) of the slide animation of windows and tabs. */
export const slideTime = () => (isReduced.matches ? 0 : 220)

/** `--aside` (WindowView.vue) is the place outside the screen that windows slide from and to. */
function slide(element: Element, way: 'in' | 'out', done: () => void): void {
  const animation = element.animate([{ transform: 'var(--aside)', offset: way === 'in' ? 0 : 1 }], {
    duration: slideTime(),
    easing: 'cubic-bezier(0.25, 0.8, 0.3, 1)',
    fill: way === 'out' ? 'forwards' : 'none',
  })
  animation.onfinish = () => {
    done()
    // A parked window keeps its element: end the animation, or it would stay outside the screen when it is shown again.
    animation.cancel()
  }
  animation.oncancel = done
}

/**
 * Slides its elements in from the right and out again, and calls `arrived` after an element has slid in. Vue's
 * `TransitionGroup` would also look for moved elements, for which the browser lays out all windows each time.
 */
export const SlideGroup = defineComponent(
  (props: { still: (element: Element) => boolean; arrived: (element: Element) => void }, { slots }) => {
    const state = useTransitionState()
    const instance = getCurrentInstance()!
    const hooks = {
      onEnter(element: Element, done: () => void) {
        element.classList.remove('window-leaving')
        if (props.still(element)) done()
        else slide(element, 'in', done)
      },
      onAfterEnter: props.arrived,
      onEnterCancelled: props.arrived,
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
  { props: ['still', 'arrived'] },
)
