/** Plays a sound in a loop until the returned function is called. A browser may refuse before the first tap. */
export function loopSound(address: string, volume: number): () => void {
  const sound = new Audio(address)
  Object.assign(sound, { loop: true, volume })
  sound.play().catch(() => {})
  return () => sound.pause()
}
