import { ask, toast } from '@/host/dialogs'
import { editPendingStatus, urgeDeal, type MessageItem } from '@/api/message'
import { app } from '@/common/app'
import { same } from '@/common/types'
import { run, useWrite } from '../run'

const buttons = ['确定', '取消']

/** What a user can do with a message besides opening it. */
export function useMessageActions() {
  const { write } = useWrite()

  /** Deletes an item to do, after a question. True when it is gone. */
  async function remove({ id }: MessageItem): Promise<boolean> {
    let gone = false
    if ((await ask({ text: '确认删除该条待办？', buttons })) === 0) {
      await write(() => editPendingStatus(id), {
        then() {
          gone = true
          toast('删除成功！')
        },
      })
    }
    return gone
  }

  /** Reminds whoever has to deal with an item; only its creator may. */
  async function urge({ id, createBy }: MessageItem): Promise<void> {
    if (!same(createBy?.id, app.getUser().crmUserId)) return toast('你不是创建人，无法催办！')
    if ((await ask({ text: '是否催办？', buttons })) !== 0) return
    const answer = await run(() => urgeDeal(id), { wait: '' })
    if (answer !== undefined) toast(answer ? '催办成功！' : '催办失败！')
  }

  return { remove, urge }
}
