import { toast } from '@/host/dialogs'
import { onLife } from '@/host/life'
import { nativeStorage } from '@/host/storage'
import { keepUnfinished, takeUnfinished } from '@/host/unfinished'
import { isOpen, namesOf, type AppWindow } from '@/host/windows'
import { app } from '@/common/app'

/** Tells what a part of a page holds that isn't stored; nothing where all is. */
type Hold = () => object | undefined

const holding = new Map<AppWindow, Map<string, Hold>>()

/** Second steps hold what was written for as long as their first one is open: the user may come back. */
const steps = new WeakSet<AppWindow>()
const isFirst = (window: AppWindow | undefined, step: AppWindow): window is AppWindow =>
  !!window && window === step.opener && steps.has(step) && isOpen(window)

function heldBy(window: AppWindow): Record<string, object> {
  const parts = [...(holding.get(window) ?? [])].map(([name, hold]) => [name, hold()] as const)
  return Object.fromEntries(parts.filter((part): part is [string, object] => !!part[1]))
}

function letGo(): void {
  for (const window of [...holding.keys()]) {
    if (!isOpen(window) && !isFirst(window.opener, window)) holding.delete(window)
  }
}

// A phone may end an app that isn't in front. One that comes back still has its forms.
onLife((event) => {
  for (const window of holding.keys()) namesOf(window).forEach(takeUnfinished)
  letGo()
  // In another tab of the browser somebody has signed out, or in: nothing of this user may stay.
  if (event === 'resume' || (nativeStorage.get('token') ?? '') !== app.getToken()) return
  for (const window of holding.keys()) {
    const parts = heldBy(window)
    if (!Object.keys(parts).length) continue
    // The way to a second step leads through the record that its first one has stored.
    for (const each of isFirst(window.opener, window) ? [window.opener, window] : [window])
      keepUnfinished(namesOf(each), { showing: each.showing, parts: heldBy(each) })
  }
})

/** A second step that was left and opens again from the same first one. */
function findLeft(window: AppWindow): AppWindow | undefined {
  const name = namesOf(window)[0]
  return [...holding.keys()].find(
    (each) => !isOpen(each) && each.opener === window.opener && namesOf(each)[0] === name,
  )
}

/**
 * Has a part of a page keep what isn't stored when the phone ends the app, and in the second step of a form also when the
 * user looks back at the first one. Answers what was kept the last time.
 */
export function resume<Held extends object>(
  window: AppWindow | undefined,
  part: string,
  hold: () => Held | undefined,
  { isStep }: { isStep?: boolean } = {},
): Held | undefined {
  if (!window || !app.getToken()) return undefined
  if (!holding.has(window)) {
    letGo()
    const left = findLeft(window)
    if (window.left) toast('已恢复上次未保存的内容')
    else if (left) window.left = heldBy(left)
    if (left) holding.delete(left)
    holding.set(window, new Map())
  }
  if (isStep) steps.add(window)
  const parts = holding.get(window)!
  // A page may have several of a kind.
  let name = part
  while (parts.has(name)) name += '+'
  parts.set(name, hold)
  return window.left?.[name] as Held | undefined
}
