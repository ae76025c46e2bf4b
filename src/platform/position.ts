export interface Position {
  latitude: number
  longitude: number
  accuracy?: number
}

const EARTH = 6378245
const FLATTENING = 0.00669342162296594323

/** Converts GPS coordinates (WGS-84) to GCJ-02, which the platform and its maps use. In China, the two differ by some hundred metres. */
function toGcj02(latitude: number, longitude: number): { latitude: number; longitude: number } {
  if (longitude < 72.004 || longitude > 137.8347 || latitude < 0.8293 || latitude > 55.8271) return { latitude, longitude }
  const { sin, cos, sqrt, abs, PI } = Math
  const x = longitude - 105
  const y = latitude - 35
  const ripple = ((20 * sin(6 * x * PI) + 20 * sin(2 * x * PI)) * 2) / 3
  let dLat = -100 + 2 * x + 3 * y + 0.2 * y * y + 0.1 * x * y + 0.2 * sqrt(abs(x)) + ripple
  dLat += ((20 * sin(y * PI) + 40 * sin((y / 3) * PI)) * 2) / 3 + ((160 * sin((y / 12) * PI) + 320 * sin((y * PI) / 30)) * 2) / 3
  let dLng = 300 + x + 2 * y + 0.1 * x * x + 0.1 * x * y + 0.1 * sqrt(abs(x)) + ripple
  dLng += ((20 * sin(x * PI) + 40 * sin((x / 3) * PI)) * 2) / 3 + ((150 * sin((x / 12) * PI) + 300 * sin((x / 30) * PI)) * 2) / 3
  const angle = (latitude / 180) * PI
  const magic = 1 - FLATTENING * sin(angle) ** 2
  return {
    latitude: latitude + (dLat * 180) / (((EARTH * (1 - FLATTENING)) / (magic * sqrt(magic))) * PI),
    longitude: longitude + (dLng * 180) / ((EARTH / sqrt(magic)) * cos(angle) * PI)
  }
}

/** The device's position in WGS-84. Undefined if the user refuses, or if the position is switched off or takes too long. */
export function satellitePosition(): Promise<Position | undefined> {
  return new Promise(resolve => {
    if (!navigator.geolocation) return resolve(undefined)
    navigator.geolocation.getCurrentPosition(
      ({ coords: { latitude, longitude, accuracy } }) => resolve({ latitude, longitude, accuracy }),
      () => resolve(undefined),
      { timeout: 8000, maximumAge: 60_000 }
    )
  })
}

/** The device's position in GCJ-02. */
export async function devicePosition(): Promise<Position | undefined> {
  const found = await satellitePosition()
  return found && { ...toGcj02(found.latitude, found.longitude), accuracy: found.accuracy }
}

export async function permissionGranted(name: 'geolocation' | 'camera'): Promise<boolean> {
  try {
    return (await navigator.permissions.query({ name: name as PermissionName })).state === 'granted'
  } catch {
    return false
  }
}
