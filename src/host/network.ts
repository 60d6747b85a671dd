export type Network = 'unknown' | 'none' | 'ethernet' | 'wifi' | '2g' | '3g' | '4g'

interface Connection extends EventTarget {
  type?: string
  effectiveType?: string
}

const connection = (navigator as { connection?: Connection }).connection

export function networkType(): Network {
  if (!navigator.onLine) return 'none'
  const { type, effectiveType = '' } = connection ?? {}
  if (type === 'wifi' || type === 'ethernet') return type
  if (type === 'cellular') return effectiveType === 'slow-2g' ? '2g' : (effectiveType as Network)
  return 'unknown'
}

/**
 * Calls `run` when the network is lost ("none"), comes back, or changes between Wi-Fi and mobile, but not between 3G
 * and 4G. Browsers that don't know the type, as on iPhones, report "unknown" when it comes back. Returns a function
 * that stops it.
 */
export function onNetworkChange(run: (type: Network) => void): () => void {
  const kind = () => (navigator.onLine ? connection?.type : 'none')
  let last = kind()
  const check = () => {
    const now = kind()
    if (now !== last) run(networkType())
    last = now
  }
  addEventListener('online', check)
  addEventListener('offline', check)
  connection?.addEventListener('change', check)
  return () => {
    removeEventListener('online', check)
    removeEventListener('offline', check)
    connection?.removeEventListener('change', check)
  }
}
