import { onScopeDispose } from 'vue'
import { ask, askText, showMessage, toast } from '@/host/dialogs'
import { currentWindow, inWindow, isOpen } from '@/host/windows'
import { NETWORK_FAILED, useWrite } from '../data/requests'
import type { ActionChoice, RecordAction } from './record-action'

/**
 * Runs actions on a record: checks whether they are possible, asks the user, sends the change and shows the result. `record`
 * returns the name for `useWrite` ("visit 12"); `subject` tells the user in questions which record is meant. `isAsRead` checks
 * that the record hasn't changed since the user read it. Otherwise it tells him, returns false, and nothing is sent.
 */
export function useActions<Item>(
  done: (item: Item) => void,
  record: () => string | undefined,
  subject: () => string,
  isAsRead: (item: Item) => Promise<boolean>,
) {
  const window = currentWindow()!
  const { busy, write } = useWrite(record)
  let asking = false
  // When the buttons disappear (the record went to another user), close their open question, too.
  const closed = new AbortController()
  onScopeDispose(() => closed.abort())

  const about = (text = '') => [subject(), text].filter(Boolean).join('\n')

  async function start(action: RecordAction<Item>, item: Item) {
    if (action.open) return action.open(item)
    const problem = await action.problem?.(item)
    if (problem) return inWindow(window, () => showMessage(problem))
    const { ask: question, choices } = action
    const buttons = choices.map((choice) => (typeof choice === 'string' ? choice : choice.title))
    const answer = question
      ? await inWindow(window, () => ask({ ...question, text: about(question.text), buttons }))
      : 0
    const choice = choices[answer]
    if (choice && typeof choice !== 'string') await carryOut(choice, item)
  }

  async function carryOut(choice: ActionChoice<Item>, item: Item) {
    const say = async (text = '') => {
      // If the user has left the page, the message appears on the page in front.
      if (!choice.mustRead || !text) toast(text)
      else if (isOpen(window)) await inWindow(window, () => showMessage(text, '确认'))
      else await showMessage(text, '确认')
    }
    let reason = ''
    // After a failure the question appears again, until the reason is sent or the user cancels.
    for (let isDone = false; !isDone;) {
      if (choice.reason) {
        const { reason: question } = choice
        const text = await inWindow(window, () =>
          askText({ ...question, text: about(question.text), record: record(), signal: closed.signal }),
        )
        if (text === undefined) return
        reason = text
        if (question.missing && !text.trim()) {
          toast(question.missing)
          continue
        }
      }
      let mayBeSent = true
      const send = async () => {
        mayBeSent = await isAsRead(item)
        return mayBeSent ? choice.send(item, reason) : undefined
      }
      await write(send, {
        wait: choice.wait,
        changed: () => choice.changed?.(item, true),
        async then({ msg }) {
          isDone = true
          await say(choice.done ?? msg)
          inWindow(window, () => done(item), { late: true })
        },
        async refused({ msg }) {
          choice.changed?.(item, false)
          await say(msg || NETWORK_FAILED)
        },
      })
      if (!mayBeSent || !choice.reason || !isOpen(window)) return
    }
  }

  return {
    busy,
    async run(action: RecordAction<Item>, item: Item) {
      if (asking || busy.value) return
      asking = true
      try {
        await start(action, item)
      } finally {
        asking = false
      }
    },
  }
}
