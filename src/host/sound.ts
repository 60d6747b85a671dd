/** Plays a sound in a loop until the returned function is called. Browsers may refuse before the user's first tap. */
export function loopSound(address: string, volume: number): () => void {
  const sound = new Audio(address)
  Object.assign(sound, { loop: true, volume })
  sound.play().catch(() => {})
  return () => sound.pause()
}
