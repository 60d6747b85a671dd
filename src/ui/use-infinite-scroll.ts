import { onBeforeUnmount, onMounted, watch, type Ref } from 'vue'

/**
 * Infinite scrolling: calls `run` when the end of a list comes near the screen, while `when` returns true. An
 * IntersectionObserver costs less than measuring the list at every scroll. `scroller` is the selector of the scrolling
 * element.
 */
export function useInfiniteScroll(
  end: Readonly<Ref<HTMLElement | null>>,
  { scroller, when, run }: { scroller: string; when(): boolean; run(): void },
): void {
  let observer: IntersectionObserver | undefined
  /** An IntersectionObserver reports only changes, but a new one always reports once: so start a new one after each page. */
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
