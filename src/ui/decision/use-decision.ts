import { computed, reactive, ref } from 'vue'
import { confirmed, showMessage, toast } from '@/host/dialogs'
import { closeWindow, currentWindow, inWindow, isOpen } from '@/host/windows'
import type { Code } from '@/common/types'
import type { Option } from '../input/fields'
import { NETWORK_FAILED, askServer, useWrite } from '../data/requests'
import type { Choice, Decision, DecisionStep } from './step'

/** In a dialog, not a toast: whoever overlooks it believes that his decision counts. */
const refreshedTexts = {
  changed: '内容已更新，您填写的意见还在，请核对后再确认。',
  moved: '已有新的进展，请返回查看。',
}

/**
 * The logic of a decision, for pages of any look: the choice, the earlier step if the record is sent back, and an opinion;
 * then checks, confirmation and one request.
 */
export function useDecision(step: () => DecisionStep) {
  const window = currentWindow()!
  const code = ref(step().start)
  const choice = computed(() => step().choices.find((each) => each.code === code.value))
  const opinion = ref('')

  /** The earlier step that the user has chosen, by the code of the choice. */
  const nodes = reactive<Record<Code, Code>>({})
  const nodeOptions = ref<Option[]>([])
  async function loadNodes(wait?: string) {
    const { nodes: load } = step()
    const found = load && (await askServer(load, { wait, window }))
    if (found) nodeOptions.value = found
    return !!found
  }
  void loadNodes()

  const { busy, write } = useWrite(step().record)
  let asking = false

  function problemOf(chosen: Choice | undefined, node: Code): string | false | undefined {
    if (!chosen) return '请选择您的审核意见！'
    const { nodes: hasNodes, noNode = '驳回节点未选择，请重新选择！' } = step()
    return !!chosen.node && !!hasNodes && node === '' && noNode
  }

  async function submit() {
    if (asking || busy.value) return
    const { opinion: { required } = {}, check, confirm, post, changed, done, leave, refresh } = step()
    if (required && !opinion.value.trim()) return toast(required, { middle: true })
    const node = (choice.value && nodes[choice.value.code]) ?? ''
    const missing = problemOf(choice.value, node)
    if (missing || !choice.value) return toast(missing || '')
    const decision: Decision = { choice: choice.value, node, opinion: opinion.value || choice.value.opinion }
    const problem = check?.(decision)
    if (problem) return toast(problem)

    const words = choice.value.words ?? choice.value.label
    const text = confirm?.(decision) ?? `您的审核意见为：${words}。请再次确认！`
    if (text) {
      asking = true
      const sure = await confirmed({ text })
      asking = false
      if (!sure) return
    }
    const tellOthers = () => changed(decision)
    await write(() => post(decision), {
      changed: tellOthers,
      then() {
        toast(done ?? `审核意见已提交：${words}`)
        leave?.()
        closeWindow(window)
      },
      async refused({ msg = NETWORK_FAILED }) {
        // Another user may have decided: pages that show the record must reload it.
        tellOthers()
        const found = isOpen(window) ? await refresh?.() : undefined
        if (!found) return toast(msg)
        if (found === 'changed') void loadNodes()
        await inWindow(window, () => showMessage(`${msg}\n${refreshedTexts[found]}`))
      },
    })
  }

  return {
    code,
    choice,
    opinion,
    nodes,
    nodeOptions,
    /** Returns true if there are earlier steps to choose from. Loads them again if that has failed before. */
    offerNodes: async () => nodeOptions.value.length > 0 || loadNodes(''),
    busy,
    submit,
  }
}

export type DecisionEntry = ReturnType<typeof useDecision>
