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
 * Reports every change of the network, but not how good a mobile one is at the moment. A browser that doesn't tell the
 * new kind reports only its loss.
 */
export function onNetworkChange(run: (type: Network) => void): () => void {
  const kind = () => (navigator.onLine ? connection?.type : 'none')
  let last = kind()
  const look = () => {
    if (kind() !== last && networkType() !== 'unknown') run(networkType())
    last = kind()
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
