import { computed, onBeforeUnmount, onMounted, ref, type Ref, type ShallowRef } from 'vue'

interface VirtualRowsOptions {
  rows(): readonly unknown[]
  /** Selector of the scrolling element. */
  scroller: string
  /** Estimated height of a row in pixels, used until rows have been drawn. */
  height: number
  /** Draws the rows from the start, for those at the top of a list. */
  first: boolean
}

/**
 * Virtual scrolling: draws these rows of a long list only while they are near the screen. Otherwise `style` gives their
 * element the height that they had, so that the list doesn't jump.
 */
export function useVirtualRows(
  element: Readonly<ShallowRef<HTMLElement | null>>,
  { rows, scroller, height, first }: VirtualRowsOptions,
): { near: Readonly<Ref<boolean>>; style: Readonly<Ref<string | undefined>> } {
  const near = ref(first)
  const rowHeight = ref(height)

  let observer: IntersectionObserver | undefined
  onMounted(() => {
    observer = new IntersectionObserver(
      (entries) => {
        const { isIntersecting, boundingClientRect } = entries[entries.length - 1]!
        // In a hidden tab all sizes are 0: ignore them.
        if (!boundingClientRect.width) return
        if (near.value && !isIntersecting) rowHeight.value = element.value!.offsetHeight / rows().length
        near.value = isIntersecting
      },
      { root: element.value!.closest(scroller), rootMargin: '800px 0px' },
    )
    observer.observe(element.value!)
  })
  onBeforeUnmount(() => observer?.disconnect())

  // A text and not an object, so that Vue skips the update if it stays the same
  const style = computed(() => (near.value ? undefined : `height: ${rowHeight.value * rows().length}px`))
  return { near, style }
}
