/*
 * Tests `pickPhotos` without a real file chooser: `click` does nothing, and the test itself fills
 * the input and sends the event that ends the choice.
 */
import { expect, test, vi } from 'vitest'
import { pickPhotos } from './camera'

const inputs = () => [...document.querySelectorAll<HTMLInputElement>('input[type=file]')]

test('the file chooser’s input is in the page until the user has chosen or cancelled', async () => {
  const click = vi.spyOn(HTMLInputElement.prototype, 'click').mockImplementation(() => {})
  const photo = new File(['x'], 'photo.jpg')
  for (const [event, files] of [
    ['change', [photo]],
    ['cancel', []],
    ['change', [photo]],
  ] as const) {
    const picked = pickPhotos()
    const [input] = inputs()
    // An input's `files` accepts only a `FileList`, which `DataTransfer` can build.
    const { items, files: list } = new DataTransfer()
    for (const file of files) items.add(file)
    input!.files = list
    input!.dispatchEvent(new Event(event))
    expect(await picked).toEqual(files)
    expect(inputs()).toEqual([])
  }

  // Safari before 16.4 sends no `cancel` event: a cancelled choice ends when the user opens the next one.
  const cancelled = pickPhotos()
  // This call first ends the choice before it, which resolves with no files and removes its input;
  // only the new input remains.
  void pickPhotos()
  expect(await cancelled).toEqual([])
  expect(inputs()).toHaveLength(1)
  inputs()[0]!.dispatchEvent(new Event('cancel'))
  click.mockRestore()
})
