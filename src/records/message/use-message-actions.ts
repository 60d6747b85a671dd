import { ask, toast } from '@/host/dialogs'
import { editPendingStatus, urgeDeal, type MessageItem } from '@/api/message'
import { app } from '@/common/app'
import { same } from '@/common/types'
import { askServer, useWrite } from '@/ui/data/requests'
import { countToDos } from './message-counts'

/** What a user can do with a message besides opening it. */
export function useMessageActions() {
  const { write } = useWrite()
  let busy = false

  /** Asks, and then acts. Another tap does nothing until that has ended. */
  async function confirmed(text: string, act: () => Promise<void>): Promise<void> {
    if (busy) return
    busy = true
    try {
      if ((await ask({ text, buttons: ['确定', '取消'] })) === 0) await act()
    } finally {
      busy = false
    }
  }

  /** Deletes an item to do, after a question. True when it is gone. */
  async function remove({ id }: MessageItem): Promise<boolean> {
    let gone = false
    const then = () => {
      gone = true
      toast('删除成功！')
      void askServer(countToDos, { fail: false })
    }
    await confirmed('确认删除该条待办？', () => write(() => editPendingStatus(id), { then }))
    return gone
  }

  /** Reminds whoever has to deal with an item; only its creator may. */
  async function urge({ id, createBy }: MessageItem): Promise<void> {
    if (!same(createBy?.id, app.getUser().crmUserId)) return toast('你不是创建人，无法催办！')
    await confirmed('是否催办？', async () => {
      const answer = await askServer(() => urgeDeal(id), { wait: '' })
      if (answer !== undefined) toast(answer ? '催办成功！' : '催办失败！')
    })
  }

  return { remove, urge }
}
