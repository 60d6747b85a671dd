import { computed, reactive, ref } from 'vue'
import { ask, tell, toast } from '@/host/dialogs'
import { closeWindow, currentWindow, inWindow, isOpen } from '@/host/windows'
import type { Code } from '@/common/types'
import type { Option } from '../input/fields'
import { NETWORK_FAILED, askServer, useWrite } from '../data/requests'
import { useAutosave } from '../data/use-autosave'
import type { Choice, Decision, DecisionStep } from './step'

/**
 * How a person decides, whatever the page looks like: a choice, an earlier step where the record goes back, an opinion;
 * then checks, the confirmation, one request, and the way on.
 */
export function useDecision(step: () => DecisionStep) {
  const window = currentWindow()!
  const code = ref(step().start)
  const choice = computed(() => step().choices.find((each) => each.code === code.value))
  const opinion = ref('')

  /** Each choice keeps a node of its own. */
  const nodes = reactive<Record<Code, Code>>({})
  const nodeOptions = ref<Option[]>([])
  const hasInput = () => code.value !== step().start || !!opinion.value || Object.keys(nodes).length > 0
  // After a restart of the app the record may have moved on without this decision.
  useAutosave('decision', () => (hasInput() ? {} : undefined), { afterRestart: false })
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
      const sure = (await ask({ text })) === 1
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
        // Somebody else may have decided, so whoever shows the record loads it again.
        tellOthers()
        if (!isOpen(window) || !(await refresh?.())) return toast(msg)
        void loadNodes()
        await inWindow(window, () => tell(`${msg}\n内容已更新，您填写的意见还在，请核对后再确认。`))
      },
    })
  }

  return {
    code,
    choice,
    opinion,
    nodes,
    nodeOptions,
    /** Offers the earlier steps; those that didn't come are asked for again. */
    offerNodes: async () => nodeOptions.value.length > 0 || loadNodes(''),
    busy,
    submit,
  }
}

export type DecisionEntry = ReturnType<typeof useDecision>
