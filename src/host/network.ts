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
 * Reports that the network is lost ("none"), is back, or is of another kind. Many browsers, as those of iPhones, don't tell
 * the kind: there the return is reported as "unknown". How good a mobile network is at the moment doesn't count.
 */
export function onNetworkChange(run: (type: Network) => void): () => void {
  const kind = () => (navigator.onLine ? connection?.type : 'none')
  let last = kind()
  const look = () => {
    const now = kind()
    if (now !== last) run(networkType())
    last = now
  }
  addEventListener('online', look)
  addEventListener('offline', look)
  connection?.addEventListener('change', look)
  return () => {
    removeEventListener('online', look)
    removeEventListener('offline', look)
    connection?.removeEventListener('change', look)
  }
}
