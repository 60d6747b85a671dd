/*
 * Holds the state of the sign-in form and carries out an attempt to sign in. `tap` guards against
 * double taps and missing consent, then `attempt` asks about updates, posts the credentials,
 * begins the session and opens the main page. A needed update is offered by `declines`, which may
 * stop the attempt.
 */
import { ref } from 'vue'
import { ask, showWaiting, toast } from '@/host/dialogs'
import { system } from '@/host/device'
import { fetchFile, saveFile } from '@/host/files'
import { openOutside } from '@/host/open-outside'
import { pushClientId } from '@/host/push'
import { restartIfUpdated } from '@/host/stored-app'
import { useWindow } from '@/host/use-window'
import { openPage } from '@/host/windows'
import { checkOnlineUpdate, login as postLogin } from '@/api/session'
import { app } from '@/common/app'
import { beginSession, lastAccount, resumeForms } from '@/common/session'
import { mayGoOn, type UpdateAnswer } from '@/common/update'
import { main } from '@/module/main/pages'
import { NETWORK_FAILED, askServer, useWrite } from '@/ui/data/requests'

/** Signing in: consent, update, credentials, in this order. One attempt at a time. */
export function useSignIn() {
  const { close, on } = useWindow()
  const { write } = useWrite()
  const user = app.getUser()
  const account = ref(lastAccount())
  const password = ref(user.password)
  const agreed = ref(false)
  const busy = ref(false)

  // The password was changed while this page was open.
  on('passwordChanged', () => (password.value = ''))

  async function tap() {
    if (busy.value) return
    if (!agreed.value) return toast('不同意用户协议和隐私协议无法使用')
    busy.value = true
    const done = showWaiting('', { blocks: true })
    const signedIn = await attempt().finally(done)
    // After success the button stays disabled until the page has closed.
    busy.value = signedIn
  }

  async function attempt(): Promise<boolean> {
    // Without an answer the attempt ends here, before any credentials are sent.
    const update = await askServer(checkOnlineUpdate)
    if (!update || !(mayGoOn(update) || (await declines(update)))) return false

    // Read once, so that the session begins with the very values that were sent, even if the
    // entries change meanwhile.
    const fields = { userName: account.value, password: password.value, pushClientId: pushClientId() }
    let signedIn = false
    await write(() => postLogin(fields), {
      then({ token = '', userId }) {
        beginSession({ account: fields.userName, password: fields.password, token, userId })
        signedIn = true
      },
      refused({ msg = NETWORK_FAILED }) {
        app.setToken('')
        toast(msg)
      },
    })
    if (!signedIn) return false
    // If this reports a restart, no page is opened here, and the button stays disabled.
    if (await restartIfUpdated()) return true
    // The main page opens before this one closes, and the interrupted forms come last, so that
    // they lie above the main page.
    openPage(main, {}, { fresh: true, still: true })
    close()
    resumeForms()
    return true
  }

  return { account, password, agreed, busy, tap }
}

/** Offers a new version. Returns true if the user goes on without it, which a forced update doesn't allow. */
async function declines({ isUpdate, isForce, msg, downloadUrl = '' }: UpdateAnswer): Promise<boolean> {
  const store = system === 'ios' ? 'App Store应用市场' : ''
  const text = msg || `尊敬的用户：${store}有新版本更新，请您务必更新后使用！`
  // Index 0 is "确定". Any other result declines: an optional update gives true, a forced one false.
  if ((await ask({ text, buttons: ['确定', '取消'] })) !== 0) return !!isUpdate && !isForce

  if (system === 'ios') openOutside(downloadUrl)
  else void installFrom(downloadUrl)
  return false
}

/**
 * Not awaited by `declines`, so the sign-in button is free again during the download.
 */
async function installFrom(url: string) {
  const done = showWaiting('正在下载安装包，请稍等...')
  const { file } = await fetchFile(url)
  done()
  if (file) saveFile(file)
  else toast('安装包没有下载成功，请重新试试')
}
