import { ref } from 'vue'
import { currentWindow, type AppWindow, type Question } from './window-list'

export { toast } from './toast'

export interface WaitingOptions {
  /** The window that shows the dialog; by default `currentWindow()`. */
  window?: AppWindow
  /** Ignores all taps below the header, so that a form can't be changed while it is being saved. */
  blocks?: boolean
}

/** Shows a waiting dialog until the returned function is called. */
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

interface Asked {
  text?: string
  title?: string
  buttons?: string[]
  /** Closes the question when aborted, as the back key does. */
  signal?: AbortSignal
}

/** Asks a question. Returns the index of the tapped button, or -1 if the user pressed the back key. */
export function ask({
  text = '',
  title = '提示',
  buttons = ['取消', '确定'],
  entry,
  signal,
}: Asked & Pick<Question, 'entry'>): Promise<number> {
  const window = currentWindow()
  return new Promise((resolve) => {
    const question: Question = {
      title,
      text,
      buttons,
      entry,
      answer(index) {
        const position = window?.questions.indexOf(question) ?? -1
        if (position >= 0) window!.questions.splice(position, 1)
        resolve(index)
      },
    }
    signal?.addEventListener('abort', () => question.answer(-1))
    if (window) window.questions.push(question)
    else resolve(-1)
  })
}

/** Asks a question with two buttons, by default "取消" and "确定". Returns true if the user taps the second one. */
export const confirmed = async (question: Asked): Promise<boolean> => (await ask(question)) === 1

/**
 * Asks for a text, which may be empty. Returns `undefined` unless the user taps the second button. Until the text is saved or
 * the user cancels, the same question about the same record appears again with his text.
 */
export async function askText({
  placeholder,
  record = '',
  ...asked
}: Asked & {
  placeholder: string
  /** Name of the record, as in "visit 12", if the question could also be about another one. */
  record?: string
}): Promise<string | undefined> {
  const answers = currentWindow()?.answers
  const question = [record, asked.title, asked.text].join()
  const text = answers?.get(question) ?? ref('')
  answers?.set(question, text)
  const answer = await ask({ ...asked, entry: { text, placeholder } })
  if (answer === 0) text.value = ''
  return answer === 1 ? text.value : undefined
}

/** Shows a message until the user taps the button. */
export const showMessage = (text: string, button = '确定') => ask({ text, buttons: [button] })
