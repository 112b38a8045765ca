export interface LatLng {
  latitude: number
  longitude: number
}

/** At the equator, as maps reckon. */
const earthRadius = 6_378_137

const radians = (degrees: number) => (degrees * Math.PI) / 180

/** Over the ground. */
export function metresBetween(one: LatLng, other: LatLng): number {
  const [from, to] = [radians(one.latitude), radians(other.latitude)]
  const across = Math.sin(radians(one.longitude - other.longitude) / 2) ** 2
  const half = Math.sin((from - to) / 2) ** 2 + Math.cos(from) * Math.cos(to) * across
  return 2 * Math.asin(Math.sqrt(half)) * earthRadius
}

/** Services write degrees as text or number, and 0 for what they do not know. */
export function toLatLng(latitude: unknown, longitude: unknown): LatLng | undefined {
  const position = { latitude: Number(latitude), longitude: Number(longitude) }
  return position.latitude && position.longitude ? position : undefined
}

/** "860m", and from a kilometre on "1.5km". */
export function distanceText(metres: number): string {
  const whole = Math.round(metres)
  return whole < 1000 ? `${whole}m` : `${(whole / 1000).toFixed(1)}km`
}
