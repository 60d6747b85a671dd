import { onScopeDispose } from 'vue'
import { ask } from '@/host/dialogs'
import { system } from '@/host/device'
import { onLife, takeLaunchArguments } from '@/host/life'
import { askForNotifications, notificationsAreOff } from '@/host/push'
import { currentPosition } from '@/host/position'
import { loopSound } from '@/host/sound'
import { pageStorage } from '@/host/storage'
import { storeNewestVersion } from '@/host/stored-app'
import { checkOnlineUpdate } from '@/api/session'
import { app } from '@/common/app'
import { silent_sound } from '@/common/settings'
import { processNotifyMessage } from '@/records/message/open-notification'
import { askServer } from '@/ui/data/requests'

const MINUTE = 60_000

/**
 * Work that goes on while the app is open: position for check-ins, app updates, message counts, and on Android a silent
 * sound that keeps the app alive. Only the home tab does it, however many home pages are open.
 */
export function useBackgroundWork(recount: () => void) {
  const timers: number[] = []
  const later = (ms: number, step: () => void) => timers.push(window.setTimeout(step, ms))
  const every = (ms: number, step: () => void) => timers.push(window.setInterval(step, ms))

  function checkUpdate() {
    // Only tells the server which version is running: the sign-in page acts on the answer.
    void askServer(checkOnlineUpdate)
    void storeNewestVersion()
  }
  const storePosition = () =>
    currentPosition().then(
      ({ latitude, longitude }) => {
        // The phone may need seconds for this, and the user may have signed out meanwhile.
        if (app.getToken()) pageStorage.set('GPSData', JSON.stringify({ coords: { latitude, longitude } }))
      },
      () => {},
    )

  later(5000, checkUpdate)
  every(9 * MINUTE, storePosition)
  const stops = [
    onLife((event) => {
      recount()
      if (event === 'pause') return
      later(2000, checkUpdate)
      void storePosition()
    }),
  ]
  if (system === 'android') {
    every(5 * MINUTE, recount)
    if (silent_sound) stops.push(loopSound(silent_sound, 0.01))
    if (notificationsAreOff()) void wantNotifications()
  }
  const launchedFor = takeLaunchArguments().slice(16)
  if (launchedFor) void processNotifyMessage({ msgId: launchedFor }, 1)

  onScopeDispose(() => {
    timers.forEach(clearTimeout)
    stops.forEach((stop) => stop())
  })
  return { checkUpdateLater: () => later(3000, checkUpdate) }
}

async function wantNotifications() {
  const text = '请打开APP通知权限，否则您无法收到系统消息通知。'
  if ((await ask({ text, buttons: ['确定', '取消'] })) === 0) askForNotifications()
}
