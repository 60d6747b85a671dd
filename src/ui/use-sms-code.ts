import { ref } from 'vue'
import { getSmsRandomCode } from '@/api/user'
import { askServer } from './data/requests'

/** Sends a code to a phone, one at a time. */
export function useSmsCode() {
  const busy = ref(false)

  async function send(mobile: string) {
    busy.value = true
    const answer = await askServer(() => getSmsRandomCode(mobile))
    busy.value = false
    return answer
  }
  return { busy, send }
}
