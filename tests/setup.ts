import { closeToast } from 'vant'
import { afterEach, beforeAll, beforeEach, expect, vi } from 'vitest'
import { nativeStorage } from '@/host/storage'
import { closeWindows } from '@/host/windows'
import { app } from '@/common/app'
import { startApp } from '@/start'
import { releaseHeld, isAsking, startServer } from './server'

// A new browser tab would cover this page, and later taps would wait until it is in front again.
window.open = () => null

// Vitest's default of 1 second is too short on a busy machine.
beforeAll(() => {
  const { waitFor } = vi
  vi.waitFor = (check, options = 5000) => waitFor(check, options)
  return () => {
    vi.waitFor = waitFor
  }
})

const pause = (ms: number) => new Promise((resolve) => setTimeout(resolve, ms))

beforeAll(() => {
  const noAnimations = document.createElement('style')
  // Without animations, elements that leave disappear at once: otherwise a test on a busy machine could still tap them.
  noAnimations.textContent = `
    *, ::before, ::after { animation-duration: 0s !important; transition-duration: 0s !important }
    [class*='-leave-active'] { display: none !important }`
  document.head.append(noAnimations)
  const container = document.body.appendChild(document.createElement('div'))
  container.id = 'app'
  const stopApp = startApp(container)
  return () => {
    stopApp()
    container.remove()
    noAnimations.remove()
  }
})

/** Warnings of Vue. A test with a warning fails. */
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
  vi.useRealTimers()
  closeWindows(() => true)
  releaseHeld()
  // Wait for open requests: their answers could open a page during the next test.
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
