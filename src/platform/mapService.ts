const setting = import.meta.env

/** Requests to the external map service. Undefined if no URL is configured: places then come from the platform server. */
export const mapService = {
  nearby: lookup(setting.VITE_MAP_GEOCODER),
  suggest: lookup(setting.VITE_MAP_SUGGESTION)
}

function lookup(address: string | undefined) {
  if (!address) return undefined
  return async (fields: Record<string, string | number>): Promise<unknown> => {
    const url = new URL(address, location.href)
    for (const [key, value] of Object.entries({ ...fields, key: setting.VITE_MAP_KEY ?? '' })) url.searchParams.set(key, String(value))
    try {
      const response = await fetch(url, { signal: AbortSignal.timeout(10_000) })
      return response.ok ? await response.json() : undefined
    } catch {
      return undefined
    }
  }
}

/** URL of the map tiles, or empty text for the plain map. */
export const mapTiles = setting.VITE_MAP_TILES ?? ''
export const mapCredit = setting.VITE_MAP_CREDIT ?? ''

export function mapCentre(): { lat: number; lng: number } {
  const [lat, lng] = (setting.VITE_MAP_CENTRE ?? '').split(',').map(Number)
  return lat && lng ? { lat, lng } : { lat: 30.2741, lng: 120.1551 }
}
