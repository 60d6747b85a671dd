import { ask, toast } from '@/host/dialogs'
import { editPendingStatus, urgeDeal, type MessageItem } from '@/api/message'
import { app } from '@/common/app'
import { same } from '@/common/types'
import { askServer, useWrite } from '@/ui/data/requests'
import { countToDos } from './message-counts'

/** Actions for a message, besides opening it. */
export function useMessageActions() {
  const { write } = useWrite()
  let busy = false

  /** Asks the user to confirm, then runs `act`. Further taps are ignored until that has ended. */
  async function confirmed(text: string, act: () => Promise<void>): Promise<void> {
    if (busy) return
    busy = true
    try {
      if ((await ask({ text, buttons: ['确定', '取消'] })) === 0) await act()
    } finally {
      busy = false
    }
  }

  /** Deletes a to-do item, if the user confirms. Returns true if it was deleted. */
  async function remove({ id }: MessageItem): Promise<boolean> {
    let isDeleted = false
    const then = () => {
      isDeleted = true
      toast('删除成功！')
      void askServer(countToDos, { fail: false })
    }
    await confirmed('确认删除该条待办？', () => write(() => editPendingStatus(id), { then }))
    return isDeleted
  }

  /** Reminds the person who has to deal with an item. Only the creator of the item may do this. */
  async function urge({ id, createBy }: MessageItem): Promise<void> {
    if (!same(createBy?.id, app.getUser().crmUserId)) return toast('你不是创建人，无法催办！')
    await confirmed('是否催办？', async () => {
      const answer = await askServer(() => urgeDeal(id), { wait: '' })
      if (answer !== undefined) toast(answer ? '催办成功！' : '催办失败！')
    })
  }

  return { remove, urge }
}
