/**
 * A message of the push service. Messages from Apple's service have `aps`, and the phone shows their notification
 * itself.
 */
export interface PushMessage {
  content: string
  payload: Record<string, unknown>
  aps?: object
}

type Handler = (message: PushMessage) => void
const handlers: Record<'click' | 'receive', Set<Handler>> = { click: new Set(), receive: new Set() }

/** The phone's id at the push service. Always empty in a browser, which has no push service. */
export const pushClientId = () => ''

/**
 * Registers a handler for messages that arrive while the app runs ("receive") or whose notification was tapped
 * ("click"). Returns a function that removes it.
 */
export function onPush(event: 'click' | 'receive', handler: Handler): () => void {
  handlers[event].add(handler)
  return () => handlers[event].delete(handler)
}

/** Called by the push service, and by tests. */
export function pushed(event: 'click' | 'receive', message: PushMessage): void {
  for (const handler of handlers[event]) handler(message)
}

/** Shows a notification. A tap on it calls the handlers of "click". */
export function notify(message: PushMessage): void {
  if (!('Notification' in window) || Notification.permission !== 'granted') return
  const notification = new Notification(message.content)
  notification.onclick = () => {
    window.focus()
    pushed('click', message)
  }
}

/** True if the user hasn't decided yet whether the app may show notifications. Always false without a push service. */
export const notificationsAreOff = () =>
  !!pushClientId() && 'Notification' in window && Notification.permission === 'default'

export const askForNotifications = () => void Notification.requestPermission()

/** Shows a number on the app's icon, if the phone supports it. */
export function setIconBadge(count: number): void {
  const { setAppBadge } = navigator as { setAppBadge?(count: number): Promise<void> }
  setAppBadge?.call(navigator, count).catch(() => {})
}
