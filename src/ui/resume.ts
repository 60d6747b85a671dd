import { toast } from '@/host/dialogs'
import { onLife } from '@/host/life'
import { nativeStorage } from '@/host/storage'
import { keepUnfinished, takeUnfinished } from '@/host/unfinished'
import { closeWindow, inWindow, isOpen, namesOf, openPage, type AppWindow } from '@/host/windows'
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

function keep(windows: AppWindow[], ms?: number): void {
  for (const window of windows) {
    const parts = heldBy(window)
    if (!Object.keys(parts).length) continue
    // The way to a second step leads through the record that its first one has stored.
    for (const each of isFirst(window.opener, window) ? [window.opener, window] : [window])
      keepUnfinished(namesOf(each), { showing: each.showing, parts: heldBy(each) }, ms)
  }
}

// A phone may end an app that isn't in front. One that comes back still has its forms.
onLife((event) => {
  for (const window of holding.keys()) namesOf(window).forEach(takeUnfinished)
  letGo()
  // In another tab of the browser somebody has signed out, or in: nothing of this user may stay.
  if (event === 'resume' || (nativeStorage.get('token') ?? '') !== app.getToken()) return
  keep([...holding.keys()])
})

/** Who has gone back from a form by accident returns soon. */
const SOON = 5 * 60 * 1000

/** A first step takes what was written on its second one along. */
const keepLeft = (left: AppWindow) =>
  keep(
    [...holding.keys()].filter((each) => (each === left ? !isFirst(left.opener, left) : isFirst(left, each))),
    SOON,
  )

/** Gives up what a form has found again, and opens it as if nothing had been left. */
export function beginAnew(window: AppWindow): void {
  holding.delete(window)
  closeWindow(window)
  const { page, asked, opener, id } = window
  inWindow(opener ?? window, () => openPage(page, asked, { fresh: true, still: true, id }))
}

/** A second step that was left and opens again from the same first one. */
function findLeft(window: AppWindow): AppWindow | undefined {
  const name = namesOf(window)[0]
  return [...holding.keys()].find(
    (each) => !isOpen(each) && each.opener === window.opener && namesOf(each)[0] === name,
  )
}

/**
 * Has a part of a page keep what isn't stored when the user goes back from it or the phone ends the app, and in the second
 * step of a form for as long as the first one is open. Answers what was kept the last time. A page that closes by itself,
 * as after its save or a tap on "取消", keeps nothing.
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
    window.onLeave = () => keepLeft(window)
  }
  if (isStep) steps.add(window)
  const parts = holding.get(window)!
  // A page may have several of a kind.
  let name = part
  while (parts.has(name)) name += '+'
  parts.set(name, hold)
  return window.left?.[name] as Held | undefined
}
