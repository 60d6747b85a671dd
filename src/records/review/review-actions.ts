import type { OperationResult } from '@/common/types'
import type { ActionChoice, RecordAction } from '@/ui/actions/record-action'

/** "提交": hands a record in for its review. */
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

/** Passes a record or rejects it with a reason: "复核", or what `act` calls it. */
export const reviewAction = <Item>({
  record,
  act = '复核',
  noun,
  title,
  changed,
  pass,
  reject,
  told = [],
  wait,
}: {
  record(item: Item): string
  act?: string
  /** What the record is called: "走访表". */
  noun: string
  /** Heads the question. */
  title: string
  pass(item: Item): Promise<OperationResult>
  reject(item: Item, reason: string): Promise<OperationResult>
  /** `passed`: its review is done; otherwise it was sent back, or with `done` false somebody else has changed it. */
  changed(passed: boolean, item: Item, done: boolean): void
  /** What the user reads after a pass and after a rejection, where it isn't the server's own words. */
  told?: [passed?: string, rejected?: string]
  /** The text of the waiting dialog. */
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
      done: told[1],
      wait,
      changed: (item, done) => changed(false, item, done),
    },
    {
      title: `${act}通过`,
      send: pass,
      done: told[0],
      wait,
      changed: (item, done) => changed(done, item, done),
    },
  ],
})
