import { ref } from 'vue'

/** Browsers have no protected storage, so the password is only kept in memory until the app is closed. */
const kept = ref('')

export const readPassword = () => kept.value

export function keepPassword(password: string): void {
  kept.value = password
}
