import { listenForBackKey } from './host/back-key'
import { openPage } from './host/windows'
import { defualt } from './module/default/pages'
import { startApp } from './start'

startApp('#app')
listenForBackKey()

// Beside the sample server any page opens from the address bar. A delivery leaves this out.
if (import.meta.env.VITE_SAMPLE === '1' && location.hash.length > 2) {
  addEventListener('hashchange', () => location.reload())
  void import('./open-by-address').then(({ openByAddress }) => openByAddress(location.hash.slice(1)))
} else {
  openPage(defualt)
}
