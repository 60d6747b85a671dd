import { onScopeDispose } from 'vue'
import { ask, askText, tell, toast } from '@/host/dialogs'
import { currentWindow, inWindow, isOpen } from '@/host/windows'
import { NETWORK_FAILED, useWrite } from '../data/requests'
import type { ActionChoice, RecordAction } from './record-action'

/**
 * Does what the user has chosen to do with a record: looks whether it can be done, asks, sends, tells. `record` names it,
 * see `useWrite`, and `subject` says in questions which one is meant.
 */
export function useActions<Item>(
  done: (item: Item) => void,
  record: () => string | undefined,
  subject: () => string,
) {
  const window = currentWindow()!
  const { busy, write } = useWrite(record)
  let asking = false
  // With the record's turn its buttons go, and what they were asking.
  const gone = new AbortController()
  onScopeDispose(() => gone.abort())

  const about = (text = '') => [subject(), text].filter(Boolean).join('\n')

  async function start(action: RecordAction<Item>, item: Item) {
    if (action.open) return action.open(item)
    const problem = await action.problem?.(item)
    if (problem) return inWindow(window, () => tell(problem))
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
      // Who has left the page reads it where he is.
      if (!choice.mustRead || !text) toast(text)
      else if (isOpen(window)) await inWindow(window, () => tell(text, '确认'))
      else await tell(text, '确认')
    }
    let reason = ''
    // What was typed comes back until it has gone through or the user gives up.
    for (let through = false; !through;) {
      if (choice.reason) {
        const { reason: question } = choice
        const text = await inWindow(window, () =>
          askText({ ...question, text: about(question.text), start: reason, signal: gone.signal }),
        )
        if (text === undefined) return
        reason = text
        if (question.missing && !text.trim()) {
          toast(question.missing)
          continue
        }
      }
      await write(() => choice.send(item, reason), {
        wait: choice.wait,
        changed: () => choice.changed?.(item, true),
        async then({ msg }) {
          through = true
          await say(choice.done ?? msg)
          inWindow(window, () => done(item), { late: true })
        },
        async refused({ msg }) {
          choice.changed?.(item, false)
          await say(msg || NETWORK_FAILED)
        },
      })
      if (!choice.reason || !isOpen(window)) return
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
