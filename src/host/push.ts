/** A message of the push service. Apple's carry `aps`; their notification shows by itself. */
export interface PushMessage {
  content: string
  payload: Record<string, unknown>
  aps?: object
}

type Hearer = (message: PushMessage) => void
const hearers: Record<'click' | 'receive', Set<Hearer>> = { click: new Set(), receive: new Set() }

/** The phone's address at the push service. A browser has none. */
export const pushClientId = () => ''

/** Hears messages that arrive while the app runs ("receive") or whose notification was tapped ("click"). */
export function onPush(event: 'click' | 'receive', hear: Hearer): () => void {
  hearers[event].add(hear)
  return () => hearers[event].delete(hear)
}

/** For the push service, and for tests in its place. */
export function pushed(event: 'click' | 'receive', message: PushMessage): void {
  for (const hear of hearers[event]) hear(message)
}

/** Shows a notification of the app's own; tapping it comes back as "click". */
export function notify(message: PushMessage): void {
  if (!('Notification' in window) || Notification.permission !== 'granted') return
  const notification = new Notification(message.content)
  notification.onclick = () => {
    window.focus()
    pushed('click', message)
  }
}

/** Whether messages could be shown and may not be. Without a push service there are none to miss. */
export const notificationsAreOff = () =>
  !!pushClientId() && 'Notification' in window && Notification.permission === 'default'

export const askForNotifications = () => void Notification.requestPermission()

/** The number at the app's icon, where the phone shows one. */
export function setIconBadge(count: number): void {
  const { setAppBadge } = navigator as { setAppBadge?(count: number): Promise<void> }
  setAppBadge?.call(navigator, count).catch(() => {})
}
