import { ref } from 'vue'
import { getSmsRandomCode } from '@/api/user'
import { isMobile } from '@/common/phone'
import { run } from './run'

export const WRONG_MOBILE = '手机号输入错误，请重新输入'

/** A mobile number and the button that sends a code to it. */
export function useSmsCode() {
  const mobile = ref('')
  const wrong = ref(false)
  const busy = ref(false)

  /** Sends the code; `sending` runs when the number is good and the request is on its way. */
  async function send(sending?: () => void) {
    wrong.value = !isMobile(mobile.value)
    if (wrong.value || busy.value) return undefined
    busy.value = true
    sending?.()
    const answer = await run(() => getSmsRandomCode(mobile.value))
    busy.value = false
    return answer
  }

  return { mobile, wrong, busy, send }
}
