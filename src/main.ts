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
  // 重新加载 has asked the server for the newest version. Later starts use the app that is stored on the phone again.
  if (location.search === '?reload') history.replaceState(history.state, '', './')

  startApp('#app')
  listenForBackKey()
  keepAboveKeyboard()

  // The user has signed in or out in another browser tab: restart this one, so that it doesn't go on as the former user.
  addEventListener('storage', ({ key, newValue }) => {
    if (key === 'native:token' && (newValue ?? '') !== app.getToken()) restart()
  })

  // Preload other pages while the user reads the first one.
  const loadMore = () => void import('./load-ahead').then(({ loadAhead }) => loadAhead()).catch(() => {})
  watch(frontWindow, () => setTimeout(loadMore, 1000), { once: true })

  // With the sample server, every page can be opened by its address. The delivered build doesn't contain this.
  if (import.meta.env.VITE_SAMPLE === '1') {
    addEventListener('hashchange', restart)
  }
  if (import.meta.env.VITE_SAMPLE === '1' && location.hash.length > 2) {
    void import('./open-by-address').then(({ openByAddress }) => openByAddress(location.hash.slice(1)))
  } else {
    openPage(defualt)
  }
}
