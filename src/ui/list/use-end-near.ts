import { onBeforeUnmount, onMounted, watch, type Ref } from 'vue'

/** Runs a step whenever the end of a list is near and the list can go on. The browser tells, without laying it out anew. */
export function useEndNear(
  end: Readonly<Ref<HTMLElement | null>>,
  { scroller, when, run }: { scroller: Readonly<Ref<HTMLElement | null>>; when(): boolean; run(): void },
): void {
  let observer: IntersectionObserver | undefined
  /** It tells of changes only, and once more where it begins anew. */
  function look() {
    observer?.disconnect()
    if (end.value && when()) observer?.observe(end.value)
  }
  onMounted(() => {
    observer = new IntersectionObserver(
      (entries) => {
        if (entries[entries.length - 1]!.isIntersecting && when()) run()
      },
      { root: scroller.value, rootMargin: '300px 0px' },
    )
    look()
  })
  watch([end, when], look, { flush: 'post' })
  onBeforeUnmount(() => observer?.disconnect())
}
