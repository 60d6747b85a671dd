import { watch } from 'vue'
import { listenForBackKey } from './host/back-key'
import { keepAboveKeyboard } from './host/keyboard'
import { isFramed, restart } from './host/life'
import { frontWindow, openPage } from './host/windows'
import { app } from './common/app'
import { defualt } from './module/default/pages'
import { startApp } from './start'

if (isFramed()) document.querySelector('#app')!.textContent = '请在浏览器中直接打开岚衡客户管理'
else start()

function start() {
  startApp('#app')
  listenForBackKey()
  keepAboveKeyboard()

  // Another tab of the browser has signed in or out: this one must not go on as the former user.
  addEventListener('storage', ({ key, newValue }) => {
    if (key === 'native:token' && (newValue ?? '') !== app.getToken()) restart()
  })

  // What the next taps need comes while the user reads the first page.
  const loadMore = () => void import('./load-ahead').then(({ loadAhead }) => loadAhead()).catch(() => {})
  watch(frontWindow, () => setTimeout(loadMore, 1000), { once: true })

  // Beside the sample server any page opens from the address bar. A delivery leaves this out.
  if (import.meta.env.VITE_SAMPLE === '1') {
    addEventListener('hashchange', restart)
  }
  if (import.meta.env.VITE_SAMPLE === '1' && location.hash.length > 2) {
    void import('./open-by-address').then(({ openByAddress }) => openByAddress(location.hash.slice(1)))
  } else {
    openPage(defualt)
  }
}
