import { closeToast } from 'vant'
import { afterEach, beforeAll, beforeEach, expect, vi } from 'vitest'
import { nativeStorage } from '@/host/storage'
import { closeWindows } from '@/host/windows'
import { app } from '@/common/app'
import { startApp } from '@/start'
import { holdNothing, isAsking, startServer } from './server'

// A real tab would come to the front, and every later tap in this page would wait for it.
window.open = () => null

// Beside other work a machine may take its time.
beforeAll(() => {
  const { waitFor } = vi
  vi.waitFor = (check, options = 5000) => waitFor(check, options)
  return () => {
    vi.waitFor = waitFor
  }
})

const pause = (ms: number) => new Promise((resolve) => setTimeout(resolve, ms))

beforeAll(() => {
  const still = document.createElement('style')
  // Nothing moves, and what leaves is gone at once: a busy machine draws it for a while, and a tap would find it.
  still.textContent = `
    *, ::before, ::after { animation-duration: 0s !important; transition-duration: 0s !important }
    [class*='-leave-active'] { display: none !important }`
  document.head.append(still)
  const place = document.body.appendChild(document.createElement('div'))
  place.id = 'app'
  const stopApp = startApp(place)
  return () => {
    stopApp()
    place.remove()
    still.remove()
  }
})

/** What Vue warns of is a fault that shows on another day. */
const warnings: string[] = []
beforeAll(() => {
  const { warn } = console
  console.warn = (...parts: unknown[]) => {
    warn(...parts)
    if (String(parts[0]).startsWith('[Vue warn]')) warnings.push(String(parts[0]))
  }
  return () => {
    console.warn = warn
  }
})

beforeEach(startServer)

afterEach(async () => {
  closeWindows(() => true)
  holdNothing()
  // An answer that is still on its way may open a page, which the next test would find.
  const end = Date.now() + 500
  while (isAsking() && Date.now() < end) await pause(10)
  await pause(0)
  closeWindows(() => true)
  app.setToken('')
  app.forgetUser()
  app.setCrmDictListData([])
  nativeStorage.clear()
  // A closed toast keeps its text, which the next test would find.
  closeToast(true)
  for (const toast of document.querySelectorAll('.van-toast')) toast.remove()
  expect(warnings.splice(0)).toEqual([])
})
