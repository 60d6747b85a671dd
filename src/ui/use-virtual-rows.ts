import { computed, onBeforeUnmount, onMounted, ref, type Ref, type ShallowRef } from 'vue'

interface NearOptions {
  rows(): readonly unknown[]
  /** The selector of what they scroll in. */
  scroller: string
  /** How high a row is, in pixels, while none has been drawn. */
  height: number
  /** They are drawn at once. */
  first: boolean
}

/**
 * Rows of a long list that are drawn only near the part that is seen. Elsewhere the height that they had stands for
 * them, so that the list keeps its place; `style` gives it to their element.
 */
export function useVirtualRows(
  element: Readonly<ShallowRef<HTMLElement | null>>,
  { rows, scroller, height, first }: NearOptions,
): { near: Readonly<Ref<boolean>>; style: Readonly<Ref<string | undefined>> } {
  const near = ref(first)
  const rowHeight = ref(height)

  let observer: IntersectionObserver | undefined
  onMounted(() => {
    observer = new IntersectionObserver(
      (entries) => {
        const { isIntersecting, boundingClientRect } = entries[entries.length - 1]!
        // In a tab that is put away nothing has a place.
        if (!boundingClientRect.width) return
        if (near.value && !isIntersecting) rowHeight.value = element.value!.offsetHeight / rows().length
        near.value = isIntersecting
      },
      { root: element.value!.closest(scroller), rootMargin: '800px 0px' },
    )
    observer.observe(element.value!)
  })
  onBeforeUnmount(() => observer?.disconnect())

  // As a text, so that Vue sees at once when it stays the same
  const style = computed(() => (near.value ? undefined : `height: ${rowHeight.value * rows().length}px`))
  return { near, style }
}
