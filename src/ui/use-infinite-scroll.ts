import { onBeforeUnmount, onMounted, watch, type Ref } from 'vue'

/**
 * Runs a step whenever the end of a list is near and the list can go on. The browser tells, without laying it out anew.
 * `scroller` selects what the end scrolls in.
 */
export function useInfiniteScroll(
  end: Readonly<Ref<HTMLElement | null>>,
  { scroller, when, run }: { scroller: string; when(): boolean; run(): void },
): void {
  let observer: IntersectionObserver | undefined
  /** It tells of changes only, and once more where it begins anew. */
  function look() {
    observer?.disconnect()
    if (!end.value || !when()) return
    observer = new IntersectionObserver(
      (entries) => {
        if (entries[entries.length - 1]!.isIntersecting && when()) run()
      },
      { root: end.value.closest(scroller), rootMargin: '300px 0px' },
    )
    observer.observe(end.value)
  }
  onMounted(look)
  watch([end, when], look, { flush: 'post' })
  onBeforeUnmount(() => observer?.disconnect())
}
