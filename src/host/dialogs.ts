import { showToast } from 'vant'
import { currentWindow, type AppWindow, type Question } from './windows'

export interface WaitingOptions {
  /** The window that waits; as a rule the one in whose name the code runs. */
  window?: AppWindow
  /** Takes all taps below the header, so that a form stays as it was sent. */
  blocks?: boolean
}

/** Shows that something is under way until the returned function is called. */
export function showWaiting(
  text = '',
  { window = currentWindow(), blocks = false }: WaitingOptions = {},
): () => void {
  const wait = { text, blocks }
  window?.waits.push(wait)
  return () => {
    const index = window?.waits.indexOf(wait) ?? -1
    if (index >= 0) window!.waits.splice(index, 1)
  }
}

/** Tells something in passing. An empty text shows nothing. */
export function toast(text: string, { middle = false, ms = 2000 } = {}): void {
  if (text) showToast({ message: text, position: middle ? 'middle' : 'bottom', duration: ms })
}

/** Asks a question; answers the index of the tapped button, or -1 when the user left it by the back key. */
export function ask({
  text,
  title = '提示',
  buttons = ['取消', '确定'],
}: {
  text: string
  title?: string
  buttons?: string[]
}): Promise<number> {
  const window = currentWindow()
  return new Promise((resolve) => {
    const question: Question = {
      title,
      text,
      buttons,
      answer(index) {
        const place = window?.questions.indexOf(question) ?? -1
        if (place >= 0) window!.questions.splice(place, 1)
        resolve(index)
      },
    }
    if (window) window.questions.push(question)
    else resolve(-1)
  })
}

/** Tells something that the user has to read. */
export const tell = (text: string, button = '确定') => ask({ text, buttons: [button] })
