import { ref } from 'vue'
import { getSmsRandomCode } from '@/api/user'
import { askServer } from './data/requests'

/** Has the server send an SMS code to a phone. `busy` is true until the server has answered. */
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
