import type { OperationResult } from '@/common/types'
import type { ActionChoice, RecordAction } from '@/ui/actions/record-action'

/** "提交": hands a record in for its review. */
export const submitAction = <Item>(action: Omit<ActionChoice<Item>, 'title'>): RecordAction<Item> => ({
  title: '提交',
  primary: true,
  ask: { text: '你确认提交复核?' },
  choices: [{ title: '确认', ...action }, '取消'],
})

/** "复核": passes a record or rejects it with a reason. */
export const reviewAction = <Item>({
  noun,
  title,
  changed,
  pass,
  reject,
}: {
  /** What the record is called: "走访表". */
  noun: string
  /** Heads the question. */
  title: string
  pass(item: Item): Promise<OperationResult>
  reject(item: Item, reason: string): Promise<OperationResult>
  /** `passed`: its review is done; otherwise it was sent back, or somebody else has changed it. */
  changed(passed: boolean): void
}): RecordAction<Item> => ({
  title: '复核',
  primary: true,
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
      changed: () => changed(false),
    },
    { title: '复核通过', send: pass, changed: (_, done) => changed(done) },
  ],
})
