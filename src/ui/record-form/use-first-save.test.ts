/*
 * Checks that a new record isn't stored twice when the server saved it but its answer got lost.
 * `setUp` joins `useFirstSave` to a server that is just an array, and the tests switch its faults
 * on and off between two saves. The texts left in the array then show whether the second save
 * updated the earlier record, created another or wasn't sent.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { ref } from 'vue'
import { openWindows } from '@/host/windows'
import { app } from '@/common/app'
import { RequestFailure } from '@/common/http'
import type { Id } from '@/common/types'
import { createUpdateTask } from '@/module/interview/create-update-task/pages'
import { openAs, topWindow } from '@tests/app'
import { useFirstSave } from './use-first-save'

// Without this, the replaced `onLine` and `getToken` would carry over into the next test.
afterEach(() => vi.restoreAllMocks())

interface Post {
  id: Id
  customerId: Id
  text: string
}

/** A server with one older record, and a form about customer 7 whose saves lose their answers while `isBroken`. */
function setUp(customerId: Id = 7) {
  const server = {
    posts: [{ id: 1, customerId, text: '旧' }] as Post[],
    isBroken: true,
    hasList: true,
    list: Promise.resolve(),
  }
  // Stays empty until an answer arrives, so after a lost one the form still counts as new.
  const id = ref<Id>('')
  const entry = { customerId, text: '新' }
  const store = useFirstSave({
    id,
    entry,
    async findOwn(customer) {
      await server.list
      if (!server.hasList) throw new RequestFailure('error')
      return server.posts.filter((post) => post.customerId === customer).map((post) => post.id)
    },
    // Compares with what was sent, not with `entry`, which the user may have changed since.
    hasValues: async (found, sent) =>
      server.posts.some((post) => post.id === found && post.text === sent.text),
  })
  const save = () =>
    store(async (to) => {
      // An empty `to` creates a record: with one stored, it gets id 2. An update moves its record
      // to the end of the array, which explains the order in the expected texts.
      const post = { ...entry, id: to || server.posts.length + 1 }
      server.posts = [...server.posts.filter((each) => each.id !== to), post]
      // Throws only after storing: that is the lost answer.
      if (server.isBroken) throw new RequestFailure('error')
      id.value = post.id
      return post.id
    })
  const texts = () => server.posts.map(({ text }) => text)
  return { server, id, entry, save, texts }
}

test.each([7, ''])('a lost answer doesn’t make a second record (customer "%s")', async (customer) => {
  const { server, entry, save, texts } = setUp(customer)
  await expect(save()).rejects.toThrow()
  // Meanwhile the user goes on writing, and makes another record on his PC.
  entry.text = '新的'
  // Records 2 and 9 are both new since the first save; only the sent text "新" tells that 2 is the
  // form's own.
  server.posts.push({ id: 9, customerId: customer, text: '在电脑上写的' })
  server.isBroken = false
  expect(await save()).toBe(2)
  expect(texts()).toEqual(['旧', '在电脑上写的', '新的'])
})

test('after a lost answer, a form about another customer creates a record of its own', async () => {
  const { server, entry, save, texts } = setUp()
  await expect(save()).rejects.toThrow()
  // Record 2 belongs to customer 7, so updating it would overwrite a different customer's record.
  Object.assign(entry, { customerId: 8, text: '另一家' })
  server.isBroken = false
  await save()
  expect(texts()).toEqual(['旧', '新', '另一家'])
})

test('after a save without network the next one creates a record without looking for an earlier one', async () => {
  const { server, save, texts } = setUp()
  const offline = vi.spyOn(navigator, 'onLine', 'get').mockReturnValue(false)
  // A save replaces the array instead of changing it, so `posts` still lacks what the failed save
  // stored.
  const { posts } = server
  await expect(save()).rejects.toThrow()
  offline.mockReturnValue(true)
  // An older record with the same text is sent back to the user and appears in his list.
  server.posts = [...posts, { id: 5, customerId: 7, text: '新' }]
  server.isBroken = false
  await save()
  expect(texts()).toEqual(['旧', '新', '新'])
})

test.each([
  ['the first save doesn’t wait long for a slow list of own records', 'session', ['旧', '新']],
  ['the first save waits while the session has expired', '', ['旧']],
  ['the first save isn’t sent in the name of another user', 'another', ['旧']],
])('%s', async (_, token, stored) => {
  // Only `setTimeout` is faked; promises go on by themselves.
  vi.useFakeTimers({ toFake: ['setTimeout'] })
  const getToken = vi.spyOn(app, 'getToken').mockReturnValue('session')
  const { server, save, texts } = setUp()
  server.isBroken = false
  server.list = new Promise(() => {})
  void save()
  // The token changes after the save has begun and while the list, which never arrives, is
  // awaited.
  getToken.mockReturnValue(token)
  await vi.advanceTimersByTimeAsync(4000)
  vi.useRealTimers()
  expect(texts()).toEqual(stored)
})

test('if the list of own records can’t be loaded, the user decides whether to send again', async () => {
  await openAs('leader', createUpdateTask)
  const { server, save, texts } = setUp()
  server.hasList = false
  await expect(save()).rejects.toThrow()
  server.isBroken = false
  const answerWith = async (button: string) =>
    (await topWindow()).getByRole('dialog').getByRole('button', { name: button }).click()
  // Not awaited yet, because it settles only after a button is pressed.
  const given = save()
  await answerWith('取消')
  expect(await given).toBeUndefined()
  expect(texts()).toEqual(['旧', '新'])
  const again = save()
  await answerWith('再次提交')
  // Sending again accepts a possible duplicate: a third record is created.
  expect(await again).toBe(3)
  expect(openWindows()).toHaveLength(1)
})
