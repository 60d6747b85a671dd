import { ref } from 'vue'

/** The protected place for the password. A browser offers none, so there it is gone when the app is left. */
const kept = ref('')

export const readPassword = () => kept.value

export function keepPassword(password: string): void {
  kept.value = password
}
