import { onMounted, readonly, ref, type Ref } from 'vue'

/** Turns true once the screen shows the part that asks: what can wait must not hold it up. */
export function useAfterFirstPaint(): Readonly<Ref<boolean>> {
  const isDrawn = ref(false)
  onMounted(() => requestAnimationFrame(() => setTimeout(() => (isDrawn.value = true))))
  return readonly(isDrawn)
}
