import type { OperationResult } from '@/common/types'
import type { ActionChoice, RecordAction } from '@/ui/actions/record-action'

/** The button 提交, which submits a record for review. */
export const submitAction = <Item>({
  record,
  ...action
}: { record(item: Item): string } & Omit<ActionChoice<Item>, 'title'>): RecordAction<Item> => ({
  title: '提交',
  primary: true,
  record,
  ask: { text: '你确认提交复核?' },
  choices: [{ title: '确认', ...action }, '取消'],
})

/** The button 复核 (or `act`), which passes a record or sends it back with a reason. */
export const reviewAction = <Item>({
  record,
  act = '复核',
  noun,
  title,
  changed,
  pass,
  reject,
  toasts = [],
  wait,
}: {
  record(item: Item): string
  act?: string
  /** Name of the kind of record: "走访表". */
  noun: string
  /** Title of the question. */
  title: string
  pass(item: Item): Promise<OperationResult>
  reject(item: Item, reason: string): Promise<OperationResult>
  /**
   * Called after the review. `passed`: the record has passed, otherwise it was sent back. `done` is false if another
   * user has changed the record meanwhile.
   */
  changed(passed: boolean, item: Item, done: boolean): void
  /** Toasts after a pass and after a rejection, by default the server's own messages. */
  toasts?: [passed?: string, rejected?: string]
  /** Text of the waiting dialog. */
  wait?: string
}): RecordAction<Item> => ({
  title: act,
  primary: true,
  record,
  ask: { title },
  choices: [
    '取消',
    {
      title: '驳回',
      reason: {
        text: `是否要驳回${noun}？`,
        placeholder: '请输入驳回理由',
        buttons: ['取消', '确认'],
      },
      send: reject,
      done: toasts[1],
      wait,
      changed: (item, done) => changed(false, item, done),
    },
    {
      title: `${act}通过`,
      send: pass,
      done: toasts[0],
      wait,
      changed: (item, done) => changed(done, item, done),
    },
  ],
})
