import { onMounted, readonly, ref, type Ref } from 'vue'

/**
 * Turns true once the calling component is on the screen. For parts that can wait, so that they don't delay the first paint.
 */
export function useAfterFirstPaint(): Readonly<Ref<boolean>> {
  const isPainted = ref(false)
  onMounted(() => requestAnimationFrame(() => setTimeout(() => (isPainted.value = true))))
  return readonly(isPainted)
}
