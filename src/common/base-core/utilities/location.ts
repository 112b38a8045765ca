import { userService } from '@/common/base-core/hostServices'
import { oru } from '@/common/base-core/oru'

const earthRadius = 6_371_000

export function deg2rad(deg: number): number {
  return (deg * Math.PI) / 180
}

/** Metres between two points, over the ground. */
export function getDistanceFromLatLon(lat1: number, lng1: number, lat2: number, lng2: number): number {
  const a =
    Math.sin(deg2rad(lat2 - lat1) / 2) ** 2 +
    Math.cos(deg2rad(lat1)) * Math.cos(deg2rad(lat2)) * Math.sin(deg2rad(lng2 - lng1) / 2) ** 2
  return 2 * Math.atan2(Math.sqrt(a), Math.sqrt(1 - a)) * earthRadius
}

interface Position {
  latitude: number
  longitude: number
}

async function devicePosition(): Promise<Position | null> {
  try {
    const position = await oru.getLocation()
    return position.latitude && position.longitude ? (position as Position) : null
  } catch {
    return null
  }
}

/** The device's position; null when there is none, or none in time. */
export async function getLocation(timeout = 5000): Promise<Position | null> {
  let timer: ReturnType<typeof setTimeout> | undefined
  const late = new Promise<null>((resolve) => {
    timer = setTimeout(() => resolve(null), timeout)
  })
  const position = await Promise.race([devicePosition(), late])
  clearTimeout(timer)
  return position
}

interface CachedCity {
  cityCode: string
  cityNameZh: string
  gbCityCode: string
}

/** The city that the host app was last used for. */
export async function getCacheCity(): Promise<CachedCity | null> {
  try {
    const [cityCode, cityNameZh, , gbCityCode] = ((await userService?.getCity()) ?? []) as string[]
    return cityCode === undefined ? null : { cityCode, cityNameZh, gbCityCode: gbCityCode ?? '' }
  } catch {
    return null
  }
}
